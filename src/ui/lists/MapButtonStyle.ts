/** Styles of the buttons over the map's function units. */
export const MapButtonStyle = { MARK: 1, CONSUME: 2, LOCK: 3 } as const;
export type MapButtonStyle = (typeof MapButtonStyle)[keyof typeof MapButtonStyle];
