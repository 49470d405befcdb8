/** Ids of pictures that contain writing, by language. Prefabs use the `zh_cn` id. */
export const SpriteFrameUUIDMap: Readonly<Record<string, { zh_cn?: string; zh_tw?: string; zh_cn_overseas?: string }>> = {};
