import { BaseData } from '#framework/base/BaseData';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';
import { teamLevel } from '../gear/order';
import { POSITIONS } from '../gear/positions';
import { RefineGridData } from './RefineGridData';

/** The state of a grid. It can be refined in `LowLevel` and, with lucky stones if the player likes, in `UseLuckyStone`. */
export const RefineStatus = { Init: 0, Lock: 1, LowLevel: 2, UseLuckyStone: 3, CoolDown: 4, MaxLevel: 5 } as const;
export type RefineStatus = (typeof RefineStatus)[keyof typeof RefineStatus];

/** One of the grid's two bonuses before and after refining, in percent. */
export interface Addition {
  index: number;
  name: string;
  oldVal: number;
  newVal: number;
}
type Additions = Pick<RefineGridData, 'MainEquipmentAddition' | 'FirstEntryAddition'>;

export const additions = (from: Additions, to: Additions): Addition[] => [
  { index: 0, name: languages.refine_equipment_addition, oldVal: from.MainEquipmentAddition, newVal: to.MainEquipmentAddition },
  { index: 1, name: languages.refine_first_entry_addition, oldVal: from.FirstEntryAddition, newVal: to.FirstEntryAddition },
];

/** The refine grid of a position. Refining raises the grid's level, whatever piece is worn there. */
export class RefineItemData {
  /** The grid's number, from 1. */
  readonly index: number;
  readonly CurRefineData = new RefineGridData();
  readonly NextRefineData = new RefineGridData();
  /** The lucky stone's id, and the number of stones that raises the chance by 1 %. */
  LuckyUploadRateCost: readonly pb.Cost[] = [];
  /** The stones that the player has chosen for the next attempt. */
  CostLuckyStone: pb.Cost | null = null;
  /** True while an attempt's result is being shown. That needs the grid's old values, so updates are ignored. */
  isAttempted = false;

  constructor(index: number) {
    this.index = index;
  }

  get Status(): RefineStatus {
    const { CurRefineData: current, NextRefineData: next } = this;
    const isAllowed = teamLevel() >= next.TeamLevel;
    if (current.RefineLevel === 0 && isAllowed) return RefineStatus.LowLevel;
    if (this.isAtTop) return RefineStatus.MaxLevel;
    if (!isAllowed || next.TeamLevel <= 0) return RefineStatus.Lock;
    if (next.OverloadInfo.OverloadTime > 0) return RefineStatus.CoolDown;
    return next.IsOpenLuckyRefine ? RefineStatus.UseLuckyStone : RefineStatus.LowLevel;
  }
  get isRefinable(): boolean {
    return this.Status === RefineStatus.LowLevel || this.Status === RefineStatus.UseLuckyStone;
  }
  get AttrList(): Addition[] {
    return additions(this.CurRefineData, this.isAtTop ? this.CurRefineData : this.NextRefineData);
  }
  private get isAtTop(): boolean {
    const { RefineLevel, MaxLevel } = this.CurRefineData;
    return RefineLevel > 0 && RefineLevel === MaxLevel;
  }

  parse(entry: Pick<pb.RefineInfo, 'CurRefineInfo' | 'NextRefineInfo'> | null): void {
    this.CurRefineData.parse(entry?.CurRefineInfo);
    this.NextRefineData.parse(entry?.NextRefineInfo);
  }
  /** Updates the grid while the forge is open. Chosen stones are kept, and so are the rates that include them. */
  reparse(entry: pb.RefineInfo): void {
    if (this.isAttempted) return;
    const { RefineLevel, RefineRateInfos } = this.NextRefineData;
    this.parse(entry);
    if (this.NextRefineData.RefineLevel !== RefineLevel) this.CostLuckyStone = null;
    else if (this.CostLuckyStone) this.NextRefineData.parseRefineRateInfos(RefineRateInfos);
  }
  parseLuckyRefineRate({ LuckyUploadRateCost, RefineRateInfo }: pb.GetLuckyRefineGridRateInfoRsp): void {
    this.LuckyUploadRateCost = LuckyUploadRateCost;
    this.NextRefineData.parseRefineRateInfos(RefineRateInfo);
  }
}

export class RefineData extends BaseData {
  /** The positions with a grid, from weapon to boots. */
  readonly equipmentList = POSITIONS.slice(0, 6);
  refineItemList: readonly RefineItemData[] = [];
  readonly refineItemMap = new Map<pb.EQUIPMENT_POS, RefineItemData>();
  /** The position of the selected grid. */
  curPos = POSITIONS[0];

  get current(): RefineItemData | undefined {
    return this.refineItemMap.get(this.curPos);
  }

  parse({ RefineInfos }: pb.GetRefineInfoRsp): void {
    this.refineItemList = this.equipmentList.flatMap((position, i) => {
      const entry = RefineInfos.find(({ CurRefineInfo }) => CurRefineInfo?.Pos === position);
      if (!entry) return [];
      const grid = new RefineItemData(i + 1);
      grid.parse(entry);
      this.refineItemMap.set(position, grid);
      return grid;
    });
    this.curPos = this.ready.at(0)?.CurRefineData.Pos ?? this.curPos;
  }
  /** Updates all grids. Keeps the selected one. */
  reparse({ RefineInfos }: pb.GetRefineInfoRsp): void {
    for (const entry of RefineInfos) if (entry.CurRefineInfo) this.refineItemMap.get(entry.CurRefineInfo.Pos)?.reparse(entry);
  }
  getReddotCount(): number {
    return this.ready.length;
  }
  private get ready(): RefineItemData[] {
    return this.refineItemList.filter(grid => grid.isRefinable && !grid.NextRefineData.getNeedPropItem());
  }
}
