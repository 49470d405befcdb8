/*
 * Shows the fights of one guild for a level picked from a drop-down list. Opening the view fetches
 * the guild's levels and selects the first, and each selection then fetches that level's fights.
 * The guild ID is kept in the view, since the later requests need it as well.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { ConsoleEx } from '#framework/log/ConsoleEx';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { DropDownList } from '#ui/widgets/dropDown/DropDownList';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { GuildBossDifficultInfoData } from '../data/GuildBossDifficultInfoData';
import type { BriefGuildBossReportInfoData } from '../data/reports';
import { GuildBossModule } from '../GuildBossModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildBossRankDamageView: GuildBossRankDamageView;
  }
}

/** The fights of one guild, level by level. */
export class GuildBossRankDamageView extends BaseUIComponent {
  listView!: Part<CommonListView<BriefGuildBossReportInfoData>>;
  killTipLabel!: Part<Label>;
  diffDropDown!: Part<DropDownList<GuildBossDifficultInfoData>>;
  private guildID = '';

  override onLoad(): void {
    this.diffDropDown.onSelectEvent.addCallBack(
      this,
      (_index: number, level?: GuildBossDifficultInfoData) => level && this.showFights(level),
    );
  }

  override onShow(guildID: string): void {
    this.guildID = guildID;
    // Without a guild ID there is nothing to ask for, so this is only logged.
    if (guildID) void this.showLevels();
    else ConsoleEx.colorfulLog('GuildBossRankDamageView', '传入公会ID为空!');
  }

  private async showLevels(): Promise<void> {
    const levels = await GuildBossModule.Instance.onGetGuildBossGuildRankDifficultListReq(this.guildID);
    if (!levels || !this.isValid) return;
    this.diffDropDown.loadData(levels);
    // Clearing the current index first makes the choice of entry 0 count as a new selection, even
    // if entry 0 was current before. That selection loads the first level's fights.
    this.diffDropDown.curSelectIndex = -1;
    this.diffDropDown.selectIndex = 0;
  }

  private async showFights(level: GuildBossDifficultInfoData): Promise<void> {
    const fights = await GuildBossModule.Instance.getGuildBossGuildRankReportInfo(this.guildID, level.DifficultyID, level.StageID);
    if (!this.isValid) return;
    // After a failure, title and list stay as they are, and the same level can be selected again.
    if (!fights) return void (this.diffDropDown.curSelectIndex = -1);
    this.listView.setDataSource(fights.getReportList());
    this.killTipLabel.string = fights.getKillLabel();
    // The title changes together with the list, so it names the level whose fights are shown.
    this.diffDropDown.setTitle(level.content);
  }
}
