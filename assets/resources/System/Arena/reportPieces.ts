/*
 * Builds the detailed report of a fight and the small pieces that other report layouts reuse.
 * `fightReport` puts the two players side by side above a tabbed list, in which each row pairs an
 * own hero with an opposing one. `half` and `side` each build one side and mirror it for the
 * opponent. The order of `figureLooks` ties the tabs to the bars, so it must stay the same for
 * both.
 */
import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { popup, tabbed } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, column, edges, node, row, space, stack } from '#kit/node';
import { heroIcon } from '#kit/portraits';
import { label, sprite } from '#kit/show';
import { tabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import type { CommonReportDetailData } from '#modes/arena/reports/CommonRichReportData';
import { CommonReportDetailItem, CommonReportDetailItemView, FIGHT_BAR_LENGTH, type ReportTabEvent } from '#modes/arena/reports/detailRows';

/** The looks of the three figures in a report: damage dealt, healing done and damage taken. */
export const figureLooks = [
  { name: '伤害', tint: 'bad', icon: 'icon/crossed-swords/red' },
  { name: '治疗', tint: 'lime', icon: 'icon/health-normal/white' },
  { name: '承伤', tint: 'sky', icon: 'icon/round-shield/blue' },
] as const;

/**
 * Returns the bar apart from its background, so that the bar can be resized alone. With
 * `fromRight` it is held at the right end, and a shorter bar then shrinks towards the right.
 */
export function figureBar(length: number, { tint }: (typeof figureLooks)[number], fromRight = false) {
  const bar = sprite('bar', length, 18, { tint }).node;
  return { bar, root: row({ w: length, h: 18, bg: 'barBack', justify: fromRight ? 'end' : 'start' }, [bar]) };
}

export const stripe = (): Node => node({ pin: edges, bg: 'card' });

export function footnotes() {
  const note = () => label('', { look: 'rim', size: 'small', colour: 'sky' });
  const parts = { dateText: note(), battleTime: note() };
  return { root: row({ h: 28, pad: [0, 8] }, [parts.dateText, space(), parts.battleTime]), parts };
}

/**
 * Hidden from the start and pinned over its parent, so it takes no room in the layout. Whoever
 * uses it has to show it when there are no records.
 */
export const emptyRecord = (text: string): Node =>
  column({ pin: {}, gap: gap.m, hidden: true }, [sprite('icon/scroll-unfurled/gray', 110), label(text, { colour: 'soft', size: 'big' })]);

export const outcomeMark = (isWon: boolean): Node =>
  stack({ w: 68, h: 68, bg: isWon ? 'discGold' : 'discGrey' }, [label(isWon ? '胜' : '负', { look: 'title', size: 36 })]);

/**
 * One hero's half of a row. The own half runs from the left with the icon first; the opponent's is
 * its mirror image, with the icon at the far right.
 */
function half(isOwn: boolean, showsExclusive: boolean): CommonReportDetailItem {
  const highLightBg = stripe();
  const icon = heroIcon({ w: 84 });
  const numText = label('', { look: 'bold', size: 22 });
  // One bar per figure, all stacked in the same place, so only the bar of the chosen figure should
  // be visible.
  const sliders = figureLooks.map(look => figureBar(FIGHT_BAR_LENGTH, look, !isOwn));
  const figures = column({ gap: gap.xs, align: isOwn ? 'start' : 'end' }, [numText, stack({}, sliders)]);
  const root = row({ w: 296, h: 104, pad: [0, 14], gap: 16, justify: isOwn ? 'start' : 'end' }, [
    highLightBg,
    ...(isOwn ? [icon, figures] : [figures, icon]),
  ]);
  const bars = sliders.map(({ bar }) => bar);
  // Runs parallel to `bars`: index 1 is the healing bar in one array and its background with the
  // bar inside in the other.
  const sliderNodes = sliders.map(slider => slider.root);
  return attach(root, CommonReportDetailItem, { highLightBg, heroIcon: icon, numText, bars, sliderNodes, showsExclusive });
}

/**
 * One player's box in the header. `tittle` is made here but is not part of `root`; the caller has
 * to place it, as `fightReport` does above the list.
 */
function side(isOwn: boolean) {
  const parts = {
    tittle: label('', { look: 'bold', colour: isOwn ? 'good' : 'power' }),
    win: outcomeMark(true),
    lose: outcomeMark(false),
    serverName: label('', { look: 'rim', size: 'small', colour: 'cream' }),
    userName: label('', { look: 'rim', w: 170, align: isOwn ? 'left' : 'right' }),
  };
  const pieces = [stack({}, [parts.win, parts.lose]), column({ align: isOwn ? 'start' : 'end' }, [parts.userName, parts.serverName])];
  const box = { w: 284, h: 100, bg: isOwn ? 'buttonBlue' : 'buttonRed', pad: [0, 14, 6, 14], gap: gap.m } as const;
  // `toReversed` gives a mirrored copy and leaves `pieces` as it is.
  return { root: row(box, isOwn ? pieces : pieces.toReversed()), parts };
}

/** The frame and the parts of a `FightReportView`. */
export function fightReport(tabEvent: ReportTabEvent, { showsExclusive }: { showsExclusive: boolean }) {
  // Makes one row of the list. Every row receives the same `tabEvent` object, which is how a
  // single change of tab can reach them all.
  const pair = () => {
    const selfItem = half(true, showsExclusive);
    const targetItem = half(false, showsExclusive);
    return attach(row({ h: 104 }, [selfItem, space(), targetItem]), CommonReportDetailItemView, { selfItem, targetItem, tabEvent });
  };
  const self = side(true);
  const target = side(false);
  const foot = footnotes();
  // The tabs are made from `figureLooks`, as the bars in `half` are, so tab 1 and `bars[1]` both
  // mean healing.
  const strip = tabs(figureLooks.map(({ name }) => name));
  const listView = list<CommonReportDetailData>(pair, { h: 636 });
  const frame = popup(languages.common_battle_detail_name, {}, [
    row({}, [self, stack({ grow: 1 }, [label('VS', { look: 'critical', size: 38 })]), target]),
    tabbed(strip, { gap: gap.s }, [
      row({ h: 32 }, [stack({ grow: 1 }, [self.parts.tittle]), stack({ grow: 1 }, [target.parts.tittle])]),
      listView,
    ]),
    foot,
  ]);
  // The parts of the two sides stay in separate objects because their keys are the same; spreading
  // them like the footnotes would let one side overwrite the other.
  return { frame, parts: { ...foot.parts, tabGroup: strip.group, listView, self: self.parts, target: target.parts } };
}
