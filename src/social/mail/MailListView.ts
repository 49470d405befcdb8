/*
 * Shows the mails returned by the function given to setData and calls it again for each redraw,
 * since MailModule replaces its array on fetches and deletions. The buttons pick the suitable
 * mails and pass them to MailModule in one request. Events from an open mail also cause a redraw.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { MailData } from './MailData';
import { MailModule } from './MailModule';

/** The mails of one tab, with buttons that handle all of them at once. */
export class MailListView extends BaseComponent {
  mailListView!: Part<CommonListView<MailData>>;
  emptyView!: Part<Node>;
  deleteBtn!: Part<BaseButton>;
  claimtBtn!: Part<BaseButton>;
  /**
   * Until setData is called, a redraw shows the empty view.
   */
  private mails: () => MailData[] = () => [];

  override onLoad(): void {
    // Shared by both buttons, whose handlers work on the same mails.
    const guard = new PressGuard();
    this.deleteBtn.addClick(onePress(() => this.deleteHasReadMail(), guard));
    this.claimtBtn.addClick(onePress(() => this.collectAllRewards(), guard));
    this.addEvent(EventEnum.DELETE_MAIL, this.redraw);
    this.addEvent(EventEnum.CLAIM_MAIL_REWARD, this.redraw);
  }

  /** `mails` returns the tab's present mails on each call. */
  setData(mails: () => MailData[]): void {
    // Compares the functions, not the mails, and has to do so before the field is replaced. A
    // refetch of the same tab doesn't scroll, while another tab starts at the top.
    const isOther = mails !== this.mails;
    this.mails = mails;
    this.redraw();
    if (isOther) this.mailListView.scrollTo(0);
  }

  async deleteHasReadMail(): Promise<void> {
    // Read mails whose rewards haven't been claimed are kept.
    const done = this.mails().filter(mail => mail.canDelete() && !mail.canClaim());
    if (!done.length) tell(languages.mail_have_not_can_delete);
    else if (await MailModule.Instance.delete(done)) this.redraw();
  }
  async collectAllRewards(): Promise<void> {
    const waiting = this.mails().filter(mail => mail.canClaim());
    if (!waiting.length) return tell(languages.mail_have_not_can_claim);
    // Success is announced here, while failures are left to MailModule.claim.
    if (!(await MailModule.Instance.claim(waiting))) return;
    tell(languages.mail_gain_reward_success);
    this.redraw();
  }

  private redraw(): void {
    // A claim or deletion may end after the list is gone.
    if (!this.isValid) return;
    const mails = this.mails();
    this.mailListView.setDataSource(mails);
    this.emptyView.active = mails.length === 0;
  }
}
