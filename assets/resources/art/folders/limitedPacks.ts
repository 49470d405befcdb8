import { registerPictures } from '#engine/picture';
import { bannerPicture } from '../scenes/scenes';
import { type Theme, theme } from '../scenes/themes';
import { words } from './compose';

/** A look and its titles. Titles in the same place have equally many letters, so that they take the same room. */
type Skin = readonly [look: Theme, ...titles: string[]];

/** The looks of the first payments, by tier. */
const firstPaySkins: Readonly<Record<string, Skin | undefined>> = {
  1: [theme('night', '#8c4ce0', 'rogue', 'gems', 'gifts'), '首充好礼', '即得暗影刺客', '连领三天好礼'],
  2: [theme('snow', '#3ca4e8', 'frost-queen', 'crystal', 'gems'), '超值回馈', '赠送寒霜女王', '达标免费领取'],
  3: [theme('volcano', '#e8742c', 'dragon-king', 'coins', 'trophy'), '豪华回馈', '赠送焚天龙君', '达标免费领取'],
};
registerPictures('Activity/FirstPay/Textures', path => {
  const [tier, name] = path.split('/');
  const [look, ...titles] = firstPaySkins[tier] ?? [];
  if (name === 'bg') return look && bannerPicture(look);
  const title = titles[Number(name.slice('tittle'.length)) - 1];
  return title ? words(title, name === 'tittle1' ? 'gold' : 'title') : undefined;
});

/** The looks of limited packs, by art set. Nothing lies beside the words, since those about a pack's worth reach up to the figure. */
const limitedPackSkins: Readonly<Record<string, Skin | undefined>> = {
  6001001: [theme('forest', '#4cb47c', 'archer', null, 'gifts'), '远行补给'],
  6001002: [theme('hall', '#e0b43c', 'knight', null, 'crystal'), '突破之礼'],
  6001003: [theme('festival', '#f0648c', 'mage', null, 'gifts'), '强援驾到'],
};
registerPictures('Activity/LimitPackage/Textures', path => {
  const [set, name] = path.split('/');
  const skin = limitedPackSkins[set];
  return skin && (name === 'limited_BG' ? bannerPicture(skin[0]) : words(skin[1], 'gold'));
});

/** The looks of packs in stages, by the number that ends a picture's name, from 1. */
const stagedPackSkins: readonly Skin[] = [
  [theme('festival', '#d8443c', 'storm-sage', 'lantern', 'gifts'), '步步高升'],
  [theme('meadow', '#d8903c', 'militia', 'anvil', 'coins'), '满载而归'],
];
registerPictures('Activity/MultiPackage/Textures', path => {
  const skin = stagedPackSkins.at(Number(path.split('_').at(-1)) - 1);
  return skin && (path.startsWith('red_BG') ? bannerPicture(skin[0]) : words(skin[1], 'gold'));
});
