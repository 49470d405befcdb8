import { ActivityRankShowItemView } from '#activities/ranks/ActivityRankPage';
import { BothLooks } from '#ui/views/BothLooks';
import { figure, resize } from './figure';
import { attach, type Box, type Child, column, row, stack } from './node';
import { label, sprite } from './show';
import { gap } from './theme';

type Rank = 1 | 2 | 3;

function place(rank: Rank, ornament: Child): ActivityRankShowItemView {
  const size = rank === 1 ? 160 : 136;
  const [hero, nameText] = [figure(0, size), label('虚位以待', { look: 'rim', size: 22, w: 150 })];
  // The two at the sides look at the winner.
  hero.facesRight = rank === 2;
  const step = row({ w: 204, h: [92, 68, 56][rank - 1], bg: rank === 1 ? 'cardGold' : 'card', justify: 'center', gap: 2 }, [
    sprite(`medal${rank}`, 38, 44),
    nameText,
  ]);
  const root = column({ gap: -8, reverse: true }, [step, stack({}, [ornament, hero])]);
  // Beside its list the podium has a stage to itself.
  attach(root, BothLooks, { arrange: isWide => resize(hero, isWide ? 1.5 * size : size) });
  return attach(root, ActivityRankShowItemView, { hero, nameText });
}

/** The first three of a board, the winner in the middle. `ornament` stands on a step where no hero will. */
export function podium(box: Box = {}, ornament?: (rank: Rank) => Child) {
  const rankShowItems = ([1, 2, 3] as const).map(rank => place(rank, ornament?.(rank)));
  const [first, second, third] = rankShowItems;
  return { root: row({ gap: gap.s, align: 'end', ...box }, [second, first, third]), rankShowItems };
}
