/**
 * Numbers of the menu's pages; each `BaseMenuViewCtrl` keeps one as `page`.
 */
export const MenuPageEnum = { INIT: 0, MAIN: 1, PUB: 2 } as const;
export type MenuPageEnum = (typeof MenuPageEnum)[keyof typeof MenuPageEnum];
