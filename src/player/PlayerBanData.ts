import { BaseData } from '#framework/base/BaseData';
import { GameTime } from '#framework/clock/GameTime';
import { pb } from '#protocol/pb';

const Ban = pb.BAN_ACC_REASON_TYPE;

/** The player's ban: its type and when it ends (Unix seconds by the game's clock). */
export class PlayerBanData extends BaseData {
  private type: pb.BAN_ACC_REASON_TYPE = Ban.BAN_ACC_REASON_TYPE_INIT;
  private endTime = 0;
  /** 0 if no time of its own was set; see `getPopEndTime`. */
  private popEndTime = 0;

  init(type: pb.BAN_ACC_REASON_TYPE, endTime: number): void {
    this.type = type;
    this.endTime = endTime;
  }
  dispose(): void {
    this.init(Ban.BAN_ACC_REASON_TYPE_INIT, 0);
    this.popEndTime = 0;
  }

  getBanType(): pb.BAN_ACC_REASON_TYPE {
    return this.type;
  }
  getBanEndTime(): number {
    return this.endTime;
  }
  /** When reminders of the ban stop (Unix seconds): at the ban's end, unless another time was set. */
  getPopEndTime(): number {
    return this.popEndTime > 0 ? this.popEndTime : this.endTime;
  }
  setPopEndTime(endTime = 0): void {
    this.popEndTime = endTime;
  }
  /** True if the ban has ended. */
  isOverTime(): boolean {
    return GameTime.getGameTime() >= this.endTime;
  }

  isBanAccount(): boolean {
    return this.holds(Ban.BAN_ACC_REASON_TYPE_BANNED);
  }
  isBanRole(): boolean {
    return this.holds(Ban.BAN_ACC_REASON_TYPE_BANNED_ROLE);
  }
  /** True while the player can't write in the chat. */
  isBanShutup(): boolean {
    return this.holds(Ban.BAN_ACC_REASON_TYPE_BANNED_PROHIBITION);
  }
  /** True for a ban without an end. */
  isBanStandalone(): boolean {
    return this.type === Ban.BAN_ACC_REASON_TYPE_BANNED_STANDALONE;
  }

  private holds(type: pb.BAN_ACC_REASON_TYPE): boolean {
    return this.type === type && !this.isOverTime();
  }
}
