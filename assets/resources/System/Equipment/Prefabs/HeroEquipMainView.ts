import { HeroEquipMainView } from '#equipment/wardrobe/HeroEquipMainView';
import { heroPageHeight } from '#kit/heroes';
import { attach } from '#kit/node';
import { wardrobe } from '../wardrobe';

export default () => {
  const { root, parts } = wardrobe(heroPageHeight);
  return attach(root, HeroEquipMainView, parts);
};
