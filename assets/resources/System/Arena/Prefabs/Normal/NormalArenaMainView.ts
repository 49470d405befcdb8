/*
 * Builds the page of the normal arena: a title and the podium of the best players above, and a
 * panel with the player's own standing, the list of rivals and the refresh buttons below. The two
 * halves are passed through a helper that also serves wide screens, and a layout hook on the upper
 * half shares out spare height. The component at the root receives the texts, buttons and list to
 * fill, while each rival's row carries a component of its own.
 */
import { fixSize } from '#engine/layout/flex';
import { languages } from '#framework/text/languages';
import { button, costButton, helpButton } from '#kit/buttons';
import { menuIcon } from '#kit/cells';
import { halves } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, column, edges, row, space } from '#kit/node';
import { headIcon } from '#kit/portraits';
import { label } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import type { ArenaTargetData } from '#modes/arena/data/records';
import { ArenaMainItem } from '#modes/arena/normal/ArenaMainItem';
import { NormalArenaMainView } from '#modes/arena/normal/NormalArenaMainView';
import { appearClip } from '#resources/Common/shows/entrance';
import { POWER_SIGN, pageButtons, podium, SCORE_SIGN, signed } from '#resources/System/Arena/pieces';
import { HelpID } from '#ui/lists/HelpID';
import { BothLooks } from '#ui/views/BothLooks';
import { extraHeight } from '#ui/views/extraHeight';

/** Height of the title and the podium, in pixels. */
const TOP_HEIGHT = 342;
/** Most pixels by which the podium's area grows on larger screens. */
const MAX_GROWTH = 150;

/**
 * A row holds both the free and the paid attack button, and its component gets them as separate
 * parts. The space before them takes up the spare width, so the buttons stay at the right edge
 * however long the name is.
 */
function target(): ArenaMainItem {
  const head = headIcon({ w: 76 });
  const nameText = label('', { look: 'bold', size: 26 });
  const scoreText = label('', { look: 'bold', size: 22, w: 70, align: 'left' });
  const powerText = label('', { look: 'bold', size: 22, colour: 'power' });
  const freeAttackBtn = button('take', '免费挑战', { w: 164, h: 72 });
  const paid = costButton('main', languages.common_fight_tittle, { w: 164 });
  const root = row({ h: 112, bg: 'card', pad: [0, 14, 0, 20], gap: 18 }, [
    head,
    column({ gap: gap.s, align: 'start' }, [nameText, row({ gap: gap.m }, [signed(SCORE_SIGN, scoreText), signed(POWER_SIGN, powerText)])]),
    space(),
    freeAttackBtn,
    paid,
  ]);
  const parts = { nameText, scoreText, powerText, freeAttackBtn };
  return attach(root, ArenaMainItem, { ...parts, headIcon: head, attackBtn: paid.button, costItem: paid.cost });
}

export default () => {
  const time = countdown();
  const best = podium({ isAcross: false });
  // These shared buttons are spread over the page: rank and reward go beside the title, report and
  // team selection beside the player's standing. All of them are still passed to the component
  // together.
  const { parts: buttons } = pageButtons();
  const shopBtn = menuIcon('icon/shop/gold', '商店', { w: 72 }).button;
  const head = row({ h: 76, gap: gap.m, pad: [0, 8] }, [
    column({ align: 'start' }, [
      row({ gap: gap.m }, [label('竞技场', { look: 'gold', size: 42 }), helpButton(HelpID.ARENA_MAIN, { w: 44 })]),
      time,
    ]),
    space(),
    buttons.rankBtn,
    buttons.rewardBtn,
    shopBtn,
  ]);

  // The own score and power use one style and the two notes another. Each call makes a new label,
  // as a node can't stand in two places.
  const figure = (size: number) => label('', { look: 'count', size, colour: 'gold' });
  const note = () => label('', { look: 'rim', size: 22, colour: 'sky' });
  const scoreText = figure(36);
  const powerText = figure(26);
  const rankText = note();
  const winRateText = note();
  const standing = row({ h: 92, pad: [0, 12, 6, 12], gap: gap.l }, [
    column({ w: 170, align: 'start' }, [signed(SCORE_SIGN, scoreText, 38), signed(POWER_SIGN, powerText)]),
    column({ gap: gap.s, align: 'start' }, [rankText, winRateText]),
    space(),
    buttons.reportBtn,
    buttons.selectTeamBtn,
  ]);
  // The list takes the height that the standing and the foot leave in the panel.
  const targetListView = list<ArenaTargetData>(target, { grow: 1, gap: gap.s });
  const freeRefreshBtn = button('take', '免费刷新', { w: 200, h: 72, icon: 'icon/cycle/silver' });
  const paid = costButton('other', languages.common_refresh);
  // Hidden at first; the space after it keeps the refresh buttons at the right, with or without
  // the tip.
  const peakTipText = label('巅峰竞技场赛季进行中', { look: 'rim', size: 22, colour: 'gold', hidden: true }).node;
  const foot = row({ h: 80, pad: [0, 4, 0, 14] }, [peakTipText, space(), freeRefreshBtn, paid]);
  const bottomPanel = column({ grow: 1, bg: 'popup', pad: [12, 16, 14, 16], gap: gap.s, align: 'stretch' }, [
    standing,
    targetListView,
    foot,
  ]);

  // The podium stands at the bottom of its area, so height it doesn't use itself stays free above
  // it.
  const stage = column({ grow: 1, justify: 'end' }, [best]);
  const top = column({ h: TOP_HEIGHT, gap: gap.xs, align: 'stretch' }, [head, stage]);
  const root = column({ pin: edges, pad: [6, 14, 0, 14], gap: gap.xs, align: 'stretch' }, halves(top, bottomPanel, { isTall: true }));
  // The list of rivals has a fixed length, so the podium gets the extra height of a long phone.
  attach(top, BothLooks, {
    arrange(isWide) {
      // With 100 spare pixels on a tall screen, the upper half becomes 342 + 100 = 442 high and
      // the podium is grown by 60. With 400 spare pixels the growth stops at 150, which gives 492
      // and 90. A wide screen uses the full 150 for the podium and leaves the height of the half
      // alone.
      const more = isWide ? MAX_GROWTH : Math.min(MAX_GROWTH, extraHeight());
      if (!isWide) fixSize(top, undefined, TOP_HEIGHT + more);
      best.grow(0.6 * more);
    },
  });
  // The entrance clip covers the title row, the podium's area and the lower panel. The paid
  // refresh button comes apart into the button and its cost, so that the price can be set
  // separately.
  return attach(root, NormalArenaMainView, {
    ...buttons,
    time,
    shopBtn,
    rankText,
    winRateText,
    scoreText,
    powerText,
    targetListView,
    freeRefreshBtn,
    peakTipText,
    content: appearClip(root, 'NormalArenaMainView_appear', [head, stage, bottomPanel], { step: 0.06 }),
    topHeroItems: best.places,
    refreshBtn: paid.button,
    refreshCostItem: paid.cost,
  });
};
