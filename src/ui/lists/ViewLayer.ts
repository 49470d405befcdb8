/** Layers of the screen, from bottom to top. */
export const ViewLayer = {
  Map: 0,
  GameOperation: 1,
  Menu: 2,
  Content: 3,
  Popup: 4,
  Novice: 5,
  Transition: 6,
  Top: 7,
  Dev: 8,
} as const;
export type ViewLayer = (typeof ViewLayer)[keyof typeof ViewLayer];
