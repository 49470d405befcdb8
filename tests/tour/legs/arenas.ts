/*
 * Lays out the tour through the arena and the dragon nest as a tree of stops. The Tourist takes a
 * stop's steps in order, then visits the nested stops as written, with the outer view still open.
 */
import { buildings } from '#content/world';
import { backHome, beside, building, defeat, ifAsked, playing } from '../steps';
import { at, direct, type Leg, once, passing, slow, tab } from '../stops';

/**
 * Order matters: the first two stops press the same button, first for the season's reward and then
 * for the main view. Stops that begin with backHome must follow the fight that they leave.
 */
export const arenas: Leg = [
  once(slow(2, at('ArenaSeasonRewardView', 'jingjichangbtn'))),
  at(
    'ArenaMainView',
    'jingjichangbtn',
    at('CommonRankRewardView', 'rewardBtn'),
    passing('ArenaBattleStartView', '免费挑战', 1.5),
    passing('ArenaBattleDetailView', [], 5),
    slow(2, at('ArenaBattleResultView', ['quitBattleBtn', '确认'])),
    at('ArenaReportView', [backHome, 'reportBtn'], at('ArenaReportDetailView', '详情@0')),
    once(slow(2, at('PeakArenaSeasonRewardView', '巅峰竞技场'))),
    tab(
      'peak',
      '巅峰竞技场',
      at('PeakArenaTargetDetailView', '复仇'),
      at('PeakArenaReportView', 'reportBtn', at('CommonReportDetailView', '详情@0')),
    ),
    direct('ArenaRewardView', 'both arenas show their rewards in the common window', game => [game.client.services.PeakArenaModule.Data]),
  ),
  at(
    'DragonNestPlayMainView',
    [building(buildings.dragonNest), beside],
    passing('BattleTipsView', ['fightBtn', ifAsked('continueBtn'), ifAsked('btnOK')], 0.6),
    passing('DragonNestBattleMainView', playing('away'), 4),
    slow(2, at('DragonNestBattleWinView', defeat('foes', 'DragonNestBattleWinView'))),
    tab('after the fight', backHome),
  ),
];
