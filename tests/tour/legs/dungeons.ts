/*
 * Lays out the tour through the challenge menu, the dungeon and the towers. Each fight is a run of
 * stops in which one leaves the state that the next begins with: entering, fighting, the result
 * and the way home. The tower stops first have the peer set the floors passed, before the tap that
 * opens the tower or its tab.
 */
import { backHome, defeat, ifAsked, peer, playing, wait } from '../steps';
import { at, type Leg, once, passing, slow, tab } from '../stops';

/** Starts a fight of the trial tower. Declines the offer to skip floors, which only a strong team gets. */
const enterTower = ['fightBtn', ifAsked('取消')];

/**
 * enterTower serves both trial tower fights. The first is lost by the heroes; the second leaves
 * that one with backHome, waits, enters again and has the foes defeated.
 */
export const dungeons: Leg = [
  at('ChallengeMainView', '挑战', tab('公会', 'ChallengeMainView/公会')),
  at(
    'DungeonCenterView',
    'fubenbtn',
    at('DungeonBuildView', 'btnUpgrade'),
    slow(2, at('DungeonPassView', ['btnPreLevel', 'btnSweep'])),
    passing('MapTransitionView', '进入副本'),
    passing('DungeonMainView', playing('away'), 2),
    at('DungeonBagView', 'btnBag'),
    at('DungeonExitView', 'btnExit'),
    passing('DungeonRespawnView', defeat('heroes', 'DungeonRespawnView'), 1),
    slow(2, at('DungeonDefeatView', wait(10))),
    tab('after the fight', backHome),
  ),
  at(
    'TowerView',
    [peer('trialTowerIsEasy'), 'lunhuitabtn'],
    at('TrailTowerDailyRewardView', 'rewardBtn'),
    at('BaseSelectTeamView', 'selectTeamBtn', tab('strongest', 'autoLineBtn')),
    passing('TrialTowerBattleDetailView', enterTower, 1.5),
    slow(2, at('TrialTowerBattleLoseView', defeat('heroes', 'TrialTowerBattleLoseView'))),
    once(passing('TrialTowerBattleWinView', [backHome, wait(3), ...enterTower, defeat('foes', 'TrialTowerBattleWinView')], 1.5)),
    tab('after the fight', [ifAsked('confirmBtn'), backHome, wait(6)]),
    once(at('TrialTowerDirectRewardView', ['fightBtn', '确认'])),
    tab(
      'elements',
      [peer('elementTowerIsClimbed'), '元素之塔'],
      at('ElementTowerUpAttrView', 'recommandBtn'),
      at('ElementTowerFloorDetailView', 'limitFightTipBtn'),
    ),
  ),
];
