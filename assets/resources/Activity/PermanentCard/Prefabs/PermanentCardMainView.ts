/*
 * Builds the page for the permanent card: a banner with the gains of the purchase, a sheet with
 * daily rewards and privileges, and a foot with the buy button. Amounts, rewards and price start
 * empty and are handed to PermanentCardMainView as named parts. Ordinary privileges are not built
 * here; the view gets an empty column and a function that makes one row. The exclusive title has a
 * ready row of its own below that column.
 */
import { PermanentCardMainView, PermanentCardPrivilegeItemView } from '#activities/packs/cards/PermanentCardMainView';
import { theme } from '#art/scenes/themes';
import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { helpButton } from '#kit/buttons';
import { heading, sheet } from '#kit/frames';
import { hubPage } from '#kit/hubs';
import { rewardStrip } from '#kit/items';
import { attach, type Child, column, row, stack } from '#kit/node';
import { titleBadge } from '#kit/portraits';
import { priceButton } from '#kit/prices';
import { banner } from '#kit/scenes';
import { goodsFrame, label, rich, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { pb } from '#protocol/pb';
import { appearClip, pulse } from '#resources/Common/shows/entrance';
import { HelpID } from '#ui/lists/HelpID';

/**
 * Shared by the ordinary privileges and the title row, so that both kinds look alike in the list.
 */
const privilegeRow = (children: readonly Child[]): Node =>
  row({ h: 56, bg: 'card', pad: [0, 22], gap: gap.m }, [sprite('star', 30), ...children]);

/**
 * Each call makes a new row with empty rich text, so one row serves one privilege.
 */
function privilegeItemPrefab(): Node {
  const text = rich('', { look: 'bold' });
  return attach(privilegeRow([text]), PermanentCardPrivilegeItemView, { text }).node;
}

export default () => {
  // A function and not a shared label, since the two amounts need separate nodes in the row.
  const amount = () => label('', { look: 'count', size: 32, colour: 'gold' });
  const mineNum = amount();
  const vipExpNum = amount();
  const gains = row({ gap: gap.s }, [
    sprite(goodsFrame(pb.PROP_ID.PROP_ID_GEM), 48),
    mineNum,
    sprite(goodsFrame(pb.PROP_ID.PROP_ID_VIP_EXP), 48),
    vipExpNum,
  ]);
  const head = banner(
    theme('night', '#d8a028', 'frost-queen', null, 'gems'),
    { title: '终身卡', subtitle: '一次购买，永久生效', h: 270, beside: helpButton(HelpID.PERMANENT_CARD, { w: 44 }) },
    [label(languages.permanent_card_purchase_reward, { look: 'rim', size: 22, colour: 'gold' }), gains],
  );

  const dailyRewards = rewardStrip({ size: 92, gap: gap.m, justify: 'center', scrollAbove: 5 });
  const daily = column({ name: 'daily', gap: gap.xs }, [
    heading(languages.monthcard_day_tittle),
    dailyRewards,
    label(languages.monthcard_mail_desc, { size: 'small', colour: 'soft' }),
  ]);
  const privilegeItemParent = column({ gap: gap.s, align: 'stretch' });
  const exclusiveTitle = titleBadge({ w: 136, h: 50 });
  // Stands outside `privilegeItemParent`, so the view can show or hide it, or refill the column,
  // without one touching the other.
  const exclusiveTitleItem = privilegeRow([label('专属称号', { look: 'bold' }), exclusiveTitle]);
  const privileges = column({ name: 'privileges', gap: gap.s, align: 'stretch' }, [
    heading('永久特权'),
    privilegeItemParent,
    exclusiveTitleItem,
  ]);
  const buy = priceButton({ name: 'buyBtn', w: 300, h: 84, size: 32 });
  // Shares the foot with the buy button and starts hidden, so the page opens as not yet bought.
  // Because both lie in one stack of fixed height, swapping them does not move the sheet's other
  // content.
  const hasActivatedNode = row({ gap: gap.s, hidden: true }, [
    sprite('check', 48),
    label('已激活', { look: 'bold', size: 32, colour: 'good' }),
  ]);

  const root = hubPage([
    head,
    sheet({ name: 'sheet', pad: [10, 24], justify: 'center' }, [
      daily,
      privileges,
      stack({ name: 'foot', h: 92 }, [buy, hasActivatedNode]),
    ]),
  ]);
  const animation = appearClip(root, 'PermanentCardMainView_appear', [daily, privileges]);
  pulse(root, 'PermanentCardMainView_idle', buy.price, 1.06);
  // `privilegeItemPrefab` is passed as the function itself, not as a finished node.
  return attach(root, PermanentCardMainView, {
    animation,
    mineNum,
    vipExpNum,
    dailyRewards,
    privilegeItemParent,
    privilegeItemPrefab,
    exclusiveTitleItem,
    exclusiveTitle,
    buyBtn: buy.button,
    buyBtnLabel: buy.price,
    hasActivatedNode,
  });
};
