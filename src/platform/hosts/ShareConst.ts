/** The part of the game that a share was started from. */
export const ShareScene = { None: 0, PubScene: 1, FirstpayScene: 2, MainScene: 3, MapScene: 4, DungeonScene: 5 } as const;
export type ShareScene = (typeof ShareScene)[keyof typeof ShareScene];

/** The publisher's ids for the picture and text of a share, by scene. */
export const ShareParamsMap: ReadonlyMap<number, { readonly sceneid: string }> = new Map(
  Object.values(ShareScene)
    .filter(scene => scene !== ShareScene.None)
    .map(scene => [scene, { sceneid: String(scene) }]),
);
