/*
 * Builds the hot sale page as a banner with a countdown above a list of offers, and hands the list
 * and the timer to HotSalePackageMainView. The row look is fixed here by offerLook, including the
 * sold-out text colour, while the offers themselves are left to the view.
 */
import { HotSalePackageMainView } from '#activities/packs/offers/PackTabView';
import { theme } from '#art/scenes/themes';
import { hubPage } from '#kit/hubs';
import { attach } from '#kit/node';
import { offerList, offerLook } from '#kit/offers';
import { banner } from '#kit/scenes';
import { countdown } from '#kit/smallParts';
import { SELL_OUT_COMPLETE_TEXT_COLOR } from '#ui/widgets/looks/ColorConst';

export default () => {
  const listView = offerList(
    offerLook('Activity/HotSalePackage/Textures', 'GR2_mrjx_tap_06', 'shop_tab_title_06', SELL_OUT_COMPLETE_TEXT_COLOR),
  );
  const timerView = countdown();
  const head = banner(
    theme('volcano', '#e8582c', 'berserker', 'gifts', 'coins'),
    { title: '限时热卖', subtitle: '当季最抢手的货，售完即止', h: 250 },
    [timerView],
  );
  return attach(hubPage([head, listView]), HotSalePackageMainView, { listView, timerView });
};
