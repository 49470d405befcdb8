/*
 * Lets officers answer applications and lets the president also edit the guild's settings. The tab
 * group drives which of the two pages is visible through `showPage`. The applications live in
 * `GuildModule`: `ask` fetches them, and `showApplications` redraws from there after the fetch,
 * after each successful answer and when the page is opened.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { onePress } from '#ui/helpers/onePress';
import { whileLoading } from '#ui/helpers/whileLoading';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import type { GuildApplyData } from '../core/GuildApplyData';
import { GuildModule } from '../GuildModule';
import type { GuildSettingsForm } from './GuildSettingsForm';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildManageView: GuildManageView;
  }
}

/**
 * The values are tab positions, so they must follow the order of the tabs in `tabGroup`.
 */
const Page = { Settings: 0, Applications: 1 } as const;

/** The officers' view of the applications. For the president, also of the guild's settings. */
export class GuildManageView extends BaseUIComponent {
  titleLabel!: Part<Label>;
  tabGroup!: Part<TabGroup>;
  applyRedDot!: Part<RedDotItemView>;
  settingsPage!: Part<Node>;
  form!: Part<GuildSettingsForm>;
  confirmBtn!: Part<BaseButton>;
  applyPage!: Part<Node>;
  applyListView!: Part<CommonListView<GuildApplyData>>;
  applyCountText!: Part<Label>;
  emptyNode!: Part<Node>;

  override onLoad(): void {
    // Set at load time, before `onShow` selects a tab, so that the handler is in place for that
    // first selection.
    this.tabGroup.onChanged = page => this.showPage(page);
    this.confirmBtn.addClick(onePress(() => this.confirm()));
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_GUILD_APPLY, this.applyRedDot);
  }
  override onShow(): void {
    const guild = GuildModule.Instance;
    this.form.show(guild.Data.GuildInfo);
    this.tabGroup.SelectedIndex = guild.Data.isPresident() ? Page.Settings : Page.Applications;
    // Without the tabs, an officer who isn't president has no way from the applications to the
    // settings.
    this.tabGroup.node.active = guild.Data.isPresident();
    this.addEvent(EventEnum.GUILD_APPLY_CHANGED, this.showApplications);
  }
  override async ask(): Promise<void> {
    await GuildModule.Instance.getGuildApplyList();
    if (this.isValid) this.showApplications();
  }
  override onClose(): void {
    // Undoes the subscription made in `onShow`. Without it, showing the view again would add a
    // second one.
    this.offEvent();
  }

  private showPage(page: number): void {
    const isSettings = page === Page.Settings;
    this.titleLabel.string = isSettings ? languages.guild_manage_title : languages.guild_apply_title;
    this.settingsPage.active = isSettings;
    this.applyPage.active = !isSettings;
    // The settings page returns early, so the red dot for applications stays until the player
    // really opens their page.
    if (isSettings) return;
    this.showApplications();
    RedDotModule.Instance.cleanRedDot(RedDotEnum.RED_DOT_TYPE_GUILD_APPLY);
  }
  private showApplications(): void {
    const { Data, MaxApplyListCount } = GuildModule.Instance;
    const count = Data.GuildApplyList.length;
    this.applyListView.setDataSource(Data.GuildApplyList);
    // With 3 applications and a limit of 50, the text gets "3/50".
    this.applyCountText.string = Formatter.formatText(languages.guild_apply_storage, `${count}/${MaxApplyListCount}`);
    this.emptyNode.active = count === 0;
  }
  private async confirm(): Promise<void> {
    const isSaved = await whileLoading(() => GuildModule.Instance.editGuild(this.form.settings));
    // After a failed save the view stays open, and the player's changes are still in the form.
    if (isSaved && this.isValid) this.close();
  }
}
