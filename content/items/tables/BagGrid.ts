import { itemsIn, table } from '#content/table';
import { pb } from '#protocol/pb';

const { BAG_PAGE_TYPE, PROP_ID } = pb;

/**
 * The rows of a bag page. First come the free grids that every player owns, then ranges of increasing price in gems. Ranges must leave no
 * gap.
 */
const page = (BagPageType: number, owned: number, step: number) => [
  { BagPageType, Level: 1, Index: 1, RangeInfo: { Min: 1, Max: owned } },
  ...[5, 15, 25, 40].map((Level, index) => ({
    BagPageType,
    Level,
    Index: index + 2,
    RangeInfo: { Min: owned + 1 + index * step, Max: owned + (index + 1) * step },
    Cost: [{ PropID: PROP_ID.PROP_ID_GEM, Value: 10 * (index + 1) }],
  })),
];

export default table(
  'BagGrid',
  [
    ...page(BAG_PAGE_TYPE.BAG_PAGE_TYPE_PROP, 100, 20),
    ...page(BAG_PAGE_TYPE.BAG_PAGE_TYPE_EQUIPMENT, 120, 20),
    ...page(BAG_PAGE_TYPE.BAG_PAGE_TYPE_RUNE, 100, 20),
  ],
  { refs: itemsIn('Cost') },
);
