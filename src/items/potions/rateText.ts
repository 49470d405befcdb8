import { services } from '#framework/services';
import type { pb } from '#protocol/pb';

/** How strong a buff is: the value of its first attribute. */
export function rateText([first]: readonly pb.AttrInfo[] = []): string {
  return first ? services.AttributeUtility.getAttrValueText(first.AttrType, first.Value) : '';
}
