/*
 * Builds the overlay shown during a trial tower fight: both sides' health with floor and time
 * between them, the winning conditions below, and a button to quit. Everything visible hangs in
 * one hidden node inside the root, and the view gets the clip that brings it in. Condition rows
 * are made on demand by the condition factory.
 */
import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { menuIcon } from '#kit/cells';
import { sideHealth } from '#kit/modes';
import { attach, column, edges, node, row } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { TrialTowerBattleDetailConditionItem, TrialTowerBattleDetailView } from '#modes/towers/fight/TrialTowerBattleDetailView';
import { appearClip } from '#resources/Common/shows/entrance';
import { SaveAreaComponent } from '#ui/views/SafeAreaComponent';

/**
 * The caption is fixed and the view fills in the text beside it, so one row serves one condition.
 */
function condition(): Node {
  const conditionText = label('', { look: 'rim', size: 22 });
  const root = row({ bg: 'band', h: 36, pad: [0, 60], gap: gap.m }, [
    label(languages.trial_tower_win_condition_name, { look: 'rim', size: 20, colour: 'gold' }),
    conditionText,
  ]);
  return attach(root, TrialTowerBattleDetailConditionItem, { conditionText }).node;
}

export default () => {
  const mineBattleItem = sideHealth(true, 250);
  const otherBattleItem = sideHealth(false, 250);
  const battleTime = label('', { look: 'count', size: 38 });
  const floorName = label('', { look: 'gold', size: 26 });
  const battleConditionParent = column({ gap: gap.xs });
  const board = row({ bg: 'glass', pad: [12, 18], gap: gap.m }, [
    mineBattleItem,
    column({ w: 136 }, [floorName, battleTime]),
    otherBattleItem,
  ]);
  const quit = menuIcon('icon/exit-door/red', '退出', { w: 80, pin: { left: 20, bottom: 40 } });
  // Hidden here and not at the root, so that the components on the root stay active while the
  // overlay is out of sight.
  const all = node({ pin: edges, hidden: true }, [column({ pin: { top: 16 }, gap: gap.s }, [board, battleConditionParent]), quit]);
  const root = node({ pin: edges }, [all]);
  attach(root, SaveAreaComponent, { clearsHostButton: true });
  return attach(root, TrialTowerBattleDetailView, {
    mineBattleItem,
    otherBattleItem,
    battleTime,
    floorName,
    battleConditionParent,
    currentConditionItemPrefab: condition,
    quitBattleBtn: quit.button,
    showAnimation: appearClip(all, 'TrialTowerBattleDetailView_appear', [board, battleConditionParent]),
  });
};
