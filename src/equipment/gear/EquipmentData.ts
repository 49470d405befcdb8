import { BaseData } from '#framework/base/BaseData';
import { rankedBy } from '#framework/util/rankedBy';
import { isSpare } from '#items/contracts';
import { pb } from '#protocol/pb';
import { RecordsById } from '../RecordsById';
import { EquipPropData } from './EquipPropData';
import { heldOrder, teamLevel } from './order';
import { GODDESS, POSITIONS, propTypeAt } from './positions';

type Info = pb.EquipmentPropInfo;
type Pieces = readonly EquipPropData[];

/** Filters for several levels at once. Heroes' pieces have levels up to 10, the goddess's have higher ones. */
export const LevelFilter = { ALL: -1, HEROES: 0, GODDESS: 15 } as const;
const TOP_HERO_LEVEL = 10;

const serverOrder = rankedBy<Info>(
  info => info.IsWear,
  info => !info.IsIdentify,
  info => info.RequiredLevel <= teamLevel(),
  info => info.PropQuality,
);

function heldRecord(info: Info): EquipPropData {
  const piece = new EquipPropData();
  piece.initWithEquipmentPropInfo(info);
  piece.isShared = true;
  return piece;
}

/** The player's pieces by id, and in a sorted list for each position. */
export class EquipmentData extends BaseData {
  readonly records = new RecordsById<Info, EquipPropData>({
    idOf: info => info.PID,
    make: heldRecord,
    refill: (piece, info) => piece.initWithEquipmentPropInfo(info),
  });
  private readonly equipTypePropDataMap = new Map<pb.PROP_TYPE, EquipPropData[]>();
  private initedEquips = false;

  init(): void {
    this.initedEquips = false;
    this.records.clear();
    this.equipTypePropDataMap.clear();
  }
  getInitedEquips(): boolean {
    return this.initedEquips;
  }
  /** Sets whether the pieces are up to date. If not, the next request for a list fetches all of them. */
  setInitedEquips(isLoaded: boolean): void {
    this.initedEquips = isLoaded;
  }

  // --- updates from the server

  /** Replaces all pieces, and removes their marks for being better. */
  initEquipmentPropDataMap(infos: readonly Info[]): void {
    this.initedEquips = true;
    this.records.replaceAll(infos.toSorted(serverOrder));
    this.equipTypePropDataMap.clear();
    for (const piece of this.records.all.values()) {
      piece.setIsLevelUp(false);
      this.listOf(piece).push(piece);
    }
    for (const list of this.equipTypePropDataMap.values()) list.sort(heldOrder);
  }
  /** Adds a piece, or updates the existing one. */
  addNewEquipPropData(info: Info): EquipPropData {
    const isNew = !this.records.all.has(info.PID);
    const piece = this.records.take(info);
    if (isNew) this.listOf(piece).push(piece);
    return piece;
  }
  /** Adds or updates the pieces of rewards, starting with the last reward. */
  updateEquipWithRewardList(rewards: readonly pb.Reward[]): Pieces {
    return rewards.toReversed().flatMap(reward => this.updateEquipWithReward(reward));
  }
  updateEquipWithReward({ EquipmentPropInfos }: pb.Reward): Pieces {
    return this.takeSorted(EquipmentPropInfos.filter(({ PID }) => PID > 0));
  }
  /** Updates the pieces that the player has, and returns them. Ignores others. */
  updateEquipmentPropDatas(infos: readonly Info[]): Pieces {
    return this.takeSorted(infos.filter(({ PID }) => this.records.all.has(PID)));
  }
  updateEquipmentPropData(info: Info | null | undefined): EquipPropData | undefined {
    return this.updateEquipmentPropDatas(info ? [info] : []).at(0);
  }
  deleteEquipPropData(pid: number): void {
    const piece = this.getEquipPropData(pid);
    this.records.delete(pid);
    if (piece) this.listOf(piece).splice(this.listOf(piece).indexOf(piece), 1);
  }
  setLockState(pid: number, isLock: boolean): void {
    this.getEquipPropData(pid)?.setIsLock(isLock);
    this.records.touch();
  }

  private takeSorted(infos: readonly Info[]): Pieces {
    const pieces = infos.map(info => this.addNewEquipPropData(info));
    for (const list of new Set(pieces.map(piece => this.listOf(piece)))) list.sort(heldOrder);
    return pieces;
  }
  private listOf(piece: EquipPropData): EquipPropData[] {
    const list = this.equipTypePropDataMap.get(piece.getPropType()) ?? [];
    this.equipTypePropDataMap.set(piece.getPropType(), list);
    return list;
  }

  // --- queries

  getEquipPropData(pid: number): EquipPropData | undefined {
    return this.records.all.get(pid);
  }
  getEquipPropDataMap(): ReadonlyMap<number, EquipPropData> {
    return this.records.all;
  }
  getEquipTypePropDataMap(): ReadonlyMap<pb.PROP_TYPE, Pieces> {
    return this.equipTypePropDataMap;
  }
  getEquipDatasByPropType(type: pb.PROP_TYPE): Pieces | undefined {
    return this.equipTypePropDataMap.get(type);
  }
  getEquipDatasByPropPos(position: pb.EQUIPMENT_POS): Pieces | undefined {
    return POSITIONS.includes(position) ? this.getEquipDatasByPropType(propTypeAt(position)) : undefined;
  }

  getHeroEquipWearedData(heroID: number): Map<pb.EQUIPMENT_POS, EquipPropData> {
    const worn = [...this.records.all.values()].filter(piece => piece.getIsWear() && piece.getHeroID() === heroID);
    return new Map(worn.map(piece => [piece.getPosition(), piece]));
  }
  getGoddessEquipWearedData(): Map<pb.EQUIPMENT_POS, EquipPropData> {
    return this.getHeroEquipWearedData(GODDESS);
  }
  getHeroEquipWearedDataByPos(heroID: number, position: pb.EQUIPMENT_POS): EquipPropData | undefined {
    return this.getHeroEquipWearedData(heroID).get(position);
  }

  // --- filters for dismantling

  /** The identified pieces of these qualities that are neither worn nor locked. */
  getEquipPropDatasByQualitys(qualities: readonly pb.PROP_QUALITY[]): Pieces {
    return [...this.records.all.values()].filter(piece => isSpare(piece) && qualities.includes(piece.getQuailty()));
  }
  /** The ids of the pieces that `getEquipPropDatasByQualitys` returns. */
  getEquipsByQualitys(qualities: readonly pb.PROP_QUALITY[]): number[] {
    return this.convertToIDS(this.getEquipPropDatasByQualitys(qualities));
  }
  /** The pieces that match a level or a `LevelFilter`. */
  getEquipPropDatasByLevel(pieces: Pieces, level: number): Pieces {
    if (level === LevelFilter.ALL) return pieces;
    if (level === LevelFilter.HEROES) return pieces.filter(piece => piece.getEquipmentLevel() <= TOP_HERO_LEVEL);
    if (level === LevelFilter.GODDESS) return pieces.filter(piece => piece.getEquipmentLevel() > TOP_HERO_LEVEL);
    return pieces.filter(piece => piece.getEquipmentLevel() === level);
  }
  /** The pieces for a position. `EQUIPMENT_POS_BASIC_6` stands for all positions. */
  getEquipPropDatasByEquipmentPos(pieces: Pieces, position: pb.EQUIPMENT_POS): Pieces {
    return position === pb.EQUIPMENT_POS.EQUIPMENT_POS_BASIC_6 ? pieces : pieces.filter(piece => piece.getPosition() === position);
  }
  convertToIDS(pieces: Pieces): number[] {
    return pieces.map(piece => piece.getPID());
  }
}
