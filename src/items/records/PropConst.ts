import { pb } from '#protocol/pb';

const { PROP_ID } = pb;

/** What `getPID` returns for records that the player doesn't own: prices and possible rewards. */
export const SpecialPID = { COST: -1, LOOT: -2 } as const;

/** Item ids that code refers to by name. */
export const PropConsume = {
  Coin: PROP_ID.PROP_ID_COIN,
  Wood: PROP_ID.PROP_ID_WOOD,
  BlueOre: PROP_ID.PROP_ID_MINE,
  RedOre: PROP_ID.PROP_ID_RED_MINE,
  Meat: PROP_ID.PROP_ID_MEAT,
  Exp: PROP_ID.PROP_ID_EXP,
  PigTicket: 6,
  PubTicket: 10,
  GreedDiamond: PROP_ID.PROP_ID_GEM,
  DailyTaskPoint: PROP_ID.PROP_ID_DAILY_TASK_POINT,
} as const;
export type PropConsume = (typeof PropConsume)[keyof typeof PropConsume];
