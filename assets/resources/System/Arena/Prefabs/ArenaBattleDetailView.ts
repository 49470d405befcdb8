import { menuIcon } from '#kit/cells';
import { sideHealth } from '#kit/modes';
import { attach, column, edges, node, row } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { ArenaBattleDetailView } from '#modes/arena/fight/ArenaBattleDetailView';
import { SaveAreaComponent } from '#ui/views/SafeAreaComponent';

export default () => {
  const [mineBattleItem, otherBattleItem] = [sideHealth(true, 250), sideHealth(false, 250)];
  const battleTime = label('', { look: 'count', size: 38 });
  const board = row({ bg: 'glass', pad: [12, 18], gap: gap.m, pin: { top: 16 } }, [
    mineBattleItem,
    column({ w: 136 }, [label('VS', { look: 'critical', size: 34 }), battleTime]),
    otherBattleItem,
  ]);
  const quitBattleBtn = menuIcon('icon/exit-door/red', '退出', { w: 80, pin: { left: 20, bottom: 40 } }).button;
  const content = node({ pin: edges, hidden: true }, [board, quitBattleBtn]);
  const root = node({ pin: edges }, [content]);
  attach(root, SaveAreaComponent, {});
  return attach(root, ArenaBattleDetailView, { content, mineBattleItem, otherBattleItem, battleTime, quitBattleBtn });
};
