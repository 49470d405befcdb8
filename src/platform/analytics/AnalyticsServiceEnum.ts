/** Creates constants for codes that have no names: `codes('PAGE_TYPE', [1, 2])` returns `{ PAGE_TYPE_1: 1, PAGE_TYPE_2: 2 }`. */
function codes<Name extends string, N extends number>(name: Name, numbers: readonly N[]) {
  return Object.freeze(Object.fromEntries(numbers.map(n => [`${name}_${n}`, n]))) as { readonly [K in N as `${Name}_${K}`]: K };
}

/** 1: video offered; 2: button clicked; 3: video requested; 4: video watched to the end. */
export const ADVERT_STEP_TYPE = codes('ADVERT_STEP_TYPE', [1, 2, 3, 4, 5, 6]);
/** 2: clicked; 3: offer shown by the game; 5: page shown. */
export const USER_ACTION_TYPE = codes('USER_ACTION_TYPE', [0, 1, 2, 3, 4, 5]);
export const TRIGGER_TIME_TYPE = codes('TRIGGER_TIME_TYPE', [0, 1, 2, 3]);
/** 101: offer triggered; 102: opened; 103: shown; 104: buy clicked; 105: order requested; 106: order created; 107: paid. */
export const PAY_STEP_TYPE = codes('PAY_STEP_TYPE', [0, 101, 102, 103, 104, 105, 106, 107, 108, 201, 301, 302, 303, 304, 305, 306]);
/** 1: summoned; 2: scroll; 3: havoc temple; 4: three kingdoms; 5: dragon nest; 6: guild boss. */
export const DUNGEON_TYPE = codes('DUNGEON_TYPE', [0, 1, 2, 3, 4, 5, 6]);
/** 1: the team was defeated; 2: the player left. */
export const DUNGEON_STATUS_TYPE = codes('DUNGEON_STATUS_TYPE', [0, 1, 2]);
/** 2: reported with the team's defeat; 4: with the defeat screen; 6: the player confirmed leaving. */
export const DUNGEON_USER_OPTION_TYPE = codes('DUNGEON_USER_OPTION_TYPE', [0, 1, 2, 3, 4, 5, 6]);
export const USER_OPTION_TRIGGER_REASON_TYPE = codes('USER_OPTION_TRIGGER_REASON_TYPE', [0, 1, 2, 3]);
export const PACKAGE_TYPE = codes('PACKAGE_TYPE', [0, 1]);

/** Scenes without an activity. 1, 4, 17, 18, 115: videos; 22: community; 23: add to my mini games; 32: feedback; 33: website. */
export const SCENE_TYPE = {
  ...codes(
    'SCENE_TYPE',
    [
      0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 32, 33, 101, 102, 103, 104, 105, 115, 1000,
      1001, 1002, 1003, 1004, 1005, 1006, 1007, 1008, 1009,
    ],
  ),
  SCENE_TYPE_MULITI_STAGE_PACK: 1014,
} as const;

/**
 * 9, 34, 35: funds; 36 to 39, 41: exchange shops; 20: community; 22: add to my mini games; 48, 49: community in apps; 53: feedback; 54:
 * website.
 */
export const PAGE_TYPE = {
  ...codes('PAGE_TYPE', [9, 20, 22, 34, 35, 36, 37, 38, 39, 40, 41, 48, 49, 50, 51, 52, 53, 54]),
  PAGE_TYPE_MULTI_STAGE: 28,
} as const;
