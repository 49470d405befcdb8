/*
 * Builds the special offer page: a banner with a countdown, a day tab and a week tab, and one list
 * of offers. There is a single `listView` for both periods, so the view has to refill it when the
 * tab changes.
 */
import { SpecialOfferMainView } from '#activities/packs/offers/SpecialOfferMainView';
import { languages } from '#framework/text/languages';
import { TALL_HEAD } from '#kit/frames';
import { hubPage } from '#kit/hubs';
import { attach, type Box } from '#kit/node';
import { offerList, offerLook } from '#kit/offers';
import { banner } from '#kit/scenes';
import { countdown } from '#kit/smallParts';
import { choice, tabs } from '#kit/tabs';
import { SELL_OUT_DARK_RED_COLOR } from '#ui/widgets/looks/ColorConst';

export default () => {
  const listView = offerList(offerLook('Activity/SpecialOffer/Textures', 'GR2_mrjx_tap_04', 'shop_tab_title_03', SELL_OUT_DARK_RED_COLOR));
  const timerView = countdown();
  const head = banner('packs', { subtitle: '限购次数每日、每周重置', h: 250 }, [timerView]);
  const periods = tabs([languages.day_gift_name, languages.week_gift_name], {
    // `h` comes after the spread, so 60 wins over any height in `box`.
    make: (text = '', box: Box = {}) => choice(text, { ...box, h: 60 }),
  });
  // The dots follow the order of the captions above, so the two lists must be reordered together.
  const [dayRedDot, weekRedDot] = periods.tabs.map(tab => tab.dot);
  const parts = { listView, timerView, tittleName: head.title, tabGroup: periods.group, dayRedDot, weekRedDot };
  return attach(hubPage([head, periods, listView], {}, { headShare: TALL_HEAD }), SpecialOfferMainView, parts);
};
