/*
 * Turns each entry of `items` into a row. Having a `pile` is what makes an entry a bag item;
 * without one it counts as a currency, with the far higher `Max` and a `MaxPile` of 1.
 */
import { table } from '#content/table';
import { pb } from '#protocol/pb';
import { items } from '../items';

/** The highest count of a currency. The client clamps counts to `Max`, so 0 would empty them. */
const MAX_CURRENCY = 9_999_999_999;
const MAX_IN_BAG = 99_999;

/**
 * `SourceKey` is left out for items without a source, because `itemTexts` makes no text for those.
 */
export default table(
  'PropList',
  items.map(({ id, type, quality, pile, level, icon, source }) => ({
    PropID: id,
    PropCategory: pb.PROP_CATEGORY.PROP_CATEGORY_CONSUME,
    PropType: type,
    InBag: pile !== undefined,
    PropQuality: quality,
    ResID: icon ?? id,
    Max: pile === undefined ? MAX_CURRENCY : MAX_IN_BAG,
    MaxPile: pile ?? 1,
    IsRelease: true,
    TeamLevel: level ?? 0,
    NameKey: `${id}`,
    DescKey: `${id}`,
    ...(source ? { SourceKey: `${id}` } : {}),
  })),
  { unique: 'PropID', texts: { NameKey: 'prop_name_', DescKey: 'prop_desc_', SourceKey: 'prop_source_' } },
);
