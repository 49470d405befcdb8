import type { Point } from '#engine/node';
import type { ConfigRow } from '#framework/config/ConfigModule';
import type { pb } from '#protocol/pb';
import type { BasePropData } from './records/BasePropData';
import type { ConsumePropData } from './records/ConsumePropData';

/**
 * What widget, tips and bag need of the kinds of items that later rooms bring. Such a room enters its record class with
 * `PropPoolMgr.Instance.enter` and, for things that are one of a kind, their keeper with `enterKeeper`.
 */

/** A thing that is one of a kind, known by its `getPID`. */
export interface PieceRecord extends BasePropData {
  getIsWear(): boolean;
  getIsLock(): boolean;
}
export interface EquipRecord extends PieceRecord {
  initWithEquipmentPropInfo(info: pb.EquipmentPropInfo): void;
  /** 0 for the goddess's equipment. */
  getHeroID(): number;
  getIsIdentify(): boolean;
  getRequiredLevel(): number;
  getEquipmentLevel(): number;
}
export interface RuneRecord extends PieceRecord {
  initWithRunePropInfo(info: pb.GoddessRunePropInfo): void;
  getPrimaryAttrType(): number;
  getRuneType(): pb.RUNE_TYPE;
  getRuneTypePath(): string | null | undefined;
  getRuneIconPath(): string | null | undefined;
  getRuneDefaultPath(): string | null | undefined;
  getRuneIconPosition(): Readonly<Point> | null | undefined;
}
export interface DaemonRecord extends ConsumePropData {
  readonly Desc: string;
  readonly AttrInfos: readonly Pick<pb.AttrInfo, 'AttrType' | 'Value'>[];
  /** The daemon that this one becomes with its next star; 0 at the top. */
  readonly UpgradeStarID: number;
  init(row: ConfigRow<'DaemonConfig'>, count: number, expiry: number): void;
}

// The factory makes these classes for these types, and no others.
export const isEquipRecord = (record: BasePropData): record is EquipRecord => record.isEquipment();
export const isRuneRecord = (record: BasePropData): record is RuneRecord => record.isRune();
export const isDaemonRecord = (record: BasePropData): record is DaemonRecord => record.isDaemon();

/** Holds the player's pieces of one kind, for rewards and for their page of the bag. */
export interface Keeper<R extends PieceRecord> {
  /** The pieces by `getPID`. Always the same map. */
  readonly records: ReadonlyMap<number, R>;
  /** Takes the pieces of its kind that the rewards bring. */
  takeRewards(rewards: readonly pb.Reward[]): void;
  /** The pieces of which no answer has told. Each is given only once. */
  takeUntold(): readonly R[];
  /** Whether `takeUntold` has given this piece. */
  wasFound(pid: number): boolean;
  /** Takes a reply that holds all the pieces that the player has. */
  takePage(reply: pb.GetBagPagePropInfoRsp): void;
  /** Opens the pop-up that dismantles many at once. */
  showDismantle(isGoddessTab: boolean): void;
  identifyAll?(): unknown;
}
interface Keepers {
  equipment?: Keeper<EquipRecord>;
  runes?: Keeper<RuneRecord>;
}

const entered: Keepers = {};
export const keepers: Readonly<Keepers> = entered;

/** Makes a keeper known. The file of its module calls this when it loads. */
export function enterKeeper<K extends keyof Keepers>(kind: K, keeper: NonNullable<Keepers[K]>): void {
  entered[kind] = keeper;
}
