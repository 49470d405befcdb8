/*
 * Builds a hero's equipment page on the shared wardrobe, adding a hidden button for getting
 * equipment.
 */
import { HeroEquipMainView } from '#equipment/wardrobe/HeroEquipMainView';
import { languages } from '#framework/text/languages';
import { button } from '#kit/buttons';
import { heroPageHeight } from '#kit/heroes';
import { attach } from '#kit/node';
import { wardrobe } from '../wardrobe';

export default () => {
  const { root, parts } = wardrobe(heroPageHeight);
  const getBtn = button('main', languages.hero_upgrade_btn_get, { w: 176, h: 60, hidden: true });
  // Shares the parent of the one-key button, so the view can show one in place of the other.
  parts.onekeyPickBtn.node.parent?.add(getBtn.node);
  return attach(root, HeroEquipMainView, { ...parts, getBtn });
};
