import { AttributeData } from '#battle/units/attributes/AttributeData';
import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { StorageKey } from '#framework/lists/StorageKey';
import { services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { Formatter } from '#framework/text/Formatter';
import { Utils } from '#framework/util/Utils';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { teamLevel } from '../gear/order';
import { RuneConst } from './RuneConst';
import type { RunePropData } from './RunePropData';

type Runes = ReadonlyMap<number, RunePropData>;
const { PROP_QUALITY_INIT } = pb.PROP_QUALITY;

export const latticeDot = (latticeIndex: number): number => RedDotEnum.RED_DOT_TYPE_GODDESS_RUNE_LATTICE_1 + latticeIndex - 1;
const stampKey = (dot: number): string => Formatter.formatText(StorageKey.RUNE_LATTICE_DAY_WEAR_TIP, dot);

/** Prevents a lattice's red dot from being lit again today. */
export function stampLatticeDot(dot: number): void {
  StorageManager.Instance.setNumberWithUID(stampKey(dot), GameTime.getGameTimeMS());
}

export const lowestOf = (qualities: readonly pb.PROP_QUALITY[]): pb.PROP_QUALITY => qualities.toSorted((a, b) => a - b)[0];

/** A slot for one rune. Keeps only the rune's id, so that it can't refer to a record that has been removed. */
export class RuneLatticeData {
  private readonly row: ConfigRow<'GoddessRuneLattice'>;
  private readonly runes: Runes;
  private pid = 0;

  constructor(row: ConfigRow<'GoddessRuneLattice'>, runes: Runes) {
    this.row = row;
    this.runes = runes;
  }

  get isOpen(): boolean {
    return this.row.LatticeUnlockTeamLevel <= teamLevel();
  }
  setPropData(pid = 0): void {
    this.pid = pid;
  }
  getRunePropData(): RunePropData | null {
    return this.runes.get(this.pid) ?? null;
  }
  /** Creates the entry of a request that puts a rune into this lattice or takes it out. */
  entryFor(rune: RunePropData, IsPickUp: boolean): pb.GoddessPickUpRuneInfo {
    return new pb.GoddessPickUpRuneInfo({ PageID: this.row.PageID, LatticeIndex: this.row.LatticeIndex, PID: rune.getPID(), IsPickUp });
  }
  getPageId(): number {
    return this.row.PageID;
  }
  getLatticeIndex(): number {
    return this.row.LatticeIndex;
  }
  getLatticeUnlockTeamLevel(): number {
    return this.row.LatticeUnlockTeamLevel;
  }
  getRuneType(): pb.RUNE_TYPE {
    return this.row.RuneType;
  }
  getPlateId(): number {
    return this.row.PlateID;
  }
}

/** A page of nine lattices, three on each plate. */
export class RunePageData {
  private readonly pageId: number;
  private readonly runeLatticeDatas: readonly RuneLatticeData[];
  private runeActivedQuality: pb.PROP_QUALITY = PROP_QUALITY_INIT;
  private totalActiveAttrData: AttributeData | null = null;
  private isFullLattice = false;
  /** The red dots that this page has lit. */
  private hadSetRuneRedCounts: number[] = [];

  constructor(pageId: number, runes: Runes) {
    this.pageId = pageId;
    const rows = ConfigModule.getConfigAry('GoddessRuneLattice') ?? [];
    this.runeLatticeDatas = rows.filter(row => row.PageID === pageId).map(row => new RuneLatticeData(row, runes));
  }

  init({ TotalAttrInfos, LatticeInfos }: pb.GoddessRunePageInfo): void {
    this.hadSetRuneRedCounts = [];
    this.totalActiveAttrData = TotalAttrInfos.length ? new AttributeData() : null;
    this.totalActiveAttrData?.init(TotalAttrInfos);

    const qualities: pb.PROP_QUALITY[] = [];
    for (const lattice of this.runeLatticeDatas) {
      const rune = LatticeInfos.find(info => info.LatticeIndex === lattice.getLatticeIndex())?.GoddessRunePropInfo;
      lattice.setPropData(rune?.PID);
      if (rune) qualities.push(rune.PropQuality);
      else if (lattice.isOpen) this.checkRedPoint(lattice.getLatticeIndex());
    }
    this.isFullLattice = qualities.length === RuneConst.RUNE_TOTAL_PLATE_LATTICE_COUNT;
    this.runeActivedQuality = this.isFullLattice ? lowestOf(qualities) : PROP_QUALITY_INIT;
  }

  getPageId(): number {
    return this.pageId;
  }
  getRuneLatticeDatas(): readonly RuneLatticeData[] {
    return this.runeLatticeDatas;
  }
  /** The lowest quality of the page's runes. Only a full page has one. */
  getRuneActivedQuality(): pb.PROP_QUALITY {
    return this.runeActivedQuality;
  }
  getTotalActiveAttrData(): AttributeData | null {
    return this.totalActiveAttrData;
  }
  /** Whether every lattice has a rune. */
  getIsFullLattice(): boolean {
    return this.isFullLattice;
  }
  /** Whether any lattice has a rune. */
  getHadPickUpedRune(): boolean {
    return this.getCurrentPickUpCount() > 0;
  }
  /** Number of lattices that have a rune. */
  getCurrentPickUpCount(): number {
    return this.runeLatticeDatas.filter(lattice => lattice.getRunePropData()).length;
  }
  isRunePageTotalLatticeUnlocked(): boolean {
    return this.runeLatticeDatas.every(lattice => lattice.isOpen);
  }

  /** The lattices of a plate; undefined if there aren't three of them. */
  getLatticeDatasWithPlateId(plateId: number): RuneLatticeData[] | undefined {
    const lattices = this.runeLatticeDatas.filter(lattice => lattice.getPlateId() === plateId).slice(0, RuneConst.RUNE_PLATE_LATTICE_COUNT);
    return plateId && lattices.length === RuneConst.RUNE_PLATE_LATTICE_COUNT ? lattices : undefined;
  }

  getRuneLatticeDataWitIndex(index: number): RuneLatticeData | undefined {
    return this.runeLatticeDatas.find(lattice => lattice.getLatticeIndex() === index);
  }

  /** Lights the red dot of an empty lattice, unless the player has seen it today. */
  checkRedPoint(latticeIndex: number): void {
    if (!latticeIndex || !services.FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_GODDESS_RUNE)) return;
    const dot = latticeDot(latticeIndex);
    const isDue = Utils.isTodayPassedByKey(stampKey(dot));
    RedDotModule.Instance.light(dot, isDue);
    if (isDue) this.hadSetRuneRedCounts.push(dot);
  }

  /** Marks the page's red dots as seen. They go out with the page's next update. */
  resetRedPoints(): void {
    for (const dot of this.hadSetRuneRedCounts.splice(0)) stampLatticeDot(dot);
  }
}
