import { BaseData, BaseDataProperty } from '#framework/base/BaseData';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { pb } from '#protocol/pb';
import type { Tagged } from './tags';

const { ILLUSTRATED_STATUS: Status } = pb;

export type ItemRow = ConfigRow<'HeroIllustrated'>;

/** One entry of the handbook. */
export class IllustratedItemData extends BaseData implements Tagged {
  readonly IllustratedType: pb.ILLUSTRATED_TYPE;
  readonly IllustratedTag: pb.ILLUSTRATED_TAG;
  readonly IllustratedGroupID: number;
  readonly IllustratedItemID: number;
  /** Attributes that the player gains by activating the entry. */
  readonly ActiveAttrInfos: readonly pb.AttrInfo[];
  /** Additional attributes while the entry is stored. */
  readonly StoreAttrInfos: readonly pb.AttrInfo[];
  /** The id of the item, monster or kind of equipment that the entry shows. */
  readonly ActiveUnitID: number;
  /** The number of items that are needed to store the entry. */
  readonly StoreValue: number;
  IllustratedStatus: pb.ILLUSTRATED_STATUS = Status.ILLUSTRATED_STATUS_INVALID;

  constructor(row: ItemRow) {
    super();
    this.IllustratedType = row.IllustratedType;
    this.IllustratedTag = row.IllustratedTag;
    this.IllustratedGroupID = row.IllustratedGroupID;
    this.IllustratedItemID = row.IllustratedItemID;
    this.ActiveAttrInfos = row.ActiveAttrInfos;
    this.StoreAttrInfos = row.StoreAttrInfos;
    this.ActiveUnitID = row.ActiveUnitID;
    this.StoreValue = row.StoreValue;
  }

  get isCollected(): boolean {
    return this.IllustratedStatus !== Status.ILLUSTRATED_STATUS_INVALID;
  }
  get isNew(): boolean {
    return this.IllustratedStatus === Status.ILLUSTRATED_STATUS_NEW;
  }
  get isActive(): boolean {
    return this.isCollected && !this.isNew;
  }
  get isStored(): boolean {
    return this.IllustratedStatus === Status.ILLUSTRATED_STATUS_STORED;
  }
}

/** The name, pictures and count of an entry. Missing fields are unknown to the source. */
export interface Looks {
  PropName?: string;
  PropCount?: number;
  PropID?: number;
  ResPath?: string | null;
  /** The sign over the picture, for runes and blessings. */
  TopResPath?: string | null;
}

/** An entry with its name, pictures and count. These may arrive after the page is shown. */
export class IllustratedClipData extends IllustratedItemData {
  readonly PropName = new BaseDataProperty('');
  readonly PropCount = new BaseDataProperty(0);
  readonly ResPath = new BaseDataProperty('');
  readonly TopResPath = new BaseDataProperty('');
  PropID = 0;

  /** Copies the given fields, and keeps the others. */
  takeLooks(looks: Looks | undefined): void {
    this.PropID = looks?.PropID ?? this.PropID;
    for (const field of ['PropName', 'ResPath', 'TopResPath'] as const) this[field].Value = looks?.[field] ?? this[field].Value;
    this.PropCount.Value = looks?.PropCount ?? this.PropCount.Value;
  }
  get canStore(): boolean {
    return this.isActive && !this.isStored && this.PropCount.Value >= this.StoreValue;
  }
  checkIsRedDot(): boolean {
    return this.isNew;
  }
}
