/*
 * Extends the general user record with the player's ban and payment state, each held in an object
 * that stays null until the login data or a setter supplies it, while the queries fall back to
 * "not banned" and "payment open".
 */
import type { pb } from '#protocol/pb';
import { PlayerBanData } from './PlayerBanData';
import { UserData } from './UserData';
import { UserPaymentData } from './UserPaymentData';

/** The logged-in player's record, created at login. */
export class PlayerData extends UserData {
  userPaymentData: UserPaymentData | null = null;
  private ban: PlayerBanData | null = null;

  constructor({ BriefUserInfo, BanAccountInfo, UserPaymentInfo }: pb.RichUserInfo) {
    // The field initializers run right after `super`, so the ban and payment data must be filled
    // in below it or they would be reset to null.
    super(BriefUserInfo);
    if (BanAccountInfo) this.setBanData(BanAccountInfo.BanAccType, BanAccountInfo.BanLoginTime);
    if (UserPaymentInfo) {
      this.userPaymentData = new UserPaymentData();
      this.userPaymentData.initData(UserPaymentInfo);
    }
  }

  getBanData(): PlayerBanData | null {
    return this.ban;
  }
  /**
   * Reuses the existing object, so whoever holds it sees the new ban. Leaving out `popEndTime`
   * resets it to 0, and reminders then last until `endTime`.
   */
  setBanData(type: pb.BAN_ACC_REASON_TYPE, endTime: number, popEndTime?: number): void {
    this.ban ??= new PlayerBanData();
    this.ban.init(type, endTime);
    this.ban.setPopEndTime(popEndTime);
  }
  isBanShutup(): boolean {
    return this.ban?.isBanShutup() ?? false;
  }
  isBanStandalone(): boolean {
    return this.ban?.isBanStandalone() ?? false;
  }
  /** When the ban ends, in Unix seconds. Without a ban it returns a time one minute ago. */
  getBanEndTime(): number {
    return this.ban?.getBanEndTime() ?? Math.floor(Date.now() / 1000) - 60;
  }

  getIsPayClose(): boolean {
    return this.userPaymentData?.getIsPayClose() ?? false;
  }
  setIsPayClose(closed: boolean): void {
    this.userPaymentData ??= new UserPaymentData();
    this.userPaymentData.setIsPayClose(closed);
  }
}
