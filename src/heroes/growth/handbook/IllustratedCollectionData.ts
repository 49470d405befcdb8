/*
 * Builds the handbook's groups for one tag from the configuration tables, then lays the server's
 * state over them. The constructor makes the groups with their entries, applies the first reply
 * through `take`, and starts loading the inventory without waiting for it, so names and counts can
 * change later. Status lives in the entries, and completeness and red dots are worked out from it
 * at each read, so no cached result has to be refreshed.
 */
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { Logger } from '#framework/log/Logger';
import { languages } from '#framework/text/languages';
import { TeamModule } from '#heroes/team/TeamModule';
import { PropConfigManager } from '#items/records/PropConfigManager';
import { pb } from '#protocol/pb';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { IllustratedClipData, type ItemRow } from './IllustratedClipData';
import { fetchInventory, updateClipData } from './inventories';
import { IllustratedProgressData } from './progress';
import { itemTables, keyOf, sameTag, type Tagged } from './tags';

const { ILLUSTRATED_TYPE_HERO, ILLUSTRATED_TYPE_INIT } = pb.ILLUSTRATED_TYPE;

const logger = new Logger('IllustratedGroupData');

/** A group of entries that share a bonus. */
export class IllustratedGroupData implements Tagged {
  readonly IllustratedType: pb.ILLUSTRATED_TYPE;
  readonly IllustratedTag: pb.ILLUSTRATED_TAG;
  readonly GroupID: number;
  readonly Quality: pb.PROP_QUALITY;
  readonly ActiveAttrInfos: readonly pb.AttrInfo[];
  /** True if the group's bonus is active. */
  IsActivate = false;
  /**
   * filterItems replaces this array instead of changing it, so a reference taken earlier still
   * contains the removed entries.
   */
  IllustratedItemDataList: IllustratedClipData[];

  constructor(group: ConfigRow<'IllustratedGroup'>) {
    const type = (this.IllustratedType = group.IllustratedType);
    this.IllustratedTag = group.IllustratedTag;
    this.GroupID = group.IllustratedGroupID;
    this.Quality = group.Quality;
    this.ActiveAttrInfos = group.ActiveAttrInfos;
    // The INIT type is kept away from the lookup in itemTables; like a table that isn't there, it
    // gives a group without entries.
    const rows = type === ILLUSTRATED_TYPE_INIT ? [] : (ConfigModule.getConfigAry(itemTables[type]) ?? []);
    // Secret heroes are left out here, when the group is built. One that the player gains later
    // appears only in a newly built group.
    this.IllustratedItemDataList = rows
      .filter(row => sameTag(row, group) && row.IllustratedGroupID === this.GroupID && !isFilterHero(row))
      .map(row => new IllustratedClipData(row));
    this.updateGroupData();
  }

  get title(): string {
    return languages[`illustrated_title_${keyOf(this)}_${this.GroupID}`];
  }
  /**
   * Also true for a group without entries, which is why getIsCanActive checks the length as well.
   */
  get isComplete(): boolean {
    return this.IllustratedItemDataList.every(item => item.isActive);
  }
  get newItems(): IllustratedClipData[] {
    return this.IllustratedItemDataList.filter(item => item.checkIsRedDot());
  }
  getIsCanActive(): boolean {
    return !this.IsActivate && this.IllustratedItemDataList.length > 0 && this.isComplete;
  }

  initWithGroupInfo(info: pb.IllustratedGroupInfo | null | undefined): void {
    if (!info) {
      logger.info('info is null');
      return;
    }
    this.IsActivate = info.IsActivate;
    // Entries that the reply does not mention keep their status.
    for (const item of info.IllustratedItemInfos) this.updateIllustratedItemInfo(item);
  }
  updateIllustratedItemInfo(info: pb.IllustratedItemInfo | null | undefined): void {
    // An entry that was filtered out has no match here, and its info is ignored.
    const item = this.IllustratedItemDataList.find(({ IllustratedItemID }) => IllustratedItemID === info?.IllustratedItemID);
    if (!item || !info) return;
    item.IllustratedStatus = info.IllustratedStatus;
    updateClipData(item);
  }
  /** Updates the names, pictures and counts of the entries. */
  updateGroupData(): void {
    this.IllustratedItemDataList.forEach(updateClipData);
  }
  /** Removes the daemons that are still secret. */
  filterItems(): void {
    this.IllustratedItemDataList = this.IllustratedItemDataList.filter(item => !isFilterDaemon(item));
  }
}

/** Whether an entry is hidden. Some heroes and daemons can be kept secret until the player has them. */
function isFilterHero(row: ItemRow): boolean {
  if (row.IllustratedType !== ILLUSTRATED_TYPE_HERO) return false;
  // The entry names an item, while the team's map is keyed by unit, so the id is translated
  // through the item's configuration. Without one, the entry is hidden.
  const unitID = PropConfigManager.Instance.getPropConfig(row.ActiveUnitID)?.ResID;
  if (unitID === undefined) return true;
  const team = TeamModule.Instance;
  // `=== false` is deliberate in effect: a hero missing from the map gives undefined and stays
  // visible. The list holds strings, so 1001 is looked up as "1001".
  return team.Data.AllHeroMap.get(unitID)?.IsOwn === false && team.getFilterHeroList().includes(String(unitID));
}
function isFilterDaemon({ isStored, ActiveUnitID }: IllustratedClipData): boolean {
  const team = TeamModule.Instance;
  // One reason is enough to keep a daemon: it is stored, the player has some, or it is not on the
  // list.
  return !isStored && !team.getDaemonNum(ActiveUnitID) && team.getFilterDaemonList().includes(String(ActiveUnitID));
}

/** The groups and the progress of one tag. */
export class IllustratedCollectionData {
  readonly groupDataList: readonly IllustratedGroupData[];
  readonly progressData: IllustratedProgressData;

  constructor(page: Tagged, reply: pb.GetIllustratedCollectInfoRsp) {
    const rows = ConfigModule.getConfigAry('IllustratedGroup') ?? [];
    this.groupDataList = rows.filter(row => sameTag(row, page)).map(row => new IllustratedGroupData(row));
    this.progressData = new IllustratedProgressData(page);
    this.take(reply);
    void this.getData(page);
    // Must follow `take`: before it, every status is still invalid, and a stored daemon that is on
    // the list could be removed. Only the tag's first group is filtered.
    if (page.IllustratedTag === pb.ILLUSTRATED_TAG.ILLUSTRATED_TAG_AUXILIARY_DAEMON) this.groupDataList.at(0)?.filterItems();
  }
  take(reply: pb.GetIllustratedCollectInfoRsp): void {
    // Can be applied again with a later reply. Groups with an unknown id are skipped, and those
    // left out of the reply stay as they are.
    for (const info of reply.IllustratedSetInfo?.IllustratedGroupInfos ?? []) this.group(info.GroupID)?.initWithGroupInfo(info);
    for (const { RedDotType, Count } of reply.TagRedDotInfos) RedDotModule.Instance.setRedDotCount(RedDotType, Count);
    this.progressData.initWithInfo(reply.IllustratedProgress);
  }

  group(id: number): IllustratedGroupData | undefined {
    return this.groupDataList.find(({ GroupID }) => GroupID === id);
  }
  /** 0 to 2: counts 1 if something can be activated, and 1 if a reward can be claimed. */
  get redDotCount(): number {
    const { progressData } = this;
    // A new entry counts even if its group's bonus is already active. Three groups ready and a
    // reward reached still give 2, not 4.
    const canActivate = this.groupDataList.some(group => group.getIsCanActive() || group.newItems.length > 0);
    return Number(canActivate) + Number(!progressData.getIsMax() && progressData.isReached);
  }

  updateGroupDataList(): void {
    for (const group of this.groupDataList) group.updateGroupData();
  }

  private async getData(page: Tagged): Promise<void> {
    // The first await lets the constructor finish, so the update below works on the filtered
    // entries.
    await fetchInventory(page);
    this.updateGroupDataList();
  }
}
