/*
 * Builds the diamond shop page, a banner above a grid of gem packs. The grid makes its cards with
 * cell, and each card carries its own ShopGemItemView holding the labels, icon and price to fill.
 */
import { buttonFace, clickable } from '#kit/buttons';
import { sharesHeight, TALL_HEAD } from '#kit/frames';
import { hubPage } from '#kit/hubs';
import { grid } from '#kit/lists';
import { attach, column, row, stack } from '#kit/node';
import { priceTag } from '#kit/prices';
import { banner } from '#kit/scenes';
import { goodsFrame, label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { pb } from '#protocol/pb';
import type { ShopPayData } from '#shop/purchase/ShopPayData';
import { DiamondShopMainView, ShopGemItemView } from '#shop/store/DiamondShopMainView';

function cell(): ShopGemItemView {
  const desc = label('', { look: 'bold', size: 26 });
  const propNumTxt = label('', { look: 'count', size: 34 });
  const extNum = label('', { look: 'rim', size: 20 });
  const icon = sprite(null, 160);
  const price = priceTag();
  // The bonus tag is one node, so the view can show or hide the caption and extNum together. Its
  // negative pin lets it hang 4 below the stage.
  const extMultiple = row({ bg: 'tagRed', pad: [2, 12], gap: gap.xs, pin: { bottom: -4 } }, [
    label('首充', { look: 'rim', size: 20 }),
    extNum,
  ]);
  const stage = stack({ w: 196, h: 176 }, [sprite('glow', 196, 176, { tint: 'lime' }), icon, extMultiple]);
  // The card's 220 less 12 of padding on each side leaves exactly the 196 of the stage. In height,
  // the padding takes 28 of 352 and the three fixed rows 176 + 42 + 60 = 278, so 46 remain for
  // desc and the three gaps.
  const root = column({ w: 220, h: 352, bg: 'card', pad: [14, 12, 14, 12], gap: gap.s }, [
    desc,
    stage,
    row({ gap: gap.xs, h: 42 }, [sprite(goodsFrame(pb.PROP_ID.PROP_ID_GEM), 36), propNumTxt]),
    stack({ w: 184, h: 60, bg: buttonFace('main'), pad: [0, 0, 6, 0] }, [price]),
  ]);
  sharesHeight(root, 2, { stage, goods: icon });
  // The whole card takes the press; the button face at its foot is only a picture behind the
  // price.
  return attach(root, ShopGemItemView, { clickBtn: clickable(root, 0.96), desc, propNumTxt, extNum, extMultiple, icon, price });
}

export default () => {
  const listView = grid<ShopPayData>(cell, { grow: 1, gap: gap.m });
  const head = banner('shop', { title: '钻石商店', subtitle: '每档首次购买，加赠等量钻石', h: 250 });
  return attach(hubPage([head, listView], {}, { headShare: TALL_HEAD }), DiamondShopMainView, { listView });
};
