/*
 * Builds the reward overview: a tab strip above one sheet with two highlighted rewards and a strip
 * of further ones. There is a single sheet for the tabs, so the view gets its reward widgets to
 * refill.
 */
import { ActivityQiXiBonusPreview } from '#activities/lotteries/wishes/ActivityQiXiBonusPreview';
import { heading, popup, sheet } from '#kit/frames';
import { itemView, rewardStrip } from '#kit/items';
import { column, row } from '#kit/node';
import { label } from '#kit/show';
import { pageTab, tabStrip } from '#kit/tabs';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

export default () => {
  const tabs = tabStrip({ maxStillTabs: 3, make: () => pageTab({ w: 204 }) });
  const bestReward = itemView({ size: 112 });
  const luckyReward = itemView({ size: 112 });
  // `as const` keeps the entries as pairs, so `text` is typed as a string and `item` as an item
  // view; otherwise both would have the union of the two types.
  const cards = (
    [
      ['幸运之星大奖', bestReward],
      ['幸运格', luckyReward],
    ] as const
  ).map(([text, item]) => column({ w: 290, bg: 'cardGold', pad: 14, gap: gap.s }, [label(text, { look: 'bold' }), item]));
  const bonuses = rewardStrip({ size: 100, gap: gap.l, columns: 4, h: 220 });
  const page = sheet({}, [row({ gap: gap.m, justify: 'center' }, cards), heading('许愿盘奖励'), bonuses]);
  const frame = popup('奖励一览', { theme: 'wishes', motto: '每日三轮' }, [column({ align: 'stretch' }, [tabs, page])]);
  return view(frame, ActivityQiXiBonusPreview, { tabs, bestReward, luckyReward, bonuses });
};
