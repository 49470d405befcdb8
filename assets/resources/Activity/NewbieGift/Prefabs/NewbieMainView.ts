/*
 * Builds the newbie gift page, a banner with a countdown above a list of offers. The offers' look
 * is set by the texture folder, picture names and sold-out colour given to `offerLook`, while
 * NewbieMainView receives the list and the timer to fill.
 */
import { NewbieMainView } from '#activities/packs/offers/PackTabView';
import { theme } from '#art/scenes/themes';
import { hubPage } from '#kit/hubs';
import { attach } from '#kit/node';
import { offerList, offerLook } from '#kit/offers';
import { banner } from '#kit/scenes';
import { countdown } from '#kit/smallParts';
import { SELL_OUT_DARK_PINK_COLOR } from '#ui/widgets/looks/ColorConst';

export default () => {
  const listView = offerList(offerLook('Activity/NewbieGift/Textures', 'GR2_mrjx_tap_03', 'shop_tab_title_02', SELL_OUT_DARK_PINK_COLOR));
  const timerView = countdown();
  const head = banner(
    theme('meadow', '#f08cc4', 'archer', 'gifts', 'flag'),
    { title: '新手礼包', subtitle: '只为初来乍到的冒险者准备', h: 250 },
    [timerView],
  );
  return attach(hubPage([head, listView]), NewbieMainView, { listView, timerView });
};
