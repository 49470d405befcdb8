/** The pages in the goddess's house. */
export const GODDESS_TYPE = { GODDESS_TYPE_INIT: 0, GODDESS_TYPE_EQUIPMENT: 1, GODDESS_TYPE_BLESS: 2, GODDESS_TYPE_RUNE: 3 } as const;
export type GODDESS_TYPE = (typeof GODDESS_TYPE)[keyof typeof GODDESS_TYPE];
