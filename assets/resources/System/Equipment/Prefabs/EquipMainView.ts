/*
 * Builds the goddess's equipment page on the shared wardrobe, which returns the root and the
 * common parts. The page adds the figure with its glow and quality plate, the level band and the
 * refine button, and passes its own controls on together with the wardrobe's parts and tab dots.
 */
import { heroes } from '#content/world';
import { pictureAt } from '#engine/assets/picture';
import { EquipMainView } from '#equipment/wardrobe/EquipMainView';
import { clickable } from '#kit/buttons';
import { figure } from '#kit/figure';
import { heroPageHeight } from '#kit/heroes';
import { attach, row } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { halo } from '#resources/System/Team/pieces';
import { roundButton, wardrobe } from '../wardrobe';

export default () => {
  const goddessLevelText = label('', { look: 'button', size: 28 });
  const goddessLevelUpTip = sprite('rise', 30).node;
  // The whole band becomes a button below, so its icon, text and arrow react as one.
  const goddessLevel = row(
    { name: 'goddessLevel', w: 250, h: 60, bg: 'buttonBlue', pad: [0, 0, 6, 0], gap: gap.s, justify: 'center', pin: { top: 2 } },
    [sprite('icon/angel-wings/paper', 34), goddessLevelText, goddessLevelUpTip],
  );
  const refine = roundButton('icon/anvil/steel', '精炼', { pin: { right: -6, bottom: 12 } });
  // The children are painted in this order, so the glow stays behind the figure, and the band and
  // the refine button in front.
  const { root, parts, tabDots } = wardrobe(heroPageHeight, [
    halo(560, 'sky', { pin: { bottom: 250 }, opacity: 130 }),
    sprite(pictureAt('System/Pub/Textures/quality/7'), 320, 116, { pin: { bottom: 30 } }),
    figure(heroes.moonGoddess.id, 320, { pin: { bottom: 80 } }),
    goddessLevel,
    refine,
  ]);
  return attach(root, EquipMainView, {
    ...parts,
    tabDots,
    refineBtn: refine.button,
    refineReddot: refine.dot,
    goddessLevel,
    goddessLevelText,
    goddessLevelUpTip,
    goddessLevelBtn: clickable(goddessLevel),
  });
};
