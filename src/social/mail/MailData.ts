import { BaseData } from '#framework/base/BaseData';
import { StorageKey } from '#framework/lists/StorageKey';
import { deviceNotes } from '#framework/storage/deviceNotes';
import { languages } from '#framework/text/languages';
import { ellipsisText, formatTime, relativeTime } from '#framework/text/utilityTexts';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import { PlayerModule } from '#player/PlayerModule';
import type { pb } from '#protocol/pb';

export const MailCategory = { Normal: 1, Important: 2 } as const;

export const readKeyOf = (mailID: number): string => `${StorageKey.HAS_READ_WITH_MAIL_ID}${mailID}_${PlayerModule.Instance.Data.RoleID}`;

/** A mail. The server stores whether its rewards have been claimed; only this device stores whether it has been read. */
export class MailData extends BaseData {
  private readonly record: pb.MailRecordInfo;
  private readonly expiry: string;
  private rewards: BasePropData[] | null = null;

  constructor(record: pb.MailRecordInfo) {
    super();
    this.record = record;
    this.expiry = `${relativeTime(record.EndTime * 1000)}${languages.mail_guo}期`;
  }

  getMailID(): number {
    return this.record.MailID;
  }
  getMailCategory(): number {
    return this.record.MailCategory;
  }
  getTitle(longest: number): string {
    return ellipsisText(this.record.Title, longest);
  }
  /** The message as rich text. */
  getMessage(): string {
    return `<b><color=#4F5E68>${languages.mail_message_content_prefix}:\n${' '.repeat(8)}${this.record.Message}</color></b>`;
  }
  getSender(): string {
    return this.record.Sender;
  }
  getContentPublisher(): string {
    return languages.mail_publisher_label + this.getSender();
  }
  getSendTimeFormat(): string {
    return formatTime(this.record.StartTime * 1000);
  }
  getEndTimeFormat(): string {
    return this.expiry;
  }

  /** Loads the rewards. For equipment and runes, this fetches a preview from the server. */
  async initPropDatas(): Promise<void> {
    this.rewards = await RewardManager.Instance.getPropDatasByLootsWithSendMsg(this.record.Loots);
  }
  /** The rewards; null until `initPropDatas` has finished. */
  getReward(): BasePropData[] | null {
    return this.rewards;
  }
  /** True if the mail has rewards, claimed or not. */
  getMailHasRewardState(): boolean {
    return this.record.Loots.length > 0;
  }
  getIsClaimed(): boolean {
    return this.record.IsClaimed;
  }
  setIsClaimed(): void {
    this.record.IsClaimed = true;
  }

  getStorageKeyOfHasRead(): string {
    return readKeyOf(this.getMailID());
  }
  getReadState(): boolean {
    return deviceNotes.get(this.getStorageKeyOfHasRead()) === '1';
  }

  canClaim(): boolean {
    return this.getMailHasRewardState() && !this.getIsClaimed();
  }
  canDelete(): boolean {
    return this.getIsClaimed() || this.getReadState();
  }
  get isPending(): boolean {
    return !this.getReadState() || this.canClaim();
  }
}
