/*
 * Builds the exchange shop page: a banner with the currency held and the time left, tabs beneath
 * it, and the goods grid in a panel. Everything the shop's class fills or recolours is passed to
 * it by field name.
 */
import { Sprite } from '#engine/widgets/sprite';
import { clickable } from '#kit/buttons';
import { hubPage } from '#kit/hubs';
import { attach, row } from '#kit/node';
import { banner } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { innerTabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import { exchangeGrid, goodsPanel } from '#resources/System/Shop/goodsCards';
import { ExchangeShopView } from '#shop/exchange/ExchangeShopView';

export default () => {
  const leftTimeTxt = countdown('', { hidden: true });
  const listView = exchangeGrid();
  const innerTab = innerTabs({ w: 440, self: 'center' });
  const itemIconSp = sprite(null, 40);
  const itemCountLabel = label('', { look: 'rim', size: 24 });
  // Icon and count sit inside the clickable pill, so a tap on either counts.
  const itemIconBtn = clickable(row({ h: 46, bg: 'pill', pad: [0, 22, 0, 8], gap: gap.s }, [itemIconSp, itemCountLabel]));
  const head = banner('blackMarket', { h: 210 }, [itemIconBtn, leftTimeTxt]);
  const goods = goodsPanel(listView);
  // These are the pieces of the page that can be given another look: the banner's title and
  // picture, and the Sprite behind the goods panel.
  const skin = { title: head.title, bg2: head.picture, bg3: goods.need(Sprite) };
  return attach(hubPage([head, innerTab, goods], { gap: gap.s }, { isLong: true }), ExchangeShopView, {
    leftTimeTxt,
    listView,
    innerTab,
    itemIconSp,
    itemCountLabel,
    itemIconBtn,
    ...skin,
  });
};
