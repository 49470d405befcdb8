/** Positions of main menu entries. Configuration tables and the protocol's `ACT_ENTER_TYPE` use the same numbers. */
export const MenuPosEnum = {
  INIT: 0,
  TOP: 1,
  LEFT_TOP: 2,
  RIGHT_TOP: 3,
  LEFT_BOTTOM: 4,
  RIGHT_BOTTOM: 5,
  RIGHT_TOP_MORE: 6,
  BOTTOM: 7,
  WELFARE_CENTER: 8,
  SHOP: 9,
  ACTIVITY_CENTER: 10,
  RIGHT_BOTTOM_MORE: 11,
  BLACK_MARKET: 12,
  NEW_SRV: 13,
  UP_CENTER: 14,
  ACT_PAGE_CENTER: 15,
} as const;
export type MenuPosEnum = (typeof MenuPosEnum)[keyof typeof MenuPosEnum];
