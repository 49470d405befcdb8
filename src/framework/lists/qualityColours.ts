/*
 * Builds lookup tables from a quality to a 0xRRGGBB colour. Each table goes through the same
 * builder, so all of them cover the same seven qualities.
 */
import { pb } from '#protocol/pb';

const Q = pb.PROP_QUALITY;
/**
 * A quality outside the table gives undefined. Compare with undefined rather than testing for
 * truth, since black is 0.
 */
type Colours = { readonly [quality: number]: number | undefined };

/**
 * All parameters are numbers, so two colours in the wrong order still compile.
 */
function byQuality(gray: number, white: number, blue: number, purple: number, gold: number, red: number, platinum: number): Colours {
  return {
    [Q.PROP_QUALITY_GRAY]: gray,
    [Q.PROP_QUALITY_WHITE]: white,
    [Q.PROP_QUALITY_BLUE]: blue,
    [Q.PROP_QUALITY_PURPLE]: purple,
    [Q.PROP_QUALITY_GOLD]: gold,
    [Q.PROP_QUALITY_RED]: red,
    [Q.PROP_QUALITY_PLATINUM]: platinum,
  };
}

export const QualityColor = byQuality(0xffffff, 0xffffff, 0x2e89d6, 0xc82ac6, 0xf6b812, 0xdd3241, 0xe899ff);
export const COMMON_QUALITY_COLOR = byQuality(0xffffff, 0xffffff, 0x408bd6, 0xda49e7, 0xeb8308, 0xec4c48, 0xe899ff);
export const COMMON_QUALITY_OUTLINE_COLOR = byQuality(0, 0, 0, 0, 0, 0, 0);
/** For names in the handbook. */
export const ILLUSTRATED_NAME_QUALITY_COLOR = byQuality(0x464646, 0x444444, 0x0c3f64, 0x8a0994, 0xa04800, 0x79010e, 0xe899ff);
/** For the shadows of names in the handbook. */
export const ILLUSTRATED_NAME_SHADOW_QUALITY_COLOR = byQuality(0xa3a3a3, 0xd6d5d5, 0x7cc5fb, 0xf078f7, 0xffcf73, 0xff6a7a, 0xf2ccfe);
