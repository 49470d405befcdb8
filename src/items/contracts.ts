import type { Point } from '#engine/node';
import type { ConfigRow } from '#framework/config/ConfigModule';
import type { pb } from '#protocol/pb';
import type { BasePropData } from './records/BasePropData';
import type { ConsumePropData } from './records/ConsumePropData';

// Interfaces for kinds of items that later rooms implement: equipment, runes and daemons. Such a room registers its record class by
// `PropPoolMgr.Instance.register`, and its inventory, if the items are unique, by `registerPieceInventory`.

/** A unique item, such as a piece of equipment. `getPID` is its id. */
export interface PieceRecord extends BasePropData {
  getIsWear(): boolean;
  getIsLock(): boolean;
}
export interface EquipRecord extends PieceRecord {
  initWithEquipmentPropInfo(info: pb.EquipmentPropInfo): void;
  /** The hero's id, or 0 for the goddess's equipment. */
  getHeroID(): number;
  getIsIdentify(): boolean;
  getRequiredLevel(): number;
  getEquipmentLevel(): number;
}
export interface RuneRecord extends PieceRecord {
  initWithRunePropInfo(info: pb.GoddessRunePropInfo): void;
  getPrimaryAttrType(): number;
  getRuneType(): pb.RUNE_TYPE;
  /** The path of the stone's picture. */
  getRuneTypePath(): string | null | undefined;
  /** The path of the sign on the stone. */
  getRuneIconPath(): string | null | undefined;
  /** The path of the picture for costs and previews, which name only the rune's type. */
  getRuneDefaultPath(): string | null | undefined;
  /** The place of the sign on the stone. */
  getRuneIconPosition(): Readonly<Point> | null | undefined;
}
export interface DaemonRecord extends ConsumePropData {
  readonly Desc: string;
  readonly AttrInfos: readonly Pick<pb.AttrInfo, 'AttrType' | 'Value'>[];
  /** The id of the daemon with one more star; 0 if this one has the most. */
  readonly UpgradeStarID: number;
  init(row: ConfigRow<'DaemonConfig'>, count: number, expiry: number): void;
}

// These casts are safe: the factory creates no other classes for these types.
export const isEquipRecord = (record: BasePropData): record is EquipRecord => record.isEquipment();
export const isRuneRecord = (record: BasePropData): record is RuneRecord => record.isRune();
export const isDaemonRecord = (record: BasePropData): record is DaemonRecord => record.isDaemon();

/** Whether a piece of equipment can be used up: identified, not worn and not locked. */
export const isSpare = (piece: EquipRecord): boolean => piece.getIsIdentify() && !piece.getIsWear() && !piece.getIsLock();

/** Holds the player's unique items of one kind. */
export interface PieceInventory<R extends PieceRecord> {
  /** The pieces by `getPID`. The map itself is never replaced. */
  readonly records: ReadonlyMap<number, R>;
  /** Adds this kind's pieces from the rewards. */
  takeRewards(rewards: readonly pb.Reward[]): void;
  /** Returns pieces that the server lists though no reply has announced them, so that they can be shown. Returns each piece only once. */
  takeUnannounced(): readonly R[];
  /** Whether `takeUnannounced` has returned this piece. Its own reply may still come. */
  wasFound(pid: number): boolean;
  /** Takes a reply with all pieces that the player has. */
  takePage(reply: pb.GetBagPagePropInfoRsp): void;
  /** Opens the pop-up for dismantling several pieces at once. */
  showDismantle(isGoddessTab: boolean): void;
  identifyAll?(): unknown;
}
interface PieceInventories {
  equipment?: PieceInventory<EquipRecord>;
  runes?: PieceInventory<RuneRecord>;
}

const registered: PieceInventories = {};
export const pieceInventories: Readonly<PieceInventories> = registered;

/** Registers an inventory. Its module's file calls this when it loads. */
export function registerPieceInventory<K extends keyof PieceInventories>(kind: K, inventory: NonNullable<PieceInventories[K]>): void {
  registered[kind] = inventory;
}
