import { type Drawing, registerPictures } from '#engine/picture';
import { mix } from '../brush/colours';
import { panel } from '../ui/frames';

/** The tiles of packs: free ones are golden everywhere, paid ones wear the colour of their page. */

const ink = '#2a1a12';
const golden = '#f0a828';

export const offerGround = (tone: string): Drawing =>
  panel([mix(tone, '#ffffff', 0.88), mix(tone, '#ffffff', 0.5)], mix(tone, ink, 0.5), 14);
export const offerBand = (tone: string): Drawing => panel([tone, mix(tone, ink, 0.35)], mix(tone, ink, 0.6), 10);

const tones = {
  HotSalePackage: '#e8582c',
  NewbieGift: '#e060b0',
  SpecialOffer: '#e03c54',
  DailyPick: '#9354c8',
  CustomSelectPackage: '#3c84dc',
};

for (const [folder, tone] of Object.entries(tones))
  registerPictures(`Activity/${folder}/Textures`, name =>
    (name.includes('title') ? offerBand : offerGround)(name.endsWith('_01') ? golden : tone),
  );
registerPictures('Common/Textures/UI', name => {
  if (name === 'mrjx_tap_01') return offerGround(golden);
  return name === 'shop_tab_title_01' ? offerBand(golden) : undefined;
});
