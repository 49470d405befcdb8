import { ActivityRankShowItemView } from '#activities/ranks/ActivityRankPage';
import type { Node } from '#engine/node';
import { BothLooks } from '#ui/views/BothLooks';
import { figure, resize } from './figure';
import { type Area, attach, type Box, type Child, column, row, stack } from './node';
import { label, sprite } from './show';
import { gap } from './theme';

export type Rank = 1 | 2 | 3;
export const podiumRanks: readonly Rank[] = [1, 2, 3];

/** A podium's step with its hero and a background. `size` is the hero's size on a short phone. */
export function podiumStep(rank: Rank, step: Node, behind: Child) {
  const size = rank === 1 ? 160 : 136;
  const hero = figure(0, size);
  // The heroes at the sides look at the winner.
  hero.facesRight = rank === 2;
  const root = column({ gap: -8, reverse: true }, [step, stack({}, [behind, hero])]);
  return { root, hero, size };
}
/** Three steps with the winner in the middle. */
export const podiumRow = ([first, second, third]: readonly Child[], area: Area = {}): Node =>
  row({ gap: gap.s, align: 'end', ...area }, [second, first, third]);

function place(rank: Rank, ornament: Child): ActivityRankShowItemView {
  const nameText = label('虚位以待', { look: 'rim', size: 22, w: 150 });
  const face = row({ w: 204, h: [92, 68, 56][rank - 1], bg: rank === 1 ? 'cardGold' : 'card', justify: 'center', gap: 2 }, [
    sprite(`medal${rank}`, 38, 44),
    nameText,
  ]);
  const { root, hero, size } = podiumStep(rank, face, ornament);
  // On wide screens the podium has more room, since it stands beside its list.
  attach(root, BothLooks, { arrange: isWide => resize(hero, isWide ? 1.5 * size : size) });
  return attach(root, ActivityRankShowItemView, { hero, nameText });
}

/** The first three of a board, with the winner in the middle. `ornament` returns what stands on an empty step. */
export function podium(box: Box = {}, ornament?: (rank: Rank) => Child) {
  const rankShowItems = podiumRanks.map(rank => place(rank, ornament?.(rank)));
  return { root: podiumRow(rankShowItems, box), rankShowItems };
}
