/** Pictures with writing in them: the ids of their versions. Prefabs name the one of `zh_cn`. */
export const SpriteFrameUUIDMap: Readonly<Record<string, { zh_cn?: string; zh_tw?: string; zh_cn_overseas?: string }>> = {};
