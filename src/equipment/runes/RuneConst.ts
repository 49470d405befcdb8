import { pb } from '#protocol/pb';

const { PROP_QUALITY: Q } = pb;

export const RuneConst = {
  /** Number of lattices on a plate. */
  RUNE_PLATE_LATTICE_COUNT: 3,
  /** Number of lattices on a page, which has three plates. */
  RUNE_TOTAL_PLATE_LATTICE_COUNT: 9,
  RUNE_COMPOSE_NEED_COUNT: 3,
  RUNE_QUALITY_ATTR_ITEM: 'System/Rune/Prefabs/RuneQualityAttrItem',
  RUNE_COMPOSE_SUCCESS_ATTR_ITEM: 'System/Rune/Prefabs/RuneComposeSuccessAttrItem',
  RUNE_LATTICE_TIP_ATTR_ITEM_PATH: 'System/Rune/Prefabs/RuneLatticeTipAttrItem',
  RUNE_PAGE_ACTIVE_QUALITY_PATH: 'System/Rune/Textures/QualityIcon/{0}',
  RUNE_BASE_ATTR_ICON_POS: { x: 0, y: -10 },
  RUNE_SPECIAL_ATTR_ICON_POS: { x: 0, y: 0 },
  RUNE_DMG_ATTR_ICON_POS: { x: 0, y: 0 },
} as const;

/** The qualities that have a tab in the lists, and a section in the overview of a page's bonuses. */
export const RUNE_QUALITIES: readonly pb.PROP_QUALITY[] = [
  Q.PROP_QUALITY_WHITE,
  Q.PROP_QUALITY_BLUE,
  Q.PROP_QUALITY_PURPLE,
  Q.PROP_QUALITY_GOLD,
  Q.PROP_QUALITY_RED,
];

export const ANY_RUNE_QUALITY = [Q.PROP_QUALITY_GRAY, ...RUNE_QUALITIES];

/** The options with which an item widget shows a rune in lists. */
export const RUNE_ICON = { disableCountNum: true, specifyQualityBgPath: 'System/RuneIcon/qualityBg' } as const;
