/** Pictures that contain writing, with the ids of their versions. Prefabs name the `zh_cn` one. */
export const SpriteFrameUUIDMap: Readonly<Record<string, { zh_cn?: string; zh_tw?: string; zh_cn_overseas?: string }>> = {};
