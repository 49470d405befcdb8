/*
 * Shows one player's details and list of fights, opened from a row of the personal board.
 * Everything comes from a single request by role ID, and the view is filled only once the reply is
 * there.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import type { BriefGuildBossReportInfoData } from '../data/reports';
import { GuildBossModule } from '../GuildBossModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildBossMyselfDetailView: GuildBossMyselfDetailView;
  }
}

/** The fights of one player from the board. */
export class GuildBossMyselfDetailView extends BaseUIComponent {
  myselfBox!: Part<Node>;
  headIcon!: Part<CommonHeadIcon>;
  userNameLabel!: Part<Label>;
  serverNameLabel!: Part<Label>;
  guildNameLabel!: Part<Label>;
  powerLabel!: Part<Label>;
  listView!: Part<CommonListView<BriefGuildBossReportInfoData>>;

  override async onShow(roleID: string): Promise<void> {
    const fights = await GuildBossModule.Instance.getGuildBossSelfRankReportInfo(roleID);
    // The view may have been closed during the request. A failed request leaves it unfilled.
    if (!fights || !this.isValid) return;
    const { user, Power } = fights;
    this.listView.setDataSource(fights.getReportList());
    // The player's box is switched on only now, together with its data.
    this.myselfBox.active = true;
    this.headIcon.showWithUserData(user);
    this.userNameLabel.string = user.Name;
    this.serverNameLabel.string = user.ServerName;
    // A player without a guild gets an empty label.
    this.guildNameLabel.string = user.ClanName ?? '';
    this.powerLabel.string = String(Power);
  }
}
