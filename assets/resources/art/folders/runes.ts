/*
 * Draws rune stones and seals by the numbers in their names, with the shade of a quality as their
 * colour.
 */
import { registerPictures } from '#engine/picture';
import { quality, toQuality } from '#kit/theme';
import { runeSeal, runeStone } from '../scenes/runes';
import { ui } from '../ui/ui';
import { numberIn } from './members';
import { attributeIcon } from './powers';

const tonesOf = (grade: number) => quality[toQuality(grade)].shade;

registerPictures('System/RuneIcon', name => {
  if (name.startsWith('qualityBg')) return ui.slotNight;
  // `3/7` means grade 3 and type 7. A name with one part, such as `3`, uses that number for both.
  const [grade, type = grade] = name.split('/').map(part => numberIn(part) ?? 1);
  return runeStone(type, tonesOf(grade));
});
registerPictures('System/RuneIcon/Default', name => runeStone(numberIn(name) ?? 1, 'gray'));
registerPictures('System/RuneIcon/Icon', attributeIcon);
registerPictures('System/Rune/Textures/QualityIcon', name => runeSeal(tonesOf(numberIn(name) ?? 1)));
