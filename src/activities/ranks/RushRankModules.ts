/*
 * Defines the rush ranks for first boss kills, the arena and the tower, which differ only in the
 * settings they pass to the shared base. Loading this code also enters each class under its
 * activity type.
 */
import { StorageKey } from '#framework/lists/StorageKey';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { enterActivityModule } from '../core/activityModules';
import { BaseRushRankModule } from './BaseRushRankModule';

const { USER_RANK_TYPE, ACTIVITY_TYPE } = pb;

/**
 * The class names itself as the type argument, so that the base can be typed by the finished
 * module. A new rush rank needs its own red dot and storage key, since a shared key would clear
 * both badges at once.
 */
export class FirstKillBossRushRankModule extends BaseRushRankModule<FirstKillBossRushRankModule>({
  rankType: USER_RANK_TYPE.USER_RANK_TYPE_BOSS_FIRST_KILL,
  redDot: RedDotEnum.RED_DOT_TYPE_RANK_FIRST_KILL_BOSS_TAB,
  storageKey: StorageKey.ACT_RUSH_RANK_FIRST_KILL_BOSS,
  table: 'RushRankBossFirstKillReward',
}) {}
// Runs on import, so the module is entered only if something imports this code.
enterActivityModule(ACTIVITY_TYPE.ACTIVITY_TYPE_RANK_FIRST_KILL_BOSS, FirstKillBossRushRankModule);

export class ArenaRushRankModule extends BaseRushRankModule<ArenaRushRankModule>({
  rankType: USER_RANK_TYPE.USER_RANK_TYPE_ARENA,
  redDot: RedDotEnum.RED_DOT_TYPE_RANK_ARENA_SCORE_TAB,
  storageKey: StorageKey.ACT_RUSH_RANK_ARENA,
  table: 'RushRankArenaReward',
}) {}
enterActivityModule(ACTIVITY_TYPE.ACTIVITY_TYPE_RANK_ARENA_SCORE, ArenaRushRankModule);

export class TowerRushRankModule extends BaseRushRankModule<TowerRushRankModule>({
  rankType: USER_RANK_TYPE.USER_RANK_TYPE_INFTOWER,
  redDot: RedDotEnum.RED_DOT_TYPE_RANK_TOWER_TAB,
  storageKey: StorageKey.ACT_RUSH_RANK_TOWER,
  table: 'RushRankTrialTowerReward',
}) {}
enterActivityModule(ACTIVITY_TYPE.ACTIVITY_TYPE_RANK_TOWER, TowerRushRankModule);
