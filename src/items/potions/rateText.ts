import { services } from '#framework/services';
import type { pb } from '#protocol/pb';

/** The value of a buff's first attribute, as text. */
export function rateText([first]: readonly pb.AttrInfo[] = []): string {
  return first ? services.AttributeUtility.getAttrValueText(first.AttrType, first.Value) : '';
}
