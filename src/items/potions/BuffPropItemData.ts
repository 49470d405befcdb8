import { languages } from '#framework/text/languages';
import { changeBuffToAttrs } from '#framework/util/attributes';
import type { pb } from '#protocol/pb';
import { PropPathManager } from '../props/PropPathManager';

/** An active buff. Times are Unix seconds of the game's clock. */
export class BuffPropItemData {
  private buffID = 0;
  private buffTypeID = 0;
  private startTime = 0;
  private endTime = 0;
  /** The id of the potion. */
  private sourceID = 0;
  /** The kinds of maps on which the buff works; empty for all. */
  private mapTypes: readonly pb.MAP_TYPE[] = [];
  private buffAttrs: readonly pb.AttrInfo[] | undefined;
  /** The total amount that the buff may give; 0 for no limit. */
  private upLimit = 0;
  /** The amount that the buff has given so far. */
  private upCount = 0;

  init(info: pb.BuffInfo): this {
    this.buffID = info.BuffID;
    this.buffTypeID = info.BuffTypeID;
    this.startTime = info.StartTime;
    this.endTime = info.EndTime;
    this.sourceID = info.SourceID;
    this.mapTypes = info.MapTypes;
    this.upLimit = info.UpLimit;
    this.upCount = info.UpCount;
    return this;
  }

  getBuffID(): number {
    return this.buffID;
  }
  getBuffTypeID(): number {
    return this.buffTypeID;
  }
  getStartTime(): number {
    return this.startTime;
  }
  getEndTime(): number {
    return this.endTime;
  }
  getSourceID(): number {
    return this.sourceID;
  }
  /** Cached, since every gain of experience reads them. */
  getBuffAttrs(): readonly pb.AttrInfo[] {
    return (this.buffAttrs ??= changeBuffToAttrs([this.buffID]) ?? []);
  }
  getDesc(): string {
    return languages[`buff_prop_type_${this.buffTypeID}`];
  }
  getIconPath(): string | null {
    return PropPathManager.Instance.getPropPathById(this.sourceID);
  }

  /** Adds an amount to what the buff has given. Returns the part that its limit allows. */
  setUpCountDetla(amount: number): number {
    const granted = this.upLimit > 0 ? Math.min(amount, this.upLimit - this.upCount) : amount;
    this.upCount += granted;
    return granted;
  }
  /** Whether the buff has given all that its limit allows. */
  isLimit(): boolean {
    return this.upLimit > 0 && this.upCount >= this.upLimit;
  }
  /** Whether the buff works on this kind of map. */
  isAdapterMapType(type: pb.MAP_TYPE): boolean {
    return !this.mapTypes.length || this.mapTypes.includes(type);
  }
  /** Whether the buff is active at this time. */
  isMatchTime(time: number): boolean {
    return this.startTime < time && time < this.endTime;
  }
}
