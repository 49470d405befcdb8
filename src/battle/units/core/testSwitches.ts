/** Switches for developers, to try out a monster or a hero. The values here change nothing. */

/** Additional monsters by map id. */
export const TestWorldMonsterConfig = new Map<number, [areaPointID: number, unitID: number, min: number, max: number][]>([[1, []]]);

/** Replaced speeds by monster id. */
export const TestMonsterConfig = new Map<number, [moveSpeed: number]>();

/** Replaces every boss if `Switch` is set. */
export const TestNewBossConfig = {
  Switch: 0,
  ResID: 8031302,
  Skills: [3090, 3092, 3094],
  PassiveSkillIDs: [] as number[],
  DisableMove: false,
  DisableBeSurround: false,
};

/** Replaces the first hero of the line-up if `Switch` is set. */
export const TestNewHeroConfig = {
  Switch: 0,
  OnlyOneHero: 1,
  ResID: 85010,
  Skills: [3070, 3072, 3074],
  PassiveSkillIDs: [] as number[],
};
