/*
 * Builds the full-screen line-up page: the power band on top, the board of positions and the bench
 * of heroes in two halves, and tabs for three line-ups at the foot. Board and bench come from
 * shared pieces, while the bench's items get their own mark here. The view receives the pieces and
 * fills in names, power and heroes.
 */
import { Sprite } from '#engine/widgets/sprite';
import { BaseSelectTeamView } from '#heroes/team/lineUp/BaseSelectTeamView';
import { BaseSelectHeroesItemView } from '#heroes/team/lineUp/SelectHeroesItemView';
import type { SelectTeamHeroData } from '#heroes/team/lineUp/SelectTeamData';
import { fullScreen, halves } from '#kit/frames';
import { powerBand } from '#kit/heroes';
import { attach, column, stack } from '#kit/node';
import { label } from '#kit/show';
import { narrowFootTabs } from '#kit/tabs';
import { view } from '#resources/Common/view';
import { bench, candidate, plainFigure, positionBoard } from '#resources/System/Team/lineUp';

/**
 * The mark is handed to candidate while the item is built, so it becomes part of the item. Its
 * sprite goes to the view apart from the text, which lets the ground change without the words.
 */
function benchItem(): BaseSelectHeroesItemView {
  const lineUpText = label('', { look: 'rim', size: 22 });
  const mark = stack({ w: 110, h: 36, bg: 'tagGold', pin: { top: 92 } }, [lineUpText]);
  const { root, parts } = candidate(mark);
  return attach(root, BaseSelectHeroesItemView, { ...parts, lineUpBg: mark.need(Sprite), lineUpText });
}

export default () => {
  const board = positionBoard(plainFigure);
  const below = bench<SelectTeamHeroData>(benchItem);
  // The band starts hidden, but the stack of 96 that holds it keeps its height, so the board
  // doesn't jump when the power appears.
  const power = powerBand({ hidden: true });
  // The captions are empty, but their number still fixes how many tabs there are.
  const lineUps = narrowFootTabs(['', '', '']);
  const backHint = stack({ h: 46, bg: 'tagGold', pad: [0, 16], hidden: true }, [label('返回后立即开战', { look: 'rim', size: 'small' })]);
  // The hint is added to the root of the tabs, after they are built, so it moves and hides with
  // them.
  lineUps.root.add(backHint);
  const frame = fullScreen('布阵', { theme: 'arena', double: true, gap: 0 }, [
    stack({ h: 96 }, [power]),
    column({ grow: 1, align: 'stretch' }, halves(board, below, { isTall: true })),
    lineUps,
  ]);
  // The power band is split into its root, for showing and hiding, and its value label, for the
  // number.
  return view(frame, BaseSelectTeamView, {
    tittleText: frame.title,
    tabGroup: lineUps.group,
    board,
    powerNode: power.root,
    powerText: power.value,
    ...below.parts,
    backHint,
  });
};
