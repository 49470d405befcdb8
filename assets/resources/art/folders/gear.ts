import { type Drawing, registerPictures } from '#engine/picture';
import { quality, toQuality } from '#kit/theme';
import { pb } from '#protocol/pb';
import { icon } from '../icons/icon';
import type { IconName } from '../icons/names';
import { gearPicture } from '../scenes/armoury';
import { ui } from '../ui/ui';
import { on, runeGround } from './compose';
import { numberIn } from './members';
import { attributeIcon } from './powers';

/** Equipment and runes. */

/** The thousands tell the family and the hundreds the position (1 weapon … 9 emblem); any other number gets some piece. */
function equipment(name: string): Drawing {
  const number = numberIn(name) ?? 0;
  return gearPicture(Math.floor(number / 100) % 10 || number % 9, Math.floor(number / 1000) || Math.floor(number / 9));
}

/** A piece of which only the kind is known, "quality/type": a hero's, as fine as the quality. */
function someEquipment(name: string): Drawing {
  const [grade, type = grade] = name.split('/').map(part => numberIn(part) ?? 0);
  return gearPicture(type - pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT, Math.min(3, Math.max(1, grade - 2)));
}

registerPictures('System/EquipmentIcon', equipment);
registerPictures('System/EquipmentIcon/Default', name => someEquipment(`1/${name}`));
registerPictures('System/EquipmentDefaultIcon', someEquipment);
registerPictures('System/ExclusiveEquipIcon', name => on(runeGround('gold'), equipment(name), 0.64));

const runeSigns: readonly IconName[] = ['triquetra', 'yin-yang', 'all-seeing-eye', 'heraldic-sun'];

registerPictures('System/RuneIcon', name => {
  if (name.startsWith('qualityBg')) return ui.slotNight;
  const [grade, type] = name.split('/').map(part => numberIn(part) ?? 1);
  const { shade } = quality[toQuality(grade)];
  return on(runeGround(shade), icon(runeSigns[(type ?? grade) % runeSigns.length], 'paper'), 0.5);
});
registerPictures('System/RuneIcon/Default', name =>
  on(runeGround('gray'), icon(runeSigns[(numberIn(name) ?? 0) % runeSigns.length], 'buttonGrey'), 0.5),
);
registerPictures('System/RuneIcon/Icon', attributeIcon);
