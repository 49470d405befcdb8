/*
 * Builds the daily saving page: a banner that states the sum to recharge, a band with the days
 * counted so far, and a list with a row per day. Fixed phrases come from `languages` and the
 * changing numbers have labels of their own, which the view fills. Rows come from `dayRow` as the
 * list calls for them, and `DailySavingItemView` decides which state of a row is visible.
 */
import type { DailySavingItemData } from '#activities/packs/saving/DailySavingData';
import { DailySavingItemView, DailySavingMainView } from '#activities/packs/saving/DailySavingMainView';
import { theme } from '#art/scenes/themes';
import { languages } from '#framework/text/languages';
import { button, helpButton } from '#kit/buttons';
import { sheet } from '#kit/frames';
import { hubPage } from '#kit/hubs';
import { rewardStrip } from '#kit/items';
import { list } from '#kit/lists';
import { attach, column, row, space, stack } from '#kit/node';
import { banner } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { HelpID } from '#ui/lists/HelpID';

function dayRow(): DailySavingItemView {
  const titleLabel = label('', { look: 'rim', size: 22, w: 96 });
  const progressLabel = label('', { look: 'bold', size: 'small' });
  const rewards = rewardStrip({ size: 82, scrollAbove: 4 });
  // One size for both buttons, so that changing from one to the other moves nothing. Its width
  // equals that of the column they stand in.
  const size = { w: 140, h: 58 };
  const claimBtn = button('take', languages.common_btn_reward, size);
  const goPayBtn = button('main', '去充值', size);
  // The progress text, two buttons, lock and claimed mark stand in one column, and none is hidden
  // here. The row's component must therefore set each of them whenever it shows data, or several
  // would appear at once.
  const lockNode = sprite('lock', 48).node;
  const claimedNode = row({ gap: gap.xs }, [sprite('check', 34), label(languages.common_btn_cliamed, { look: 'bold', colour: 'good' })]);
  // The `space()` between the rewards and the state column takes up what is left of the line, so
  // the buttons stay at the right edge however few rewards a day has.
  const root = row({ h: 122, bg: 'card', pad: [0, 14], gap: gap.s }, [
    column({ w: 110, h: 94, bg: 'night', justify: 'center', gap: gap.xs }, [sprite('icon/calendar/gold', 40), titleLabel]),
    rewards,
    space(),
    column({ w: 140, gap: gap.xs }, [progressLabel, claimBtn, goPayBtn, lockNode, claimedNode]),
  ]);
  return attach(root, DailySavingItemView, { titleLabel, rewards, progressLabel, claimBtn, goPayBtn, lockNode, claimedNode });
}

export default () => {
  // A small helper for the banner's phrases, so that they share one look. Leaving out the colour
  // keeps the look's own.
  const words = (text: string, colour?: 'gold') => label(text, { look: 'rim', colour });
  const dailyPaymentLabel = label('', { look: 'critical', size: 40 });
  const payDaysLabel = words('');
  const cdTimerView = countdown();
  // The number and the word after it form one node, so the view can show or hide the sum as a
  // whole while it writes to `dailyPaymentLabel` alone.
  const amountNode = row({ gap: gap.xs }, [dailyPaymentLabel, words(languages.accumulate_recharge_over_amount)]);
  const head = banner(
    theme('snow', '#58a8e8', 'miner', 'coins', 'gifts'),
    { title: '每日储蓄', h: 240, beside: helpButton(HelpID.DAILY_SAVING, { w: 44 }) },
    [
      row({ gap: gap.xs }, [words(languages.accumulate_recharge_single_day), amountNode]),
      row({ gap: gap.xs }, [
        words(languages.accumulate_recharge_accord_day_receive),
        words(languages.accumulate_recharge_super_gift, 'gold'),
      ]),
      cdTimerView,
    ],
  );
  const listView = list<DailySavingItemData>(dayRow, { grow: 1, gap: gap.s });
  // The band with the day count is a sibling of the list and not its first row, so it remains
  // visible while the days scroll.
  const root = hubPage([head, sheet({ pad: 10, gap: gap.s }, [stack({ h: 40, bg: 'bandGold' }, [payDaysLabel]), listView])]);
  return attach(root, DailySavingMainView, { listView, cdTimerView, payDaysLabel, dailyPaymentLabel, amountNode });
};
