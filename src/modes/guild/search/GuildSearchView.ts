/*
 * Shows a list of guilds that comes either from the server's paged proposals or from a search by
 * name or id. Both sources replace the same `guilds` array, and `showGuilds` draws it through the
 * filter toggle, so whatever changes the array must call that method afterwards. Paging goes on
 * from the bookmarks of the last reply and is limited by a cooldown kept in `GuildModule`. Replies
 * are dropped if the view has gone by the time they arrive.
 */
import type { Part } from '#engine/parts';
import type { EditBox } from '#engine/widgets/editBox';
import { type Toggle, ToggleEvent } from '#engine/widgets/toggle';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { whileLoading } from '#ui/helpers/whileLoading';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { GuildFindType } from '../core/GuildConst';
import type { GuildInfo } from '../core/GuildInfo';
import { GuildModule } from '../GuildModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildSearchView: GuildSearchView;
  }
}

/**
 * Zero or less means that a refresh is allowed: with the next refresh at 1000, the result is 10 at
 * time 990 and 0 at time 1000.
 */
const coolDownLeft = (): number => GuildModule.Instance.NextRefreshGuildListTime - GameTime.getGameTime();

/** Where a player without a guild finds one. */
export class GuildSearchView extends BaseUIComponent {
  nameEditBox!: Part<EditBox>;
  searchByIDToggle!: Part<Toggle>;
  /** Shows only guilds that the player can join. */
  filterToggle!: Part<Toggle>;
  searchBtn!: Part<BaseButton>;
  refreshBtn!: Part<BaseButton>;
  createBtn!: Part<BaseButton>;
  cdTimerView!: Part<CDTimerView>;
  guildListView!: Part<CommonListView<GuildInfo>>;
  private guilds: readonly GuildInfo[] = [];
  /**
   * The place reached in the server's proposals. Each request sends both numbers and each page
   * that arrives replaces them; a search leaves them alone.
   */
  private bookmarks: [active: number, newGuild: number] = [0, 0];
  private lastSearch: { type: GuildFindType; text: string } | undefined;

  override onLoad(): void {
    // Search and refresh share one guard, since both await a reply and then overwrite `guilds`.
    const guard = new PressGuard();
    this.searchBtn.addClick(onePress(() => this.search(), guard));
    this.refreshBtn.addClick(onePress(() => this.nextPage(), guard));
    this.createBtn.addClick(() => GameViewCtrl.Instance.showGuildCreateView());
    this.searchByIDToggle.node.on(ToggleEvent, this.showSearchType, this);
    this.filterToggle.node.on(ToggleEvent, this.showGuilds, this);
    this.addEvent(EventEnum.GUILD_LIST_DATA_CHANGED, this.onApplyStatusChanged);
    this.addEvent(EventEnum.GUILD_JOIN, this.onJoined);
  }
  override onShow(): void {
    this.showSearchType();
  }
  /** Loads the first page of guilds. Later calls keep the page that is shown. */
  override async ask(): Promise<void> {
    // The first page neither checks nor starts the cooldown. It only displays one that is still
    // running from an earlier refresh.
    if (!this.guilds.length && (await this.loadPage())) this.showCoolDown();
  }

  /** Called when the player has joined a guild, founded one, or had an application accepted. */
  private onJoined(): void {
    this.close();
    void GuildModule.Instance.enterGuildMap();
  }
  private onApplyStatusChanged(guildID: string, status: pb.GUILD_APPLY_STATUS): void {
    const guild = this.guilds.find(({ GuildID }) => GuildID === guildID);
    if (guild) guild.ApplyStatus = status;
    this.showGuilds();
  }
  private showGuilds(): void {
    // The filter works on the guilds already loaded, so flipping the toggle sends no request.
    // Search results pass through it too, which can leave the list empty although a guild was
    // found.
    this.guildListView.setDataSource(this.guilds.filter(guild => !this.filterToggle.isOn || guild.canJoin()));
  }

  // --- the server's proposals

  private async loadPage(): Promise<boolean> {
    const [guilds, active, newGuild, reply] = await GuildModule.Instance.getGuildList(this.filterToggle.isOn, ...this.bookmarks);
    if (!reply) tell(languages.common_net_error);
    // Without guilds the old page and its bookmarks stay, so the next attempt asks for the same
    // page again.
    if (!guilds || !this.isValid) return false;
    this.guilds = guilds;
    this.bookmarks = [active, newGuild];
    this.showGuilds();
    return true;
  }
  private async nextPage(): Promise<void> {
    if (coolDownLeft() > 0) return tell(languages.guild_refresh_later);
    if (!(await whileLoading(() => this.loadPage()))) return;
    // Set only after a page has arrived, so a failed refresh costs no waiting time.
    GuildModule.Instance.NextRefreshGuildListTime = GameTime.getGameTime() + GuildModule.Instance.RefreshCDTime;
    this.showCoolDown();
  }
  private showCoolDown(): void {
    const clear = (): void => this.cdTimerView.stopTime(true);
    // Stops a timer from an earlier call first; if no time is left, nothing is started in its
    // place.
    clear();
    if (coolDownLeft() > 0)
      this.cdTimerView.init(GuildModule.Instance.NextRefreshGuildListTime, TimeFormatType.SS, languages.guild_refresh_cd, undefined, clear);
  }

  // --- by name or id

  private get searchType(): GuildFindType {
    return this.searchByIDToggle.isOn ? GuildFindType.ID : GuildFindType.Name;
  }
  private showSearchType(): void {
    this.nameEditBox.placeholder = this.searchType === GuildFindType.ID ? languages.guild_input_id : languages.guild_input_name;
  }
  private async search(): Promise<void> {
    const module = GuildModule.Instance;
    const type = this.searchType;
    const text = this.nameEditBox.string;
    // Pressing search again with the same text and type sends nothing. Switching the toggle makes
    // the same text a new search.
    if (this.lastSearch?.type === type && this.lastSearch.text === text) return;
    if (!text) return tell(languages.guild_input_empty_tips);
    if (type === GuildFindType.Name && !module.isGuildNameValid(text)) return tell(languages.guild_input_name_tips);
    if (type === GuildFindType.ID && !module.isGuildIDValid(text)) return tell(languages.guild_input_id_tips);
    const found = await whileLoading(() => module.findGuild(type, text));
    if (!found || !this.isValid) return;
    this.guilds = found;
    // Remembered only once a result is in, so a failed search can be repeated unchanged.
    this.lastSearch = { type, text };
    this.showGuilds();
  }
}
