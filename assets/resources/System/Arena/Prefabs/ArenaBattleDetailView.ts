/*
 * Lays out the overlay of a running arena battle: a board at the top with both sides' health
 * around the clock, the winning condition below it and an exit button at the bottom left. The
 * texts start empty, and the view component receives the pieces it has to fill.
 */
import { languages } from '#framework/text/languages';
import { menuIcon } from '#kit/cells';
import { sideHealth } from '#kit/modes';
import { attach, column, edges, node, row, stack } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { ArenaBattleDetailView } from '#modes/arena/fight/ArenaBattleDetailView';
import { SaveAreaComponent } from '#ui/views/SafeAreaComponent';

export default () => {
  const mineBattleItem = sideHealth(true, 250);
  const otherBattleItem = sideHealth(false, 250);
  const battleTime = label('', { look: 'count', size: 38 });
  // The middle column has a fixed width, so a clock text of changing length doesn't push the two
  // health bars about.
  const board = row({ bg: 'glass', pad: [12, 18], gap: gap.m }, [
    mineBattleItem,
    column({ w: 136 }, [label('VS', { look: 'critical', size: 34 }), battleTime]),
    otherBattleItem,
  ]);
  const condition = stack({ bg: 'night', pad: [4, 18] }, [label(languages.arena_win_condition, { look: 'rim', size: 22 })]);
  const quitBattleBtn = menuIcon('icon/exit-door/red', '退出', { w: 80, pin: { left: 20, bottom: 40 } }).button;
  // Only this inner node is hidden; the root that carries both components stays active.
  const content = node({ pin: edges, hidden: true }, [column({ gap: gap.s, pin: { top: 16 } }, [board, condition]), quitBattleBtn]);
  const root = node({ pin: edges }, [content]);
  attach(root, SaveAreaComponent, { clearsHostButton: true });
  return attach(root, ArenaBattleDetailView, { content, mineBattleItem, otherBattleItem, battleTime, quitBattleBtn });
};
