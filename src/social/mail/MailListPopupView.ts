/*
 * Fetches the mails and hands the chosen tab's list to MailListView. It fetches again while open
 * if the mail red dot reports something new.
 */
import type { Part } from '#engine/parts';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import type { MailListView } from './MailListView';
import { MailModule } from './MailModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    MailView: MailListPopupView;
  }
}

/**
 * The position is the tab's index: 0 is normal, 1 is important. These are functions because each
 * fetch replaces the mails, and they stay the same objects so that MailListView.setData can tell a
 * refetch from a change of tab.
 */
const pages = [() => MailModule.Instance.getNormalMailList(), () => MailModule.Instance.getImportantMailList()];

/** The mailbox. */
export class MailListPopupView extends BaseUIComponent {
  tabGroup!: Part<TabGroup>;
  mailList!: Part<MailListView>;
  normalMailRedDot!: Part<RedDotItemView>;
  importantMailRedDot!: Part<RedDotItemView>;

  override onLoad(): void {
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_NORMAL_MAIL, this.normalMailRedDot);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_IMPORTANT_MAIL, this.importantMailRedDot);
    // Fetches the mails again when a new one arrives.
    RedDotModule.Instance.setRedDotUpdateCallback(RedDotEnum.RED_DOT_TYPE_MAIL, count => {
      if (count > 0 && this.isRunning) void this.ask();
    });
    this.tabGroup.SelectedIndex = 0;
  }
  override onShow(): void {
    liftTopBar(this, { hideMenu: true, keepButtons: true });
  }
  override async ask(): Promise<void> {
    // On failure this tells the player and keeps the earlier mails, which are then drawn below.
    await MailModule.Instance.getMailList();
    if (!this.isValid) return;
    const showPage = (index: number): void => this.mailList.setData(pages[index]);
    this.tabGroup.onChanged = showPage;
    // Draws the current tab now, without waiting for a change.
    showPage(this.tabGroup.SelectedIndex);
  }
  override onClose(): void {
    MailModule.Instance.redDotCheck();
  }
}
