/*
 * Draws the rows of the guild and personal boards, in the list as well as for the player's own row
 * below it. Each subclass first reduces its entry to a ranked one or null, then lets the base
 * class set rank, medal and background, and fills in its own labels. A click on the detail button
 * opens the view that belongs to the kept entry.
 */
import { type ActivityRankItemData, medalPath } from '#activities/core/ranks/ActivityRankItemData';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { services } from '#framework/services';
import { Utils } from '#framework/util/Utils';
import { GuildModule } from '#modes/guild/GuildModule';
import { PlayerModule } from '#player/PlayerModule';
import { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import type { GuildRankItemInfoData } from '../data/GuildBossRankRspInfo';

export const RANK_PICTURES = 'System/Guild/Textures/Boss/Rank/';

/** A row of either board. The player's own row below the board uses it too, and may have no rank. */
export abstract class GuildBossRankRow<Entry> extends BaseComponent {
  floorSp!: Part<Sprite>;
  rankSp!: Part<Sprite>;
  rankLabel!: Part<Label>;
  normalRank!: Part<Node>;
  rankNotArriveText!: Part<Node>;
  guildNameLabel!: Part<Label>;
  detailBtn!: Part<BaseButton>;
  /**
   * Null while the row shows no ranked entry, which also turns off the detail click.
   */
  protected entry: Entry | null = null;

  abstract setData(entry: Entry | null, isOwnRow?: boolean): void;
  protected abstract showDetail(entry: Entry): unknown;

  override onLoad(): void {
    // Reads the entry at the time of the click, because a row can be given another entry later.
    this.detailBtn.addClick(() => this.entry && this.showDetail(this.entry));
  }

  /**
   * Called with rows of the list, so `isOwnRow` stays at its default of false.
   */
  onBindItem(_index: number, entry: Entry): void {
    this.setData(entry);
  }

  /**
   * `isOwnRow` means the row below the board, `isOwn` an entry in the list that belongs to the
   * player or the player's guild. A rank of 0 or less hides the rank and the detail button and
   * shows the "not ranked" node instead.
   */
  protected showRank(rank: number, isOwnRow: boolean, isOwn: boolean): void {
    const medal = medalPath(rank);
    this.normalRank.active = this.detailBtn.node.active = rank > 0;
    this.rankNotArriveText.active = rank <= 0;
    this.rankSp.node.active = !!medal;
    // A medal takes the place of the number. Rank 12, if it has no medal, is written as "12".
    this.rankLabel.string = medal ? '' : String(rank);
    if (medal) void this.setSpriteFrame(this.rankSp, medal);
    // Only list rows get a medal background. Both boards look it up under the guild board's type.
    const medalBg = medal && !isOwnRow && services.RankModule.getRankItemBgPath(pb.USER_RANK_TYPE.USER_RANK_TYPE_GUILD_BOSS_GUILD, rank);
    // Without a medal background, the row below the board and the player's own entry in the list
    // get charts_02, and other rows charts_01.
    void this.setSpriteFrame(this.floorSp, medalBg || RANK_PICTURES + (isOwnRow || isOwn ? 'charts_02' : 'charts_01'));
  }
}

export class GuildBossGuildRankItemView extends GuildBossRankRow<GuildRankItemInfoData> {
  rankValueLabel!: Part<Label>;
  scoreLabel!: Part<Label>;

  setData(entry: GuildRankItemInfoData | null, isOwnRow = false): void {
    // An entry with rank 0 is treated like no entry, so the labels below fall back in both cases.
    const ranked = (this.entry = entry && entry.Rank > 0 ? entry : null);
    this.showRank(ranked?.Rank ?? 0, isOwnRow, !!ranked?.IsSelfGuild);
    // An unranked row shows the name of the player's own guild, or nothing without one.
    this.guildNameLabel.string = ranked?.GuildName ?? GuildModule.Instance.Data.GuildName ?? '';
    this.rankValueLabel.string = ranked?.RankValue ?? '';
    this.scoreLabel.string = Utils.convertNum(ranked?.RankScore);
  }

  protected showDetail({ GuildID }: GuildRankItemInfoData) {
    return GameViewCtrl.Instance.showGuildBossRankDamageView(GuildID);
  }
}

export class GuildBossSelfRankItemView extends GuildBossRankRow<ActivityRankItemData> {
  headIcon!: Part<CommonHeadIcon>;
  userNameLabel!: Part<Label>;
  serverNameLabel!: Part<Label>;
  powerLabel!: Part<Label>;

  setData(entry: ActivityRankItemData | null, isOwnRow = false): void {
    const ranked = (this.entry = entry && entry.rankIndex > 0 ? entry : null);
    // An unranked row shows the player from the local data, since there is no entry to take a user
    // from.
    const user = ranked ? ranked.userData : PlayerModule.Instance.Data;
    this.showRank(ranked?.rankIndex ?? 0, isOwnRow, !!ranked?.IsSelf);
    this.headIcon.showWithUserData(user);
    this.userNameLabel.string = user?.Name ?? '';
    this.serverNameLabel.string = user?.ServerName ?? '';
    // A ranked player without a guild gets an empty label. The local guild's name is used only for
    // the unranked row, so it can't appear beside another player.
    this.guildNameLabel.string = (ranked ? user?.ClanName : GuildModule.Instance.Data.GuildName) ?? '';
    this.powerLabel.string = Utils.convertNumWithKeepCount(ranked?.rankValue ?? 0);
  }

  protected showDetail(entry: ActivityRankItemData) {
    return GameViewCtrl.Instance.showGuildBossMyselfDetailView(entry.getRoleID());
  }
}
