import { type Drawing, registerPictures } from '#engine/picture';
import { mix } from '../brush/colours';
import { panel } from '../ui/frames';

/** The tiles of packs: free ones are golden everywhere, paid ones wear the colour of their page. */

const ink = '#2a1a12';
const goldTone = '#f0a828';

/** The ground of a pack's tile. */
export const offerGround = (tone: string): Drawing =>
  panel([mix(tone, '#ffffff', 0.88), mix(tone, '#ffffff', 0.5)], mix(tone, ink, 0.5), 14);
/** The band behind the title of a page or a tile. */
export const offerBand = (tone: string): Drawing => panel([tone, mix(tone, ink, 0.35)], mix(tone, ink, 0.6), 10);

const pageTones = {
  HotSalePackage: '#e8582c',
  NewbieGift: '#e060b0',
  SpecialOffer: '#e03c54',
  DailyPick: '#9354c8',
  CustomSelectPackage: '#3c84dc',
};

for (const [folder, tone] of Object.entries(pageTones))
  registerPictures(`Activity/${folder}/Textures`, name =>
    (name.includes('title') ? offerBand : offerGround)(name.endsWith('_01') ? goldTone : tone),
  );
registerPictures('Common/Textures/UI', name => {
  if (name === 'mrjx_tap_01') return offerGround(goldTone);
  return name === 'shop_tab_title_01' ? offerBand(goldTone) : undefined;
});
