/*
 * Switches between the personal and the guild board of the season and shows the season's timer.
 * The tab handler makes one board visible and hides the other, and a board fetches its own data
 * when it becomes visible.
 */
import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { showSeasonTime } from '#modes/boss/seasonTime';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { GuildBossModule } from '../GuildBossModule';
import type { GuildBossGuildRankView, GuildBossSelfRankView } from './boards';
import { RANK_PICTURES } from './rankRows';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildBossRankMainView: GuildBossRankMainView;
  }
}

const PERSONAL = 0;
const seasonTexts = ['guild_boss_season_open_time', 'guild_boss_season_settle_time', 'guild_boss_season_public_time'];

/** The season's boards: of the players, and of the guilds. */
export class GuildBossRankMainView extends BaseUIComponent {
  tabs!: Part<TabGroup>;
  titleImage!: Part<Sprite>;
  topBg!: Part<Sprite>;
  cdTimerView!: Part<CDTimerView>;
  selfView!: Part<GuildBossSelfRankView>;
  guildView!: Part<GuildBossGuildRankView>;

  override onLoad(): void {
    // Has to be set before onShow selects the first tab, because that selection is what brings up
    // a board.
    this.tabs.onChanged = tab => this.select(tab === PERSONAL);
  }

  override onShow(): void {
    liftTopBar(this);
    this.tabs.SelectedIndex = PERSONAL;
    // The texts are language keys, which showSeasonTime receives in this order.
    showSeasonTime(this.cdTimerView, GuildBossModule.Instance.Data.season, undefined, seasonTexts);
  }

  /**
   * Setting `visible` to true also sends a request, so each call fetches the board it shows. The
   * title and background pictures follow the same choice.
   */
  private select(isPersonal: boolean): void {
    this.selfView.visible = isPersonal;
    this.guildView.visible = !isPersonal;
    void this.setSpriteFrame(this.titleImage, RANK_PICTURES + (isPersonal ? 'tittle01' : 'tittle02'));
    void this.setSpriteFrame(this.topBg, RANK_PICTURES + (isPersonal ? 'bg_self' : 'bg_server'));
  }
}
