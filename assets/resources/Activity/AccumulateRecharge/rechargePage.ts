/*
 * Builds the page of a recharge activity: a banner over a scrolling list of task rows.
 * `rechargePage` lays out the nodes and attaches the main view to them, while the list calls
 * `taskRow` whenever it needs another row. Most labels start empty, because the attached views
 * hold the references through which the text is filled in.
 */
import { BaseAccumulateRechargeItemView } from '#activities/recharge/BaseAccumulateRechargeItemView';
import { BaseAccumulateRechargeMainView } from '#activities/recharge/BaseAccumulateRechargeMainView';
import type { RechargeTask } from '#activities/recharge/rechargeData';
import { theme } from '#art/scenes/themes';
import { languages } from '#framework/text/languages';
import { button, buttonParts, iconButton } from '#kit/buttons';
import { hubPage } from '#kit/hubs';
import { rewardStrip } from '#kit/items';
import { list } from '#kit/lists';
import { attach, column, row, stack } from '#kit/node';
import { chest } from '#kit/rewards';
import { banner } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';

/**
 * The order matters: `rechargePage` picks an entry by its index, so inserting or moving a theme
 * changes the look of existing activities.
 */
const looks = [
  theme('festival', '#e8485c', 'priest', 'gifts', 'coins'),
  theme('hall', '#d8a028', 'knight', 'coins', 'trophy'),
  theme('night', '#6c5cf0', 'mage', 'gems', 'potion'),
  theme('meadow', '#f0a43c', 'archer', 'gifts', 'coins'),
  theme('cavern', '#3cc88c', 'miner', 'gems', 'crystal'),
  theme('sea', '#3c9ce8', 'moon-goddess', 'gifts', 'gems'),
];

function taskRow(): BaseAccumulateRechargeItemView {
  const desc = label('', { look: 'bold', size: 25 });
  const progress = label('', { look: 'bold', colour: 'soft', size: 22 });
  const rewards = rewardStrip({ size: 85, scrollAbove: 4 });
  // The whole of `claim` goes into the layout, but the view receives just `claim.button`.
  const claim = buttonParts('take', '领取', { w: 150, h: 60 });
  const jumpBtn = button('main', '前往', { w: 150, h: 60 });
  // Set once while building; the dot's node belongs to the claim button, so it shows and hides
  // with it.
  claim.dot.showRedDot(true);
  const lockNode = sprite('lock', 48).node;
  const claimedNode = row({ gap: gap.xs }, [sprite('check', 36), label('已领取', { look: 'bold', colour: 'good' })]);
  // The claim button, jump button, lock and claimed mark share one spot, 60 high, so the row keeps
  // its size in each state.
  const root = row({ h: 156, bg: 'card', pad: [8, 20], gap: gap.m }, [
    column({ grow: 1, gap: gap.xs, align: 'start' }, [desc, rewards]),
    column({ w: 150, gap: gap.s }, [progress, stack({ h: 60 }, [claim, jumpBtn, lockNode, claimedNode])]),
  ]);
  return attach(root, BaseAccumulateRechargeItemView, { desc, progress, rewards, claimBtn: claim.button, jumpBtn, lockNode, claimedNode });
}

/** The page of a recharge activity. `type` and `variant` together pick the look. */
export function rechargePage(type: number, variant: number): BaseAccumulateRechargeMainView {
  // Functions rather than labels, since each place in the lines needs a node of its own.
  const plain = () => label('', { look: 'rim', size: 24 });
  const bright = () => label('', { look: 'rim', colour: 'gold', size: 28 });
  const firstLine = [plain(), bright(), plain()] as const;
  const secondLine = [plain(), bright()] as const;
  const topRight = label('', { look: 'rim', colour: 'lime', size: 22 });
  const timerView = countdown();
  const freeChest = chest({ w: 86, pin: { right: 22, bottom: 32 }, hidden: true });
  const helpBtn = iconButton('question', { w: 46, disc: 'blue' });
  const title = languages[`accumulate_recharge_help_tittle_${type}`];
  const lines = [row({ gap: gap.xs }, firstLine), row({ gap: gap.xs }, secondLine), timerView, topRight];
  // Each further variant adds 5, which modulo six looks is one step back: type 2 gives 2, then 7 %
  // 6 = 1, then 12 % 6 = 0 for variants 1, 2 and 3. The sum must not be negative, because `%`
  // keeps the sign.
  const head = banner(looks[(type + (variant - 1) * 5) % looks.length], { title, h: 260, beside: helpBtn }, lines);
  // Added to the banner's root, not to `lines`, so its pin places it in the corner.
  head.root.add(freeChest.node);
  const listView = list<RechargeTask>(taskRow, { grow: 1, gap: 8 });
  return attach(hubPage([head, listView]), BaseAccumulateRechargeMainView, {
    listView,
    timerView,
    firstLine,
    secondLine,
    topRight,
    freeChest,
    helpBtn,
  });
}
