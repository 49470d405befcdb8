/*
 * Derives the client's rune tables from the attributes, kinds and rates in `../runes`, so a change
 * to a rune is made there and not here. Plates and their slots follow from the rune types, and the
 * number of a type serves as the `PlateID` that links the two tables.
 */
import { table } from '#content/table';
import { pb } from '#protocol/pb';
import { composeRates, PAGE_ID, runeAttributes, runeKinds, runeQualities } from '../runes';

const { ATTR_TYPE: A } = pb;

/** The team levels that open the slots of each plate. Each plate takes one type of rune, and has that type's number. */
const latticeLevels = [
  [1, 1, 14],
  [12, 16, 20],
  [24, 30, 36],
];
/**
 * A Set keeps first-seen order, so the order of `runeAttributes` decides which row of
 * `latticeLevels` a type gets. A fourth type would find no row there, and building the slots would
 * throw.
 */
const plateTypes = [...new Set(runeAttributes.map(({ runeType }) => runeType))];

/**
 * Gives all listed attributes the same value. An empty list yields no entries, which the page
 * bonus uses to leave out the damage bonus for its two lowest qualities.
 */
const rates = (Value: number, types: readonly pb.ATTR_TYPE[]) => types.map(AttrType => ({ AttrType, Value }));

/**
 * Slot numbers run on across the plates: the second slot of the third plate is 3 * 2 + 1 + 1 = 8
 * and opens at level 30. For red runes, quality 6, both plate attributes get 50 * 6 = 300, and the
 * page gets 200 * 5 = 1000 and 100 * 3 = 300.
 */
export default [
  table(
    'GoddessRuneType',
    runeAttributes.map(({ runeType, type }) => ({ RuneType: runeType, AttrType: type })),
    { unique: 'AttrType' },
  ),
  table(
    'GoddessRuneCategory',
    runeKinds.map(({ PropID, quality, runeType, type }) => ({
      TAG: pb.ILLUSTRATED_TAG.ILLUSTRATED_TAG_AUXILIARY_RUNE,
      PropCategoryID: PropID,
      PropQuality: quality,
      RuneType: runeType,
      RunePrimaryAttrType: type,
    })),
    { unique: 'PropCategoryID' },
  ),
  table(
    'GoddessRuneLattice',
    plateTypes.flatMap((RuneType, plate) =>
      latticeLevels[plate].map((LatticeUnlockTeamLevel, i) => ({
        PageID: PAGE_ID,
        LatticeIndex: 3 * plate + i + 1,
        LatticeUnlockTeamLevel,
        RuneType,
        PlateID: RuneType,
      })),
    ),
    { refs: { PlateID: 'GoddessRunePlate.PlateID' } },
  ),
  table(
    'GoddessRunePlate',
    runeKinds.map(({ runeType, type, quality, plate }) => ({
      PlateID: runeType,
      PlateItems: { RuneQuality: quality, AttrType: [type] },
      AttrInfos: rates(50 * quality, plate),
    })),
  ),
  table(
    'GoddessRunePageAttr',
    runeQualities.map((PropQuality, i) => ({
      PageID: PAGE_ID,
      PropQuality,
      AttrInfos: [
        ...rates(200 * (i + 1), [A.ATTR_TYPE_ATK_PERCENT, A.ATTR_TYPE_HP_PERCENT]),
        ...rates(100 * (i - 1), i > 1 ? [A.ATTR_TYPE_DMG_INCR_RATE] : []),
      ],
    })),
  ),
  table(
    'GoddessRuneSynthesisWeight',
    [...composeRates].map(([PropQuality, ShowRate]) => ({ PropQuality, ShowRate })),
  ),
];
