/*
 * Joins the three tabs of the guild hall and keeps their shared head up to date. `onLoad` wires
 * the tabs, buttons and red dots once, while `onShow` registers the events, fills the widgets and
 * picks the first tab. `fill` copies the guild module's current data into the summary, the member
 * list and the manage button, and runs again after a member change, an upgrade or a return to the
 * members' tab. A tapped member row travels as an event to the bubble with the officer's actions.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { onePress } from '#ui/helpers/onePress';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import type { GuildMemberInfo } from '../core/GuildMemberInfo';
import { GuildModule } from '../GuildModule';
import type { GuildLevelView } from '../levels/GuildLevelView';
import type { GuildMemberActions } from './GuildMemberActions';
import type { GuildSummary } from './GuildSummary';
import { leaveGuild } from './leaveGuild';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildHallView: GuildHallView;
  }
}

/**
 * These numbers index both `titles` and `pages`, so the tabs, the titles and the page nodes must
 * keep the same order.
 */
const Page = { Members: 0, History: 1, Level: 2 } as const;
const titles = ['guild_hall', 'guild_history_title', 'guild_level_tab'];

/** The hall of the player's guild: its members, its history and its level. */
export class GuildHallView extends BaseUIComponent {
  titleLabel!: Part<Label>;
  tabGroup!: Part<TabGroup>;
  /** The pages, in the order of the tabs. */
  pages!: Part<readonly Node[]>;
  summary!: Part<GuildSummary>;
  memberListView!: Part<CommonListView<GuildMemberInfo>>;
  memberActions!: Part<GuildMemberActions>;
  levelView!: Part<GuildLevelView>;
  manageBtn!: Part<BaseButton>;
  quitBtn!: Part<BaseButton>;
  applyRedDot!: Part<RedDotItemView>;
  upgradeRedDot!: Part<RedDotItemView>;

  override onLoad(): void {
    // The only place from which `showPage` is run, so it has to be set before `onShow` selects a
    // tab.
    this.tabGroup.onChanged = page => this.showPage(page);
    this.levelView.onUpgradedCB = () => this.fill();
    this.manageBtn.addClick(() => GameViewCtrl.Instance.showGuildManageView());
    this.quitBtn.addClick(onePress(leaveGuild));
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_GUILD_APPLY, this.applyRedDot);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_GUILD_UPGRADE, this.upgradeRedDot);
  }
  override onShow(): void {
    this.addEvent(EventEnum.GUILD_MEMBER_SELECTED, row => this.memberActions.open(row));
    this.addEvent(EventEnum.GUILD_MEMBER_INFO_CHANGED, this.fill);
    this.fill();
    // A pending red dot for the upgrade opens the hall on the level page; with a count of 0 it
    // opens on the members.
    const mayDonate = RedDotModule.Instance.getRedDotCount(RedDotEnum.RED_DOT_TYPE_GUILD_UPGRADE) > 0;
    this.tabGroup.SelectedIndex = mayDonate ? Page.Level : Page.Members;
  }
  override onClose(): void {
    this.offEvent();
  }

  private fill(): void {
    const { Data } = GuildModule.Instance;
    // Without guild data the widgets keep what they last showed. This can matter when an event
    // arrives while the player has no guild.
    if (!Data.GuildInfo) return;
    this.summary.show(Data.GuildInfo);
    this.memberListView.setDataSource(Data.GuildInfo.Members);
    // Checked at every fill, so the button follows a change of the player's own title.
    this.manageBtn.node.active = Data.hasManagePermission();
  }
  private showPage(shown: number): void {
    this.titleLabel.string = languages[titles[shown]];
    // The history page does without the guild's head; the other two pages share it.
    this.summary.node.active = shown !== Page.History;
    for (const [i, page] of this.pages.entries()) page.active = i === shown;
    // A donation on the levels' page changes the player's own row.
    if (shown === Page.Members) this.fill();
  }
}
