/** The number of enemy figures on a floor. */
export const TRIAL_TOWER_MAX_AVATOR_COUNT = 3;
/** Marks an empty place in a floor's lists of enemies. */
export const TRIAL_TOWER_NOT_AVATOR_VALUE = -1;
export const TRIAL_TOWER_FAST_EFFECT_PREFAB_PATH = 'System/Tower/Prefabs/TrialTower/TrialTowerFastEffect';
/** Seconds after which the victory view continues by itself. */
export const TRIAL_TOWER_AUTO_NEXT_FLOOR_TIME = 5;

/** Where the tower's page sends the player after a lost fight. */
export const TOWER_LOSE_JUMP_TYPE = { INIT: 0, HERO_UPGRADE: 1, PUB: 2, TRAINING: 3 } as const;
export type TOWER_LOSE_JUMP_TYPE = (typeof TOWER_LOSE_JUMP_TYPE)[keyof typeof TOWER_LOSE_JUMP_TYPE];

/** The prefixes of the lock's animation names. The first is the trial tower's, the others follow the element towers' type numbers. */
export const lockPrefixes = ['putong', 'bing', 'xue', 'dian', 'yu', 'an', 'du', 'rongyan'] as const;

/** The results of a fight in analytics reports. */
export const TowerResult = {
  DirectPass: 0,
  KilledAll: 1,
  Survived: 2,
  KeptHealth: 3,
  Defeated: 4,
  TimedOut: 5,
  Quit: 6,
  TooManyFell: 7,
  LostHealth: 8,
} as const;
export const TowerOption = { Fight: 1, DirectPass: 2 } as const;
