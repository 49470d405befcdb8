/*
 * Builds the picture paths of blessing shards from a quality and a resource id, both for records
 * and for callers that have only the numbers.
 */
import { ResourceConst } from '#framework/lists/ResourceConst';
import { pb } from '#protocol/pb';
import { ConsumePropData } from './ConsumePropData';

const { PROP_QUALITY_GRAY, PROP_QUALITY_PLATINUM } = pb.PROP_QUALITY;

/**
 * A quality outside gray to platinum gets the gray picture.
 */
export const blessQualityPath = (quality: number): string =>
  ResourceConst.BLESS_QUALITY_TEXTURE_PATH +
  (quality >= PROP_QUALITY_GRAY && quality <= PROP_QUALITY_PLATINUM ? quality : PROP_QUALITY_GRAY);
/**
 * An id of 0 means no picture, so it gives null.
 */
export const blessIconPath = (resID: number): string | null => (resID ? ResourceConst.BLESS_PROP_ICON_TEXTURE_PATH + resID : null);

/** A blessing's shards. Their pictures lie in folders of their own. */
export class GoddessBlessClipPropData extends ConsumePropData {
  getBlessQualityPath(): string {
    return blessQualityPath(this.getQuailty());
  }
  getBlessIconPath(): string | null {
    return blessIconPath(this._resID);
  }
}
