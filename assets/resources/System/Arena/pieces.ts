/*
 * Small pieces that the arena windows share: a value with a sign before it, a change of rank, the
 * page buttons and the podium. Most of the functions return a `root` to place in a layout and,
 * beside it, the parts that a view component fills in. `podium` builds its places through
 * `podiumPlace` and keeps their sizes, so that the heroes can be enlarged later.
 */
import type { Node } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import { menuIcon } from '#kit/cells';
import { resize } from '#kit/figure';
import { attach, type Child, column, type Picture, row } from '#kit/node';
import { podiumRanks, podiumRow, podiumStep, type Rank } from '#kit/podium';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { ArenaHeroItem } from '#modes/arena/ArenaHeroItem';

export const POWER_SIGN = 'icon/crossed-swords/gold';
export const SCORE_SIGN = 'icon/laurels-trophy/gold';

export const signed = (sign: Picture, value: Label, size = 28): Node => row({ gap: gap.xs }, [sprite(sign, size), value]);

/** A change of rank like "12 > 9", green for a rise and red for a fall. */
export function rankChange(size: number) {
  const number = (colour: 'white' | 'lime' | 'rose') => label('', { look: 'count', size, colour });
  // The new rank has two labels, one per colour, standing side by side in the row. Only one should
  // carry text, or two numbers would follow the arrow.
  const parts = { before: number('white'), risen: number('lime'), fallen: number('rose') };
  return { root: row({ gap: size / 4 }, [parts.before, sprite('arrowRight', size * 0.6), parts.risen, parts.fallen]), parts };
}

/** The buttons that both arena pages have. */
export function pageButtons() {
  const button = (sign: Picture, text: string) => menuIcon(sign, text, { w: 72 });
  // Kept whole, unlike the other buttons, because its red dot is returned as well.
  const reports = button('icon/scroll-unfurled/amber', '战报');
  const parts = {
    rankBtn: button('icon/podium/gold', '排行').button,
    rewardBtn: button('icon/present/red', '奖励').button,
    reportBtn: reports.button,
    selectTeamBtn: button('icon/three-friends/blue', '阵容').button,
  };
  return { parts, reportRedDot: reports.dot };
}

/**
 * In order of rank, so look it up with `rank - 1`. `as const` keeps the exact picture names in the
 * type.
 */
export const podiumGrounds = ['cardGold', 'cardSilver', 'cardBronze'] as const;

function podiumPlace(rank: Rank, isAcross: boolean) {
  // Starts with the text for an empty place, so a place that is not filled in still reads
  // correctly.
  const userName = label(languages.peak_arena_empty_tip, { look: 'bold', size: 22, w: 140 });
  const serverName = label('', { size: 20, colour: 'soft' });
  const power = label('', { look: 'bold', size: 20, colour: 'power' });
  const lines: Child[] = [
    row({ gap: 2 }, [sprite(`medal${rank}`, 38, 44), userName]),
    isAcross && serverName,
    isAcross && signed(POWER_SIGN, power, 22),
  ];
  // Lower ranks get lower steps, and the lines for server and power add 56 to each: 88, 68 and 56
  // become 144, 124 and 112.
  const face = column({ w: 198, h: [88, 68, 56][rank - 1] + (isAcross ? 56 : 0), bg: podiumGrounds[rank - 1], justify: 'center' }, lines);
  const shine = rank === 1 && sprite('rays', 260, 260, { pin: {}, opacity: 150 });
  const { root, hero, size } = podiumStep(rank, face, shine);
  // Without `isAcross` the two labels are left out of the item as well as the layout, since
  // spreading `false` adds nothing. The component has to cope without them.
  const item = attach(root, ArenaHeroItem, { heroAnimation: hero, userName, ...(isAcross && { serverName, power }) });
  return { item, size };
}

/** The best three. `isAcross` also shows their server and power. */
export function podium({ isAcross }: { isAcross: boolean }) {
  // The places follow the order of `podiumRanks`, which need not be 1, 2, 3.
  const made = podiumRanks.map(rank => podiumPlace(rank, isAcross));
  const places = made.map(({ item }) => item);
  /** Makes the three heroes `more` pixels higher than on a short phone. */
  const grow = (more: number): void => {
    // Adds to the size the hero was built with, not to the current one, so repeated calls do not
    // pile up: `grow(50)` and then `grow(30)` leaves the heroes 30 higher.
    for (const { item, size } of made) resize(item.heroAnimation, size + more);
  };
  return { root: podiumRow(places, { justify: 'center' }), places, grow };
}
