/*
 * Holds the boards for guilds and for players, which share one way of loading and showing. A
 * subclass fetches its ranking and turns it into entries plus the player's own entry, and says
 * what the podium shows for an entry. The base class fills the list, own row and podium from that.
 */
import type { ActivityRankItemData } from '#activities/core/ranks/ActivityRankItemData';
import type { ActivityRankShowItemView } from '#activities/ranks/ActivityRankPage';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { pb } from '#protocol/pb';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { GuildRankItemInfoData } from '../data/GuildBossRankRspInfo';
import { GuildBossModule } from '../GuildBossModule';
import type { GuildBossRankRow } from './rankRows';

/** A board with a podium, a list and the player's own row. It is fetched whenever it becomes visible, and stays as it was if that fails. */
export abstract class GuildBossBoard<Entry> extends BaseComponent {
  rankListView!: Part<CommonListView<Entry>>;
  selfRankItemView!: Part<GuildBossRankRow<Entry>>;
  rankShowItems!: Part<readonly ActivityRankShowItemView[]>;
  notArriveNode!: Part<Node>;

  protected abstract fetch(): Promise<{ entries: readonly Entry[]; own: Entry | null } | undefined>;
  protected abstract onPodium(entry: Entry): [heroID: number, name: string];

  /**
   * Hiding a board sends nothing; showing it always fetches again, without waiting for the reply.
   */
  set visible(isVisible: boolean) {
    this.node.active = isVisible;
    if (isVisible) void this.ask();
  }

  override async ask(): Promise<void> {
    const board = await this.fetch();
    // Nothing has been changed up to here, so a failed request leaves the earlier content in
    // place.
    if (!board || !this.isValid) return;
    const { entries, own } = board;
    this.rankListView.setDataSource(entries);
    this.selfRankItemView.node.active = true;
    // `own` may be null, and the row then shows the player as unranked. The flag marks it as the
    // row below the board.
    this.selfRankItemView.setData(own, true);
    // With two entries and three places, only the first two places are set.
    for (const [i, place] of this.rankShowItems.entries()) if (entries[i]) place.setData(...this.onPodium(entries[i]));
    this.notArriveNode.active = !entries.length;
  }
}

export class GuildBossGuildRankView extends GuildBossBoard<GuildRankItemInfoData> {
  protected async fetch() {
    const board = await GuildBossModule.Instance.onGetGuildRankListReq(pb.USER_RANK_TYPE.USER_RANK_TYPE_GUILD_BOSS_GUILD);
    // An undefined reply is passed on as it is, which the base class takes as a failure.
    return board && { entries: board.getRankList(), own: board.SelfRank };
  }
  protected onPodium({ GuildName }: GuildRankItemInfoData): [number, string] {
    // Only the name comes from a guild's entry, so the hero ID is given as 0.
    return [0, GuildName];
  }
}

export class GuildBossSelfRankView extends GuildBossBoard<ActivityRankItemData> {
  protected async fetch() {
    const board = await GuildBossModule.Instance.onGetGuildSelfRankListReq();
    return board && { entries: board.rankDataList, own: board.selfRankData };
  }
  protected onPodium(entry: ActivityRankItemData): [number, string] {
    return [entry.heroUnitID, entry.getUserName()];
  }
}
