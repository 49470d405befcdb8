/**
 * Lists the prefab paths of the marks and other extras that an item widget loads on demand.
 * `PropItemView` passes them to its `LazyParts`, which uses the path as the key of the created
 * node. Two entries with an equal path would therefore share one node in a widget.
 */
const FOLDER = 'System/Props/Prefabs/Single/Component';

/** Prefabs of the optional parts of an item widget. */
export const PropItemComponentPath = {
  COMPLETE_MASK_COMPONENT_PATH: `${FOLDER}/PropItemCompleteMask`,
  COUNT_PROGRESS_COMPONENT_PATH: `${FOLDER}/PropItemCountProgress`,
  APPEAR_EFFECT_PATH: `${FOLDER}/PropItemAppearEffect`,
  EQUIP_LEVEL_UP_EFFECT_PATH: `${FOLDER}/Equip/PropItemEquipLevelUpEffect`,
  EQUIP_FORBIDE_WEAR_EFFECT_PATH: `${FOLDER}/Equip/PropItemEquipForbidWearEffect`,
  LOCK_EFFECT_PATH: `${FOLDER}/PropItemLockEffect`,
  PUB_NEW_TAG: `${FOLDER}/PropItemNewTag`,
  EQUIP_UNIDENTIFILY__EFFECT_PATH: `${FOLDER}/Equip/PropItemEquipUnIdentifilyEffect`,
  YELLOW_SELECT_EFFECT_PATH: `${FOLDER}/PropItemYellowSelectEffect`,
  PROP_ITEM_RUNE_VIEW_PATH: `${FOLDER}/Rune/PropItemRuneView`,
  PROP_LEVEL_VIEW_PATH: `${FOLDER}/PropItemLevelView`,
  PROP_ITEM_BLESS_VIEW_PATH: `${FOLDER}/Bless/PropItemBlessView`,
  WHITE_CAN_RECEIVE_EFFECT_PATH: 'Common/Prefabs/Effect/effectSpineSmall',
} as const;
