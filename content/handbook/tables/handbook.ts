/*
 * Turns the handbook's pages into rows of the game's tables. `groups` flattens the pages once and
 * attaches the key columns, from which come the group rows and, through `entriesOf`, the entries
 * of each type. Reward levels are computed by `levels` from the number of entries overall, per
 * type and per page, so adding an item to a page moves these thresholds as well.
 */
import { pieceKinds } from '#content/equipment/gear';
import { coins } from '#content/items/loots';
import { amount } from '#content/shop/goods';
import { itemsIn, table } from '#content/table';
import { typeOfTag } from '#heroes/growth/handbook/tags';
import { pb } from '#protocol/pb';
import { groupID, type Page, pages, tagOfKind } from '../book';

const { ATTR_TYPE: A, ILLUSTRATED_TYPE: Type, PROP_ID } = pb;

/**
 * The two key columns that rows about a page share. They are spread into unlock, progress, group
 * and entry rows.
 */
const pageOf = ({ tag }: Page) => ({ IllustratedType: typeOfTag(tag), IllustratedTag: tag });
/**
 * Counts entries, not distinct items: an item listed in two groups counts twice. No pages give 0.
 */
const sizeOf = (some: readonly Page[]): number => some.flatMap(page => page.groups).reduce((sum, group) => sum + group.itemIDs.length, 0);
const pagesOf = (type: pb.ILLUSTRATED_TYPE): Page[] => pages.filter(page => typeOfTag(page.tag) === type);
/**
 * Types in the order of their first page. Since they are taken from pages, `pagesOf` finds at
 * least one page for each, and `Math.min` below never runs on an empty list.
 */
const types = [...new Set(pages.map(page => typeOfTag(page.tag)))];

/**
 * `i` restarts at each page, as `groupID` expects.
 */
const groups = pages.flatMap(page =>
  page.groups.map((group, i) => ({ page, group, place: { ...pageOf(page), IllustratedGroupID: groupID(page, i) } })),
);

/**
 * Qualities 1 to 4 give 1 and 5 to 8 give 2.
 */
const attack = (quality: number) => ({ AttrType: A.ATTR_TYPE_ATK_VALUE, Value: Math.ceil(quality / 4) });
const hp = (Value: number) => ({ AttrType: A.ATTR_TYPE_HP_VALUE, Value });
/**
 * An entry's bonus once it is active. Over a hundred entries count for every hero, so each gives little. There are few heroes, so theirs
 * give more.
 */
const activated = (type: pb.ILLUSTRATED_TYPE, quality: number) =>
  type === Type.ILLUSTRATED_TYPE_HERO ? [attack(quality), hp(3 * quality)] : [hp(quality)];
/**
 * Entry ids extend the group's id by two digits: the second item of group 301 gets 30102. A group
 * can hold up to 100 items, since the 101st would get 30201, the first id of group 302.
 */
const entriesOf = (type: pb.ILLUSTRATED_TYPE) =>
  groups
    .filter(({ place }) => place.IllustratedType === type)
    .flatMap(({ page, group, place }) =>
      group.itemIDs.map((ActiveUnitID, i) => ({
        ...place,
        IllustratedItemID: 100 * place.IllustratedGroupID + i + 1,
        ActiveUnitID,
        StoreValue: page.storeCost,
        ActiveAttrInfos: activated(type, group.quality),
        StoreAttrInfos: [attack(group.quality), hp(group.quality)],
      })),
    );

/** Rewards for a collection of `size` entries: at most `most` levels in even steps. The last one needs the whole collection. */
function levels(size: number, most: number, gems: number) {
  // At least about two entries go to a level in small collections: 7 entries with `most` at 5 give
  // 4 levels. A size of 0 gives none.
  const count = Math.min(most, Math.ceil(size / 2));
  // Those 4 levels need 2, 4, 5 and 7 entries. Gems grow by half the base each level, so 60 leads
  // to 90 and 120, while the coins stay at 20 times the base.
  return Array.from({ length: count }, (_, i) => ({
    Level: i + 1,
    Progress: Math.round((size * (i + 1)) / count),
    Loots: [amount(PROP_ID.PROP_ID_GEM, gems + (gems / 2) * i), coins(20 * gems)],
  }));
}

const paidOut = { refs: itemsIn('Loots') } as const;

/**
 * The unlock and type progress tables mix two kinds of rows: those for a whole type have no
 * `IllustratedTag`, those for a page have one. A type opens with its earliest page, so pages at
 * levels 10 and 15 open it at 10.
 */
export default [
  table('IllustratedUnlock', [
    ...types.map(type => ({ IllustratedType: type, UnlockTeamLevel: Math.min(...pagesOf(type).map(page => page.level)) })),
    ...pages.map(page => ({ ...pageOf(page), UnlockTeamLevel: page.level })),
  ]),
  table('IllustratedTotalProgress', levels(sizeOf(pages), 15, 60), paidOut),
  table(
    'IllustratedTypeProgress',
    [
      ...types.flatMap(type => levels(sizeOf(pagesOf(type)), 5, 40).map(level => ({ IllustratedType: type, ...level }))),
      ...pages.flatMap(page => levels(sizeOf([page]), 4, 20).map(level => ({ ...pageOf(page), ...level }))),
    ],
    paidOut,
  ),
  table(
    'IllustratedGroup',
    groups.map(({ group, place }) => ({
      ...place,
      Quality: group.quality,
      ActiveAttrInfos: [A.ATTR_TYPE_ATK_PERCENT, A.ATTR_TYPE_HP_PERCENT].map(AttrType => ({ AttrType, Value: 10 * group.quality })),
    })),
    { unique: 'IllustratedGroupID' },
  ),
  table('HeroIllustrated', entriesOf(Type.ILLUSTRATED_TYPE_HERO), { refs: { ActiveUnitID: 'PropList.PropID' } }),
  table('MonsterIllustrated', entriesOf(Type.ILLUSTRATED_TYPE_MONSTER), { refs: { ActiveUnitID: 'MonsterCard.MonsterCardPropID' } }),
  table('EquipmentIllustrated', entriesOf(Type.ILLUSTRATED_TYPE_EQUIPMENT)),
  table('AuxiliaryIllustrated', entriesOf(Type.ILLUSTRATED_TYPE_AUXILIARY)),
  table(
    'EquipmentCategory',
    pieceKinds.map(kind => ({ TAG: tagOfKind(kind), PropCategoryID: kind.PropID, Name: kind.PropID, ResID: kind.ResID })),
    { unique: 'PropCategoryID' },
  ),
];
