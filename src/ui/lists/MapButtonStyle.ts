/** Styles of the buttons above map units. */
export const MapButtonStyle = { MARK: 1, CONSUME: 2, LOCK: 3 } as const;
export type MapButtonStyle = (typeof MapButtonStyle)[keyof typeof MapButtonStyle];
