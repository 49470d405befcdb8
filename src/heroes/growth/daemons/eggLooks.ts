/** The colour of the title and the animations of the egg, for each summon level from 1. */
export const eggLooks = [
  { colour: 0xffffff, appear: 'Lan_appear', draw: 'Lan_Boom', leave: 'Lan_disappear', idle: 'Lan_idle' },
  { colour: 0xfae02a, appear: 'Jin_appear', draw: 'Jin_boom', leave: 'Jin_disappar', idle: 'Jin_idle' },
  { colour: 0xec4c48, appear: 'Zi_appear', draw: 'Zi_Boom', leave: 'Zi_disappear', idle: 'Zi_idle' },
] as const;
export type EggLook = (typeof eggLooks)[number];

export const eggLookOf = (level: number): EggLook => eggLooks[level - 1] ?? eggLooks[0];
