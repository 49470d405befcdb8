/*
 * Fills the view with one mail and runs its two buttons. onShow writes the texts at once and adds
 * the rewards after they have loaded. showRewards then picks the button to show, and claim runs it
 * again. Claiming and deleting go through MailModule, and on success an event makes the mail list
 * redraw.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { addLinks } from '#ui/widgets/addLinks';
import type { MailData } from './MailData';
import { MailModule } from './MailModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    MailContentView: MailContentView;
  }
}
/**
 * Types the arguments of these events, so that a mismatch shows up at compile time.
 */
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.CLAIM_MAIL_REWARD]: [mailID: number];
    [EventEnum.DELETE_MAIL]: [mailID: number];
    [EventEnum.SHOW_MAIL_LIST_VIEW]: [mail: MailData];
  }
}

/** Shows a mail. The player can delete it after claiming its rewards. */
export class MailContentView extends BaseUIComponent {
  title!: Part<Label>;
  message!: Part<RichText>;
  publisher!: Part<Label>;
  sendTime!: Part<Label>;
  rewardContainer!: Part<Node>;
  rewardListContent!: Part<RewardStrip>;
  claimBtn!: Part<BaseButton>;
  delBtn!: Part<BaseButton>;
  private mail!: MailData;

  override onLoad(): void {
    this.claimBtn.addClick(onePress(() => this.claim()));
    this.delBtn.addClick(onePress(() => this.delete()));
  }
  override async onShow(mail: MailData): Promise<void> {
    this.mail = mail;
    this.title.string = mail.getTitle(8);
    this.message.string = addLinks(mail.getMessage());
    this.publisher.string = mail.getContentPublisher();
    this.sendTime.string = mail.getSendTimeFormat();
    this.rewardContainer.active = mail.getMailHasRewardState();
    // Has to finish first: until then getReward is null, and MailModule.claim would check the bag
    // against no items.
    await mail.initPropDatas();
    this.showRewards();
  }
  override onClose(): void {
    EventManager.Instance.emit(EventEnum.SHOW_MAIL_LIST_VIEW, this.mail);
  }

  private showRewards(): void {
    // The view may have been closed during a wait for the server.
    if (!this.isValid) return;
    const { mail } = this;
    this.rewardListContent.show(mail.getReward(), { showCompleteGreenMask: mail.getIsClaimed() });
    // Exactly one of the two buttons is active. A mail without rewards can't be claimed, so it
    // gets the delete button.
    this.claimBtn.node.active = mail.canClaim();
    this.delBtn.node.active = !mail.canClaim();
  }
  private async claim(): Promise<void> {
    const isClaimed = await MailModule.Instance.claim([this.mail]);
    // Runs after a failure too, since the module may have learned that the mail is already
    // claimed.
    this.showRewards();
    if (!isClaimed) return;
    EventManager.Instance.emit(EventEnum.CLAIM_MAIL_REWARD, this.mail.getMailID());
  }
  private async delete(): Promise<void> {
    if (!(await MailModule.Instance.delete([this.mail]))) return;
    // Sent even if this view is gone, because the list still has to drop the mail.
    EventManager.Instance.emit(EventEnum.DELETE_MAIL, this.mail.getMailID());
    if (this.isValid) this.close();
  }
}
