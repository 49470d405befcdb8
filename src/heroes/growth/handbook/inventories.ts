/*
 * Finds the name, pictures and count of a handbook entry in whichever inventory owns that kind of
 * thing. Each kind has an `Inventory` object, chosen by the page's type or, for auxiliary items,
 * by its tag. `fetchInventory` brings the owner's data up to date, and `updateClipData` then
 * copies the looks into the entry, first from the tables and then from what the player holds. The
 * second function sends no handbook request itself, so counts are as fresh as the owning module's
 * data.
 */
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import type { EquipPropData } from '#equipment/gear/EquipPropData';
import type { RunePropData } from '#equipment/runes/RunePropData';
import { ConfigModule } from '#framework/config/ConfigModule';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { GoddessModule } from '#heroes/growth/goddess/GoddessModule';
import { TeamModule } from '#heroes/team/TeamModule';
import { isSpare } from '#items/contracts';
import { MonsterModule } from '#items/props/MonsterModule';
import { PropModule } from '#items/props/PropModule';
import { PropPathManager } from '#items/props/PropPathManager';
import { PropConfigManager } from '#items/records/PropConfigManager';
import { PropUtils } from '#items/records/PropUtils';
import { pb } from '#protocol/pb';
import type { IllustratedClipData, IllustratedItemData, Looks } from './IllustratedClipData';
import type { Tagged } from './tags';

const { ILLUSTRATED_TYPE: Type, ILLUSTRATED_TAG: Tag } = pb;

/** The source of names, pictures and counts for one kind of entry. */
interface Inventory {
  /** Updates the inventory from the server. */
  fetch?(): Promise<unknown>;
  /** The entry's name and pictures according to the tables, even if the player doesn't have it. */
  listed?(item: IllustratedItemData): Looks | undefined;
  /**
   * Looks up what the player has. `id` is the entry's `ActiveUnitID`, whose meaning depends on the
   * kind: a prop id for heroes, a category for equipment and runes, a fragment id for blessings.
   */
  held(id: number): Looks | undefined | Promise<Looks | undefined>;
}

/**
 * Includes runes that are in use. Callers that need the ones to spare must filter by `isFree`, as
 * `held` does.
 */
export const runesOfKind = (category: number): RunePropData[] =>
  [...services.RuneModule.Data.getRunePropDataMap().values()].filter(rune => rune.getPropCategoryID() === category);
/**
 * Includes pieces that aren't spare, so the length of this list can be higher than the count an
 * entry shows.
 */
export const piecesOfKind = (category: number): EquipPropData[] =>
  [...services.EquipmentModule.Data.getEquipPropDataMap().values()].filter(piece => piece.getPropCategoryID() === category);

/**
 * Takes the entry first and returns the test for a table row, so it can be handed to `find`. Tag
 * and category must both match. It serves the equipment and the rune table, which share these two
 * columns.
 */
const isKindOf = (item: IllustratedItemData) => (row: { TAG: number; PropCategoryID: number }) =>
  row.TAG === item.IllustratedTag && row.PropCategoryID === item.ActiveUnitID;
const pieceIcon = (resID: number): string => Formatter.formatText(ResourceConst.EQUIMENT_TEXTURE_PATH, resID);

/**
 * There is nothing to fetch and no table fallback: a hero missing from `AllHeroMap` yields no
 * looks.
 */
const heroes: Inventory = {
  // The entry holds a prop id, but the map is keyed by `ResID`, so the prop's config translates
  // between them. The count is the hero's chips, not the number of heroes.
  held(PropID) {
    const hero = TeamModule.Instance.Data.AllHeroMap.get(PropConfigManager.Instance.getPropConfig(PropID)?.ResID ?? 0);
    return hero && { PropID, PropCount: hero.CurChip, PropName: hero.HeroName, ResPath: ResourceConst.HERO_ICON_TEXTURE_PATH + hero.ResID };
  },
};

const monsters: Inventory = {
  fetch: () => MonsterModule.Instance.getMonsterPropDataMap(true),
  listed({ ActiveUnitID: PropID }) {
    const row = UnitConfigManager.Instance.getMonsterAttrConfig(PropID);
    if (!row) return undefined;
    const ResPath = PropPathManager.Instance.getPropPathByType(pb.PROP_TYPE.PROP_TYPE_CONSUME_MONSTER_CARD, row.ResID);
    return { PropID, ResPath, PropName: PropUtils.getMonsterPropName(PropID) };
  },
  // Returns the count alone; name and picture come from `listed`.
  held: id => ({ PropCount: MonsterModule.Instance.getMonsterPropCount(id) }),
};

const equipment: Inventory = {
  fetch: () => services.EquipmentModule.getEquipmentMap(),
  listed(item) {
    const row = ConfigModule.getConfigAry('EquipmentCategory')?.find(isKindOf(item));
    return row && { PropName: PropUtils.getEquipPropName(row.Name), ResPath: pieceIcon(row.ResID) };
  },
  // Name and picture come from the first piece, even if that one isn't spare. With three pieces of
  // which one isn't spare, the count is 2. With no pieces, `looks` is undefined, the spread adds
  // nothing, and the result is just a count of 0.
  held(category) {
    const pieces = piecesOfKind(category);
    const first = pieces.at(0);
    const looks = first && { PropID: first.getPID(), PropName: first.getPropName(), ResPath: pieceIcon(first.getResID()) };
    return { ...looks, PropCount: pieces.filter(isSpare).length };
  },
};

/**
 * Without `listed`, a daemon that `TeamModule` doesn't know yields neither a name nor a picture.
 */
const daemons: Inventory = {
  fetch: () => TeamModule.Instance.getDaemonInfo(),
  held(PropID) {
    const team = TeamModule.Instance;
    const daemon = team.getDaemonDataByID(PropID);
    return daemon && { PropID, PropCount: team.getDaemonNum(PropID), PropName: daemon.getPropName(), ResPath: daemon.getTexturePath() };
  },
};

const runes: Inventory = {
  fetch: () => services.RuneModule.getRuneMap(),
  listed(item) {
    const row = ConfigModule.getConfigAry('GoddessRuneCategory')?.find(isKindOf(item));
    if (!row) return undefined;
    return {
      PropName: services.RuneModule.getRuneNameByAttrType(row.RunePrimaryAttrType),
      ResPath: Formatter.formatText(ResourceConst.RUNE_TEXTURE_PATH, row.PropQuality, row.RuneType),
      TopResPath: Formatter.formatText(ResourceConst.RUNE_ATTRTYPE_TEXTURE_PATH, row.RunePrimaryAttrType),
    };
  },
  // Gives no pictures, since those come from the table row. Even without any rune of the kind, it
  // returns an object, with a count of 0.
  held(category) {
    const ofKind = runesOfKind(category);
    const first = ofKind.at(0);
    return { PropID: first?.getPID(), PropName: first?.getPropName(), PropCount: ofKind.filter(rune => rune.isFree).length };
  },
};

const blessings: Inventory = {
  fetch: () => GoddessModule.Instance.getGoddessBlessingMap(),
  held(fragmentID) {
    // The entry knows the fragment's id, not the blessing's, so the blessings are searched one by
    // one. `PropID` below is then the blessing's own id. If the maps aren't there yet, the search
    // runs over an empty list.
    const blessing = [...(GoddessModule.Instance.BlessData.getBlessMaps()?.values() ?? [])].find(one => one.getPropClipId() === fragmentID);
    if (!blessing) return undefined;
    const pictures = { ResPath: blessing.getBlessQualityPath(), TopResPath: blessing.getBlessIconPath() };
    return { ...pictures, PropID: blessing.getBlessId(), PropCount: blessing.getCount(), PropName: blessing.getPropName() };
  },
};

const exclusivePieces: Inventory = {
  listed({ ActiveUnitID }) {
    const row = ConfigModule.getConfigAry('ExclusiveEquipmentList')?.find(({ PropChipID }) => PropChipID === ActiveUnitID);
    return row && { PropName: languages[`exclusive_prop_name_${row.UnitID}`], ResPath: `System/ExclusiveEquipIcon/${row.ResID}` };
  },
  // Asks for the pieces itself, which is why this kind has no `fetch` and why its result is a
  // promise. The count is that of the chips with this id, not of finished pieces.
  async held(PropID) {
    const piece = (await services.ExclusiveEquipmentModule.getExclusiveEquipPropDatas())?.find(one => one?.getPropClipID() === PropID);
    if (!piece) return undefined;
    return {
      PropID,
      PropCount: PropModule.Instance.getConsumePropCount(PropID),
      PropName: piece.getName(),
      ResPath: piece.getTexturePath(),
    };
  },
};

const byType = new Map<pb.ILLUSTRATED_TYPE, Inventory>([
  [Type.ILLUSTRATED_TYPE_HERO, heroes],
  [Type.ILLUSTRATED_TYPE_MONSTER, monsters],
  [Type.ILLUSTRATED_TYPE_EQUIPMENT, equipment],
]);
const byAuxiliaryTag = new Map<pb.ILLUSTRATED_TAG, Inventory>([
  [Tag.ILLUSTRATED_TAG_AUXILIARY_DAEMON, daemons],
  [Tag.ILLUSTRATED_TAG_AUXILIARY_RUNE, runes],
  [Tag.ILLUSTRATED_TAG_AUXILIARY_BLESS, blessings],
  [Tag.ILLUSTRATED_TAG_AUXILIARY_EXCLUSIVE_EQUIP, exclusivePieces],
]);
/**
 * The type decides first. Auxiliary items have no entry in `byType`, so they fall through to their
 * tag: a rune page misses the first map and gets `runes` from the second. A page in neither map
 * has no inventory.
 */
const inventoryOf = (page: Tagged) => byType.get(page.IllustratedType) ?? byAuxiliaryTag.get(page.IllustratedTag);

/** Refetches the items that a page counts. Returns undefined if they needn't be fetched. */
export const fetchInventory = (page: Tagged): Promise<unknown> | undefined => inventoryOf(page)?.fetch?.();

/** Updates an entry's name, pictures and count. Those of exclusive equipment may arrive a little later. */
export function updateClipData(item: IllustratedClipData): void {
  const inventory = inventoryOf(item);
  // Applied before the held looks, so that an entry the player doesn't own can still show its name
  // and picture.
  item.takeLooks(inventory?.listed?.(item));
  const held = inventory?.held(item.ActiveUnitID);
  // Kinds with a plain result are up to date when this function returns. A promise isn't awaited,
  // so the caller can't rely on its looks yet.
  if (held instanceof Promise) void held.then(looks => item.takeLooks(looks));
  else item.takeLooks(held);
}
