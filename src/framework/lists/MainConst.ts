export const MainConst = {
  /** Unit index of the player's team on a map. */
  TEAM_UNIT_INDEX: 9999999,
  /** Unit id of the mist over the starting village. */
  VILLAGE_MISTY_UNITID: 5,
  VILLAGE_MONSTER_1_UNITID: 8000001,
  VILLAGE_MONSTER_2_UNITID: 8000002,
  VILLAGE_MONSTER_3_UNITID: 8000003,
} as const;

/** State of the reports to the server about the world map: none pending, some pending, or being sent. */
export const WorldSyncStatus = { NULL: 0, ENABLE: 1, SYNCING: 2 } as const;
export type WorldSyncStatus = (typeof WorldSyncStatus)[keyof typeof WorldSyncStatus];

/** Switches of the developers' battle panel. */
export const BattleTestConst = {
  HeroLockHP: false,
  MonsterLockHP: false,
  HeroAtk100: false,
  HeroAtk10000: false,
  HeroAttackLog: false,
  NotHeroAttackLog: false,
  MonsterNotAttack: false,
  MonsterNotStroll: false,
  /** Limits skills' cool-downs to one second, not to the 0.1 that the panel's text names. */
  SkillLimitCD: false,
  HeroNotAttack: false,
  HeroAddMspd: false,
  AddBattleDebugLog: false,
};

/** The place in the host app from which the game was opened. */
export const UserSourceEnum = {
  Undefined: -1,
  DesktopShortcut: 0,
  MyMiniProgram: 1,
  GameCard: 2,
  FeedGame: 3,
  TapTap: 4,
} as const;
export type UserSourceEnum = (typeof UserSourceEnum)[keyof typeof UserSourceEnum];

/** Ids of the host's game cards that open a pop-up in the game. */
export const GameCardID = { NoviceSignIn: 9248, GrowthFund: 9250 } as const;
