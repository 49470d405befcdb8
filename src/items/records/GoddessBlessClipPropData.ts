import { ResourceConst } from '#framework/lists/ResourceConst';
import { pb } from '#protocol/pb';
import { ConsumePropData } from './ConsumePropData';

const { PROP_QUALITY_GRAY, PROP_QUALITY_PLATINUM } = pb.PROP_QUALITY;

/** Shards of a blessing. They have pictures of their own in place of an icon. */
export class GoddessBlessClipPropData extends ConsumePropData {
  getBlessQualityPath(): string {
    const quality = this.getQuailty();
    return ResourceConst.BLESS_QUALITY_TEXTURE_PATH + (quality <= PROP_QUALITY_PLATINUM ? quality : PROP_QUALITY_GRAY);
  }
  getBlessIconPath(): string | null {
    return this._resID ? ResourceConst.BLESS_PROP_ICON_TEXTURE_PATH + this._resID : null;
  }
}
