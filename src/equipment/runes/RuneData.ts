/*
 * Keeps the player's runes by id, with two further indexes by type and by quality that hold the
 * same record objects. The lists of a rune are found from its current type and quality, so it must
 * leave them before its data change and be entered again afterwards. Lists by type are sorted
 * after changes, while those by quality just grow at the end. The worn pages are built on the same
 * records, and lookups in the configuration tables complete the class.
 */
import { BaseData } from '#framework/base/BaseData';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { rankedBy } from '#framework/util/rankedBy';
import { pb } from '#protocol/pb';
import { RecordsById } from '../RecordsById';
import { RunePageData } from './RunePageData';
import { RunePropData } from './RunePropData';

type Info = pb.GoddessRunePropInfo;
type Runes = readonly RunePropData[];

const runeOrder = rankedBy<RunePropData>(
  rune => rune.getIsWear(),
  rune => rune.getQuailty(),
  rune => -rune.getPrimaryAttrType(),
);

/**
 * Overwrites the existing object instead of replacing it, so that whoever holds the rune sees the
 * new data. The selection is a local state that the message doesn't carry, so it is saved before
 * `dispose` and put back at the end.
 */
function refill(rune: RunePropData, info: Info): RunePropData {
  const isSelected = rune.getIsSelected();
  rune.dispose();
  rune.initWithRunePropInfo(info);
  rune.setIsSelected(isSelected);
  rune.isShared = true;
  return rune;
}

function listIn<K, V>(lists: Map<K, V[]>, key: K): V[] {
  const list = lists.get(key) ?? [];
  // Stores a new list right away, so that what the caller pushes ends up in the map.
  lists.set(key, list);
  return list;
}

/** Groups a table's rows by a key. Reads the table on first use. */
function groupRows<Row>(read: () => readonly Row[] | null | undefined, keyOf: (row: Row) => number): (key: number) => readonly Row[] {
  let index: Map<number, Row[]> | undefined;
  // The table is read on the first lookup and not when the function is made, so a `RuneData` can
  // be created before the tables are loaded.
  return key => {
    if (!index) {
      index = new Map();
      for (const row of read() ?? []) listIn(index, keyOf(row)).push(row);
    }
    return index.get(key) ?? [];
  };
}

/** The player's runes by id, type and quality, and the pages on which they are worn. */
export class RuneData extends BaseData {
  readonly records = new RecordsById<Info, RunePropData>({
    idOf: info => info.PID,
    // New runes take the same path as updated ones, so both end up with the same flags.
    make: info => refill(new RunePropData(), info),
    refill,
  });
  private runePower = 0;
  private readonly runePageMap = new Map<number, RunePageData>();
  /** The runes by type, sorted by `runeOrder`. */
  private readonly runeTypePropDatas = new Map<pb.RUNE_TYPE, RunePropData[]>();
  /** The runes by quality, in order of arrival. */
  private readonly runeQualityPropDatas = new Map<pb.PROP_QUALITY, RunePropData[]>();

  private readonly typeRows = groupRows(
    () => ConfigModule.getConfigAry('GoddessRuneType'),
    row => row.AttrType,
  );
  private readonly plateRows = groupRows(
    () => ConfigModule.getConfigAry('GoddessRunePlate'),
    row => row.PlateID,
  );
  private readonly pageRows = groupRows(
    () => ConfigModule.getConfigAry('GoddessRunePageAttr'),
    row => row.PageID,
  );
  private readonly rateRows = groupRows(
    () => ConfigModule.getConfigAry('GoddessRuneSynthesisWeight'),
    row => row.PropQuality,
  );

  init(): void {
    this.runePageMap.clear();
    // Empties the lists by type and quality too, which clearing the records alone would leave
    // behind.
    this.initRunePropDataMap([]);
    this.records.clear();
  }

  // --- runes

  /** Replaces all runes. */
  initRunePropDataMap(infos: readonly Info[]): void {
    // Entries with the id 0 are no owned runes and are skipped.
    this.records.replaceAll(infos.filter(({ PID }) => PID));
    this.runeTypePropDatas.clear();
    this.runeQualityPropDatas.clear();
    for (const rune of this.records.all.values()) for (const list of this.listsOf(rune)) list.push(rune);
    this.sortWithRuneTypeAry(this.runeTypePropDatas.keys());
  }

  /** Adds a rune, or updates the existing one. */
  addNewRunePropData(info: Info): RunePropData {
    // Has to come before `take`, which overwrites the type and quality by which the old lists are
    // found. A blue rune updated to purple would otherwise stay in the blue list as well.
    this.unlist(info.PID);
    const rune = this.records.take(info);
    // Appends without sorting, so a caller that needs the order by type must sort afterwards, as
    // `updateRuneWithReward` does.
    for (const list of this.listsOf(rune)) list.push(rune);
    return rune;
  }

  deleteRunePropData(pid: number): void {
    // `unlist` finds the rune through the records, so it must run before the record is deleted.
    this.unlist(pid);
    this.records.delete(pid);
  }

  /** Adds or updates the runes of rewards, starting with the last reward. */
  updateRuneWithRewardList(rewards: readonly pb.Reward[]): void {
    // If several rewards contain the same rune, the first reward is applied last and its state
    // remains.
    for (const reward of rewards.toReversed()) this.updateRuneWithReward(reward);
  }
  updateRuneWithReward({ RunePropInfos }: pb.Reward): void {
    const runes = RunePropInfos.filter(({ PID }) => PID > 0).map(info => this.addNewRunePropData(info));
    // Sorts once after all runes of the reward are in, and only the types they belong to.
    this.sortWithRuneTypeAry(runes.map(rune => this.getRuneTypeByPropData(rune)));
  }

  setLockState(pid: number, isLock: boolean): void {
    this.getRunePropData(pid)?.setIsLock(isLock);
    // The lock changes inside the record, past the methods of `records`, so the store has to be
    // touched explicitly.
    this.records.touch();
  }

  sortWithRuneTypeAry(types: Iterable<pb.RUNE_TYPE>): void {
    // The set removes repeated types, so three new runes of one type cause a single sort.
    for (const type of new Set(types)) this.sortDatas(type);
  }

  sortDatas(type: pb.RUNE_TYPE): void {
    this.runeTypePropDatas.get(type)?.sort(runeOrder);
  }

  private listsOf(rune: RunePropData): RunePropData[][] {
    // Creates missing lists on the way, so the result can be pushed to directly. Runes of an
    // unknown type go into the list of `RUNE_TYPE_INIT`.
    return [listIn(this.runeTypePropDatas, this.getRuneTypeByPropData(rune)), listIn(this.runeQualityPropDatas, rune.getQuailty())];
  }

  private unlist(pid: number): void {
    const rune = this.getRunePropData(pid);
    // An unknown id changes nothing. A stored rune must be in both of its lists, since `indexOf`
    // would otherwise give -1 and `splice` would remove the last entry.
    if (rune) for (const list of this.listsOf(rune)) list.splice(list.indexOf(rune), 1);
  }

  getRunePropDataMap(): ReadonlyMap<number, RunePropData> {
    return this.records.all;
  }
  getRunePropData(pid: number): RunePropData | undefined {
    return this.records.all.get(pid);
  }
  getRunePropDatasByType(type: pb.RUNE_TYPE): Runes | undefined {
    // A type of 0 gives undefined, without looking for a list.
    return type ? this.runeTypePropDatas.get(type) : undefined;
  }
  getRunePropDatasByQuality(quality: pb.PROP_QUALITY): Runes | undefined {
    return this.runeQualityPropDatas.get(quality);
  }

  /** The runes of a quality that can be used up. */
  getFreeRunes(quality: pb.PROP_QUALITY): RunePropData[] {
    // Always a new array, so callers may sort or cut it without touching the index.
    return this.getRunePropDatasByQuality(quality)?.filter(rune => rune.isFree) ?? [];
  }

  /** The ids of the runes that can be used up. */
  getRunesByQualitys(qualities: readonly pb.PROP_QUALITY[]): number[] {
    return qualities.flatMap(quality => this.getFreeRunes(quality)).map(rune => rune.getPID());
  }

  // --- pages

  initRunePageInfo(info: pb.GoddessRuneInfo | null | undefined): void {
    // Without a message, the pages and the power stay as they are.
    if (!info) return;
    this.setRunePower(info.RunePower);
    for (const pageInfo of info.GoddessRunePageInfos) {
      // A known page is updated in place, and pages that the message doesn't mention are kept.
      const page = this.getRunePageData(pageInfo.PageID) ?? new RunePageData(pageInfo.PageID, this.records.all);
      page.init(pageInfo);
      this.runePageMap.set(pageInfo.PageID, page);
    }
  }

  getRunePageData(pageId: number): RunePageData | undefined {
    return this.runePageMap.get(pageId);
  }
  getRunePower(): number {
    return this.runePower;
  }
  setRunePower(power: number): void {
    this.runePower = power;
  }

  resetRedPoints(): void {
    for (const page of this.runePageMap.values()) page.resetRedPoints();
  }

  // --- tables

  getRuneTypeByPropData(rune: RunePropData): pb.RUNE_TYPE {
    return this.typeRows(rune.getPrimaryAttrType()).at(0)?.RuneType ?? pb.RUNE_TYPE.RUNE_TYPE_INIT;
  }

  /** The bonuses of a full page, one row for each quality. */
  getRuneTotalAttrConfigs(pageId: number): readonly ConfigRow<'GoddessRunePageAttr'>[] {
    return this.pageRows(pageId);
  }
  getRunePlateConfigs(plateId: number): readonly ConfigRow<'GoddessRunePlate'>[] {
    return this.plateRows(plateId);
  }

  /** The bonus of a plate. Only a row with exactly this quality matches. */
  getRuneAdaptPlateAttrInfos(plateId: number, quality: pb.PROP_QUALITY, attrType: pb.ATTR_TYPE): readonly pb.AttrInfo[] | undefined {
    const rows = this.getRunePlateConfigs(plateId);
    // Nothing falls back to a lower quality: a purple plate finds no bonus if the table has only a
    // blue row for it.
    return rows.find(({ PlateItems }) => PlateItems?.RuneQuality === quality && PlateItems.AttrType.includes(attrType))?.AttrInfos;
  }

  /** The chance of success when runes of this quality are composed, such as "80%". */
  getRuneQualityWeightByQuality(quality: pb.PROP_QUALITY): string | undefined {
    // If a quality has several rows, the last one counts. A rate of 8050 becomes "80%", as
    // fractions are cut off, and a rate of 0 or a missing row gives undefined.
    const rate = this.rateRows(quality).at(-1)?.ShowRate;
    return rate ? `${Math.floor(rate / 100)}%` : undefined;
  }
}
