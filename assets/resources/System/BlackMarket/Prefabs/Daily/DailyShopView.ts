/*
 * Builds the daily shop page, a banner over a panel of goods, and attaches `DailyShopMainView` to
 * its root. The countdown starts empty and hidden, and is handed to the view together with the
 * grid.
 */
import { hubPage } from '#kit/hubs';
import { attach } from '#kit/node';
import { banner } from '#kit/scenes';
import { countdown } from '#kit/smallParts';
import { exchangeGrid, goodsPanel } from '#resources/System/Shop/goodsCards';
import { DailyShopMainView } from '#shop/blackMarket/DailyShopMainView';

export default () => {
  const leftTimeTxt = countdown('', { hidden: true });
  const listView = exchangeGrid();
  const head = banner('blackMarket', { title: '每日特供', subtitle: '每天零点补货，还有免费好礼', h: 210 }, [leftTimeTxt]);
  return attach(hubPage([head, goodsPanel(listView)], {}, { isLong: true }), DailyShopMainView, { leftTimeTxt, listView });
};
