import { type Drawing, registerPictures } from '#engine/picture';
import { quality, type Shade, toQuality } from '#kit/theme';
import { pb } from '#protocol/pb';
import { chance, pick } from '../brush/chance';
import { icon } from '../icons/icon';
import type { IconName } from '../icons/names';
import { ui } from '../ui/ui';
import { on, runeGround } from './compose';
import { memberNames, numberIn } from './members';
import { attributeIcon } from './powers';

/** Equipment and runes. */

const slots: Readonly<Record<string, readonly IconName[]>> = {
  WEAPON: [
    'broadsword',
    'gladius',
    'katana',
    'battle-axe',
    'warhammer',
    'trident',
    'bow-arrow',
    'wizard-staff',
    'plain-dagger',
    'flanged-mace',
  ],
  OFFHAND: ['round-shield', 'checked-shield', 'edged-shield', 'spell-book', 'crystal-ball'],
  CLOAK: ['cape', 'feathered-wing', 'angel-wings'],
  HELMET: ['visored-helm', 'heavy-helm', 'crested-helmet', 'barbute', 'elf-helmet'],
  ARMOR: ['breastplate', 'chest-armor', 'leather-armor', 'robe'],
  BOOTS: ['leather-boot', 'metal-boot', 'greaves'],
  RING: ['ring', 'big-diamond-ring'],
  NECKLACE: ['gem-pendant', 'necklace'],
  EMBLEM: ['triquetra', 'eagle-emblem', 'heraldic-sun', 'fleur-de-lys'],
};
const slotNames = Object.keys(slots);
const types = memberNames(pb.PROP_TYPE, 'PROP_TYPE_ATTRIBUTE_EQUIPMENT_');
const metals: readonly Shade[] = ['steel', 'gold', 'bronze', 'silver', 'blue', 'red', 'purple', 'buttonGreen', 'amber', 'platinum'];

/** The slot is the last but two of an equipment's digits (1 weapon … 9 emblem), so that a set shares the others; 0 means any. */
function equipment(name: string): Drawing {
  const number = numberIn(name) ?? 0;
  const random = chance(number * 13 + 3);
  const slot = slotNames[(Math.floor(number / 100) % 10) - 1] ?? pick(slotNames, random);
  return icon(pick(slots[slot], random), pick(metals, random));
}

/** What lies in an empty slot: "quality/type". */
function placeholder(name: string): Drawing {
  const slot = types.get(numberIn(name) ?? 0) ?? '';
  return icon((slots[slot] ?? slots.WEAPON)[0], 'buttonGrey');
}

registerPictures('System/EquipmentIcon', equipment);
registerPictures('System/EquipmentIcon/Default', name => placeholder(name.replace('/img', '')));
registerPictures('System/EquipmentDefaultIcon', placeholder);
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
