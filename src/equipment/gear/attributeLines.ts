/*
 * Turns attribute entries of the protocol into the line objects that hold them, either one by one
 * or as lists.
 */
import { AttributeItemData } from '#battle/units/attributes/AttributeData';
import type { pb } from '#protocol/pb';

export function lineOf(entry: pb.AttrInfo, quality?: pb.PROP_QUALITY): AttributeItemData {
  const line = new AttributeItemData(entry.AttrType);
  line.updateInfo(entry);
  // Compares with undefined, so a quality of 0 is still set.
  if (quality !== undefined) line.setQuality(quality);
  return line;
}
export const affixOf = (entry: Pick<pb.AffixAttrInfo, 'AttrInfo' | 'AffixQuality'> | null | undefined): AttributeItemData | undefined =>
  entry?.AttrInfo ? lineOf(entry.AttrInfo, entry.AffixQuality) : undefined;

export const linesOf = (entries: readonly pb.AttrInfo[]): AttributeItemData[] => entries.map(entry => lineOf(entry));
/**
 * Entries without attribute info are left out, so the result can be shorter than the input.
 */
export const affixesOf = (entries: readonly pb.AffixAttrInfo[]): AttributeItemData[] => entries.flatMap(entry => affixOf(entry) ?? []);
