/*
 * Builds the purple gem shop page, a tall banner above a grid of offers. The grid makes its cells
 * with `cell`, and each cell shows a name, a large icon, the amount of purple gems and a price,
 * all empty until PurpleGemActivityItemView is given an offer.
 */
import type { Offer } from '#activities/common/Offer';
import { PurpleGemActivityItemView, PurpleGemActivityView } from '#activities/packs/offers/PurpleGemActivityView';
import { theme } from '#art/scenes/themes';
import { buttonFace, clickable } from '#kit/buttons';
import { sharesHeight, TALL_HEAD } from '#kit/frames';
import { hubPage } from '#kit/hubs';
import { grid } from '#kit/lists';
import { attach, column, row, stack } from '#kit/node';
import { priceTag } from '#kit/prices';
import { banner } from '#kit/scenes';
import { goodsFrame, label, sprite } from '#kit/show';
import { gap, quality } from '#kit/theme';
import { pb } from '#protocol/pb';

function cell(): PurpleGemActivityItemView {
  const nameLabel = label('', { look: 'rim', size: 26 });
  const titleLabel = label('', { look: 'count', size: 34 });
  const iconSp = sprite(null, 160);
  const priceLabel = priceTag();
  const stage = stack({ w: 196, h: 176 }, [sprite('glow', 196, 176, { tint: quality[4].light }), iconSp]);
  // The lowest stack only looks like a button. Clicks are taken by the whole card, through
  // `clickArea` below.
  const root = column({ w: 220, h: 352, bg: 'night', pad: [14, 12], gap: gap.s }, [
    nameLabel,
    stage,
    row({ gap: gap.xs, h: 42 }, [sprite(goodsFrame(pb.PROP_ID.PROP_ID_PURPLE_DIAMOND), 36), titleLabel]),
    stack({ w: 184, h: 60, bg: buttonFace('main'), pad: [0, 0, 6, 0] }, [priceLabel]),
  ]);
  // The stage and the icon are named here as the parts that follow the card when its height
  // changes, so both must already be inside `root`.
  sharesHeight(root, 2, { stage, goods: iconSp });
  return attach(root, PurpleGemActivityItemView, { clickArea: clickable(root, 0.96), nameLabel, titleLabel, iconSp, priceLabel });
}

export default () => {
  const listView = grid<Offer>(cell, { grow: 1, gap: gap.m });
  const look = theme('cavern', '#b464f0', 'rogue', 'purpleGems', 'crystal');
  const head = banner(look, { title: '紫钻商店', subtitle: '10紫钻抵1元，可购买任意礼包', h: 250 });
  return attach(hubPage([head, listView], {}, { headShare: TALL_HEAD }), PurpleGemActivityView, { listView });
};
