/** Switches for developers who try out a monster or a hero. As they stand they change nothing. */

/** Further monsters, by map. */
export const TestWorldMonsterConfig = new Map<number, [areaPointID: number, unitID: number, min: number, max: number][]>([[1, []]]);

/** Another speed, by monster. */
export const TestMonsterConfig = new Map<number, [moveSpeed: number]>();

/** With `Switch` on, every boss is this one. */
export const TestNewBossConfig = {
  Switch: 0,
  ResID: 8031302,
  Skills: [3090, 3092, 3094],
  PassiveSkillIDs: [] as number[],
  DisableMove: false,
  DisableBeSurround: false,
};

/** With `Switch` on, the first hero of the line-up is this one. */
export const TestNewHeroConfig = {
  Switch: 0,
  OnlyOneHero: 1,
  ResID: 85010,
  Skills: [3070, 3072, 3074],
  PassiveSkillIDs: [] as number[],
};
