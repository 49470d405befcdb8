/** Shared colours, as 0xRRGGBB. */
export {
  COMMON_QUALITY_COLOR,
  COMMON_QUALITY_OUTLINE_COLOR,
  ILLUSTRATED_NAME_QUALITY_COLOR,
  ILLUSTRATED_NAME_SHADOW_QUALITY_COLOR,
  QualityColor,
} from '#framework/lists/qualityColours';

/**
 * These values have no alpha byte, unlike `ColorLayer.color`, which reads 0xRRGGBBAA. Passed there
 * unshifted, 0xffffff would give fill 0x00ffff at full alpha.
 */
export const WHITE_COLOR = 0xffffff;
export const GREEN_UP_COLOR = 0x24c953;
export const NOT_ENOUGH_RED_COLOR = 0xec4c48;
/**
 * Equal to `NOT_ENOUGH_RED_COLOR` but a separate literal, so changing one leaves the other as it
 * was.
 */
export const LESS_ZERO_RED_COLOR = 0xec4c48;
export const PLATINUM_QUALITY_COLOR = 0xff4da9;
export const SELL_OUT_PURPLE_COLOR = 0x9354c8;
export const SELL_OUT_BROWN_COLOR = 0x842f11;
export const SELL_OUT_DARK_PINK_COLOR = 0xb73097;
export const SELL_OUT_DARK_RED_COLOR = 0xde2546;
export const SELL_OUT_COMPLETE_TEXT_COLOR = 0xc44100;
/**
 * From here on each name spells out its value, so a different colour needs a new name.
 */
export const COLOR_EB8308 = 0xeb8308;
export const COLOR_75310A = 0x75310a;
export const COLOR_B24801 = 0xb24801;
export const COLOR_FAE02A = 0xfae02a;
export const COLOR_8B2400 = 0x8b2400;
export const COLOR_E45331 = 0xe45331;
export const COLOR_40552E = 0x40552e;
export const COLOR_349147 = 0x349147;
export const COLOR_5B6C77 = 0x5b6c77;
/**
 * `TxtNode` writes the same colour into its markup as text and doesn't follow a change here.
 */
export const COLOR_4F5E68 = 0x4f5e68;
export const COLOR_C85500 = 0xc85500;
export const COLOR_964728 = 0x964728;
export const COLOR_875CA3 = 0x875ca3;
export const COLOR_445B6A = 0x445b6a;
export const COLOR_E2E2E2 = 0xe2e2e2;
export const COLOR_FFBA69 = 0xffba69;
