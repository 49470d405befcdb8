/*
 * Lists the daily progress of the guild's members. `ask` requests the data from the guild module,
 * but the list is filled only by the event handler that `onShow` registers; what the request
 * returns isn't read here. Each event replaces the list's whole data source.
 */
import type { Part } from '#engine/parts';
import { EventEnum } from '#framework/lists/EventEnum';
import type { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { GuildModule } from '../GuildModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildHallMemberView: GuildHallMemberView;
  }
}

/** What each member has done today. */
export class GuildHallMemberView extends BaseUIComponent {
  listView!: Part<CommonListView<pb.GuildMemberProgress>>;

  override onShow(): void {
    this.addEvent(EventEnum.GUILD_MEMBER_LIST_INFO, ({ MemberInfo }) => this.listView.setDataSource(MemberInfo));
  }
  override ask(): unknown {
    return GuildModule.Instance.getGuildHallMemberList();
  }
}
