/** Texts and choices for the tip of a piece. */
import type { AttributeItemData } from '#battle/units/attributes/AttributeData';
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { AffixTexts } from '../gear/AffixLine';
import type { EquipPropData } from '../gear/EquipPropData';

/**
 * Values of this type are the buttons and notes that a tip can offer for a piece.
 */
export type Offer = 'identify' | 'wear' | 'decompose' | 'levelNote' | 'wearing';

/**
 * The checks run in order, and the first that matches decides. An unidentified piece gets just
 * identify, even in the bag, and a worn piece gets just wearing, so decompose isn't offered for
 * it. The level matters last: isAllowed chooses between wear with decompose and levelNote alone.
 */
export function offersFor(piece: EquipPropData, context: { isOnlyShown: boolean; isInBag: boolean; isAllowed: boolean }): Offer[] {
  if (piece.getPID() <= 0 || context.isOnlyShown) return [];
  if (!piece.getIsIdentify()) return ['identify'];
  if (piece.getIsWear()) return ['wearing'];
  if (context.isInBag) return ['decompose'];
  return context.isAllowed ? ['wear', 'decompose'] : ['levelNote'];
}

const valueBefore = (line: AttributeItemData, before: readonly AttributeItemData[]): number | undefined =>
  before.find(other => other.getAttrType() === line.getAttrType())?.getValue();

/**
 * The texts of a base attribute. `before` has the attributes without the bonus from refining; it is empty if refining doesn't affect the
 * piece.
 */
export function baseTexts(line: AttributeItemData, before: readonly AttributeItemData[]): Required<Omit<AffixTexts, 'hideCondition'>> {
  // A value of 120 with 100 before refining gives the text for 100 and the addition (+20). Without
  // a matching entry the increase is 0 and the addition stays empty.
  const bare = valueBefore(line, before) ?? line.getValue();
  const increase = line.getValue() - bare;
  return { value: AttributeUtility.getAttrValueText(line.getAttrType(), bare), addition: increase ? `  (+${increase})` : '' };
}
export function firstAffixTexts(affix: AttributeItemData, before: readonly AttributeItemData[]): AffixTexts {
  const bare = valueBefore(affix, before);
  // Compared with undefined, so that a value of 0 before refining still gets its texts.
  if (bare === undefined) return {};
  const increase = affix.getValue() - bare;
  // Other types count in hundredths of a percent: 1250 becomes 12.50%.
  const text = (value: number) => (AttributeUtility.isDisplayValueType(affix.getAttrType()) ? value : `${(value / 100).toFixed(2)}%`);
  return { value: `  ${text(bare)}`, addition: increase ? `  (+${text(increase)})` : '' };
}
