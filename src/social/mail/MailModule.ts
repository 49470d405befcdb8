import { GameTime } from '#framework/clock/GameTime';
import { deviceNotes } from '#framework/storage/deviceNotes';
import { languages } from '#framework/text/languages';
import { BagModule } from '#items/bag/BagModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { BaseModule } from '#net/BaseModule';
import { FeedGameSubscribeUtils } from '#platform/feed/FeedGameSubscribeUtils';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { whenUnlocked } from '../whenUnlocked';
import { MailCategory, MailData, readKeyOf } from './MailData';

const { RED_DOT_TYPE_MORE_TAB, RED_DOT_TYPE_MAIL, RED_DOT_TYPE_IMPORTANT_MAIL, RED_DOT_TYPE_NORMAL_MAIL } = RedDotEnum;

const idsOf = (mails: readonly MailData[]): number[] => mails.map(mail => mail.getMailID());
/** Marks mails as claimed that are so in `source`. An open mail keeps its record, while each fetch makes new ones for the list. */
function copyClaims(source: readonly MailData[], mails: readonly MailData[]): void {
  const claimed = new Set(idsOf(source.filter(mail => mail.getIsClaimed())));
  for (const mail of mails) if (claimed.has(mail.getMailID())) mail.setIsClaimed();
}

/** The player's mails, as last fetched, and their red dots. */
export class MailModule extends BaseModule<MailModule>() {
  private mails: MailData[] = [];
  private isFetched = false;

  onLoginSuccess(): void {
    whenUnlocked(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_EMAIL, () => {
      const dots = RedDotModule.Instance;
      dots.registerWithChild(RED_DOT_TYPE_MORE_TAB, RED_DOT_TYPE_MAIL);
      dots.registerWithChild(RED_DOT_TYPE_MAIL, RED_DOT_TYPE_IMPORTANT_MAIL);
      dots.registerWithChild(RED_DOT_TYPE_MAIL, RED_DOT_TYPE_NORMAL_MAIL);
    });
  }

  getImportantMailList(): MailData[] {
    return this.mails.filter(mail => mail.getMailCategory() === MailCategory.Important);
  }
  getNormalMailList(): MailData[] {
    return this.mails.filter(mail => mail.getMailCategory() === MailCategory.Normal);
  }
  /** Fetches the mails from the server, for the two lists above. */
  async getMailList(): Promise<void> {
    const reply = await this.getMailListInfo();
    if (!this.isValidRsp(reply)) return tell(languages.common_net_error);
    this.mails = reply.MailRecordInfos.map(record => new MailData(record));
    this.isFetched = true;
    this.setMarkRead(this.mails.filter(mail => mail.getIsClaimed()));
  }
  override readAnew(): Promise<void> {
    return this.getMailList();
  }
  setMarkRead(mails: readonly MailData[]): void {
    for (const mail of mails) deviceNotes.set(mail.getStorageKeyOfHasRead(), '1');
    this.redDotCheck();
  }

  /** 1 if an important mail is unread or has unclaimed rewards, otherwise 0. */
  getImportantMailRedDot(): number {
    return Number(this.getImportantMailList().some(mail => mail.isPending));
  }
  /** 1 if another mail is unread or has unclaimed rewards, otherwise 0. */
  getNormalMailRedDot(): number {
    return Number(this.getNormalMailList().some(mail => mail.isPending));
  }
  redDotCheck(): void {
    // Until the mails have been fetched, the red dot set by the server stays.
    if (!this.isFetched) return;
    const important = this.getImportantMailRedDot();
    const normal = this.getNormalMailRedDot();
    const dots = RedDotModule.Instance;
    if (!important && !normal) dots.cleanRedDot(RED_DOT_TYPE_MAIL);
    dots.setRedDotCount(RED_DOT_TYPE_IMPORTANT_MAIL, important);
    dots.setRedDotCount(RED_DOT_TYPE_NORMAL_MAIL, normal);
  }

  /** Claims and shows the rewards of mails. Returns false after telling the player why that failed. */
  async claim(mails: readonly MailData[]): Promise<boolean> {
    if (!BagModule.Instance.isBagEnoughByPropDatas(mails.flatMap(mail => mail.getReward() ?? []))) return false;
    const reply = await this.claimMailReward(idsOf(mails));
    if (!reply?.Rewards.length) {
      if (reply) tell(languages.mail_gain_reward_fail);
      // If the reply was lost, the mails have been fetched again.
      copyClaims(this.mails, mails);
      return false;
    }
    const rewards = reply.Rewards;
    if (this.checkExpireTimeItems(rewards)) tell(languages.user_title_prop_has_out_of_time);
    RewardManager.Instance.onProcessRewards(rewards);
    for (const mail of mails) mail.setIsClaimed();
    copyClaims(mails, this.mails);
    this.setMarkRead(mails);
    return true;
  }
  /** Deletes mails. Tells the player whether it has worked. */
  async delete(mails: readonly MailData[]): Promise<boolean> {
    const reply = await this.delMailInfo(idsOf(mails));
    const isDone = this.isValidRsp(reply);
    if (reply) tell(isDone ? languages.mail_delete_success : languages.mail_delete_fail);
    return isDone;
  }
  checkExpireTimeItems(rewards: readonly pb.Reward[]): boolean {
    return rewards.some(({ PropInfos }) => PropInfos.some(({ Expiretime }) => Expiretime !== 0 && Expiretime < GameTime.getGameTime()));
  }

  getMailListInfo(): Promise<pb.GetMailInfoListRsp | null> {
    return this.sendReq(new pb.GetMailInfoListReq());
  }
  claimMailReward(MailIDs: number[]): Promise<pb.ClaimMailRewardRsp | null> {
    GameTime.delayCall(() => FeedGameSubscribeUtils.showSubscribeView(pb.FEED_GAME_SCENE.FEED_GAME_SCENE_MAIL_REWARD), 2);
    return this.sendReq(new pb.ClaimMailRewardReq({ MailIDs }));
  }
  async delMailInfo(MailIDs: number[]): Promise<pb.DeleteMailInfoRsp | null> {
    const reply = await this.sendReq(new pb.DeleteMailInfoReq({ MailIDs }));
    if (!this.isValidRsp(reply)) return reply;
    for (const id of MailIDs) deviceNotes.remove(readKeyOf(id));
    this.mails = this.mails.filter(mail => !MailIDs.includes(mail.getMailID()));
    return reply;
  }
}
