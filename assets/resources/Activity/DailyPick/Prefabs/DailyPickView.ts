/*
 * Builds the daily picks page: a head with the day's hero, a bar for buying everything at once,
 * and a scrolling list of offers. The head grows on tall screens, and `BothLooks` resizes the hero
 * to keep up with it. The view fills `listView` through `itemPrefab` and sets the hero's picture
 * and the prices, which start empty.
 */
import { DailyPickMainView } from '#activities/packs/picks/DailyPickMainView';
import { theme } from '#art/scenes/themes';
import { fixSize } from '#engine/layout/flex';
import { buttonFace, clickable } from '#kit/buttons';
import { TALL_HEAD } from '#kit/frames';
import { hubPage } from '#kit/hubs';
import { scroll } from '#kit/lists';
import { attach, column, row, stack, wrap } from '#kit/node';
import { priceTag } from '#kit/prices';
import { banner, prop } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { BothLooks } from '#ui/views/BothLooks';
import { extraHeight } from '#ui/views/extraHeight';
import dailyPickItem from './DailyPickItem';

export default () => {
  const cdTimer = countdown();
  const look = theme('night', '#9354c8', null);
  const head = banner(look, { title: '每日精选', subtitle: '每天一位英雄，零点上新', h: 250 }, [cdTimer]);
  const hero = sprite(null, 176, 220, { pin: { right: 44, bottom: 14 } });
  // The gifts are added before the hero, so the hero stands in front where the two overlap.
  head.root.add(prop('gifts', 70, { pin: { right: 208, bottom: 18 } }).node);
  head.root.add(hero.node);
  attach(hero, BothLooks, {
    arrange(isWide) {
      // The 250 is the head's height from the banner above, and `TALL_HEAD` is also the share
      // passed to `hubPage`, so the hero grows in the same proportion as the head. With no extra
      // height the factor is 1 and the hero is 176 by 220; on wide screens it is 264 by 330.
      const times = isWide ? 1.5 : 1 + (TALL_HEAD * extraHeight()) / 250;
      // The size is worked out from the base values, not from the current size, so arranging again
      // does not enlarge the hero a second time.
      fixSize(hero.node, 176 * times, 220 * times);
    },
  });
  // No limit on columns: how many offers fit on a line depends on the width alone.
  const listView = wrap({ columns: Number.POSITIVE_INFINITY, gap: gap.m, pad: [4, 0] });

  const oneKeyTipPrice = priceTag({ size: 32 });
  const originPrice = label('', { look: 'bold', size: 22, colour: 'dim' });
  // Just the diamond icon of this price tag is used. The old price itself is a plain dim label,
  // `originPrice`, placed before it.
  const originDiamondItem = priceTag({ size: 22 }).diamondItem;
  const oneKeyBuy = clickable(
    stack({ w: 210, h: 80, bg: buttonFace('main'), pad: [0, 0, 6, 0] }, [label('一键购买', { look: 'button', size: 30 })]),
  );
  // Hidden at first, until the view has an offer for the whole set. It stands between the head and
  // the scroll, so it stays in place while the list moves.
  const oneKeyTipNode = row({ h: 116, bg: 'night', pad: [0, 20], gap: gap.l, hidden: true }, [
    prop('gifts', 84),
    column({ grow: 1, align: 'start', gap: gap.xs }, [
      label('三档礼包全都要', { look: 'gold', size: 28 }),
      row({ gap: gap.m }, [oneKeyTipPrice, originPrice, originDiamondItem]),
    ]),
    oneKeyBuy,
  ]);
  return attach(hubPage([head, oneKeyTipNode, scroll({ grow: 1 }, [listView])], {}, { headShare: TALL_HEAD }), DailyPickMainView, {
    listView,
    // The item's maker returns a component, but the view expects a node to add to the list.
    itemPrefab: () => dailyPickItem().node,
    cdTimer,
    hero,
    oneKeyBuy,
    oneKeyTipNode,
    oneKeyTipPrice,
    originPrice,
    originDiamondItem,
  });
};
