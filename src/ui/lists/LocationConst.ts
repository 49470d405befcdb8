/** Anchor positions of unit effects and tutorial dialogues. */
export const LocationConst = { TOP: 0, BOTTOM: 1, MIDDLE: 2, LEFT: 3, RIGHT: 4 } as const;
export type LocationConst = (typeof LocationConst)[keyof typeof LocationConst];
