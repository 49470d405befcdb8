/*
 * Paints one leaderboard entry and handles its like and report buttons. Binding stores the entry,
 * repaints the whole row and then emits an event, to which the leaderboard answers by setting the
 * background. Rows are reused for other entries, so each paint step must also undo what the
 * previous entry left behind. A like goes through `RankModule`, which records it, and then raises
 * the count on the entry itself.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { ReportViewType } from '#framework/lists/ReportViewType';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { setSystemFontAndOutline } from '#framework/util/qualityLabels';
import { Utils } from '#framework/util/Utils';
import { TeamModule } from '#heroes/team/TeamModule';
import { DragonNestModule } from '#modes/dragonNest/DragonNestModule';
import type { DragonNestRankItem } from '#modes/dragonNest/DragonNestRankItem';
import { PlayerModule } from '#player/PlayerModule';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import type { RankLine } from '#ui/widgets/ranks/RankLine';
import { isElementTowerRank } from './RankConst';
import type { RankItemData } from './RankData';
import { RankModule } from './RankModule';
import * as looks from './rankLooks';

declare module '#framework/bus/Events' {
  interface Events {
    /** A row shows another entry. The leaderboard then sets the row's background, since only it knows the player's own rank. */
    [EventEnum.RANK_LISTVIEWITEM_ACTIVE]: [row: RankInfoItemView];
  }
}

const T = pb.USER_RANK_TYPE;

/**
 * An entry can lack user data; the fallback keeps this a string for the comparisons and requests
 * below.
 */
const roleOf = (entry: RankItemData): string => entry.UserData?.RoleID ?? '';
const isOwn = (entry: RankItemData): boolean => roleOf(entry) === PlayerModule.Instance.Data.RoleID;

/** A row for all leaderboards. On the board of the dragon's nest, it has a badge and a report instead of likes. */
export class RankInfoItemView extends BaseComponent implements ListRow<RankItemData> {
  rankBg!: Part<Sprite>;
  place!: Part<RankLine>;
  headIcon!: Part<CommonHeadIcon>;
  serverNameText!: Part<Label>;
  userNameText!: Part<Label>;
  guildNameText!: Part<Label>;
  powerText!: Part<Label>;
  likeBtn!: Part<BaseButton>;
  likeNumText!: Part<Label>;
  liked!: Part<Node>;
  unLiked!: Part<Node>;
  /**
   * This part and the next are optional, as not every row has them; the code below checks for them
   * before use.
   */
  dragonNestRankItem?: Part<DragonNestRankItem>;
  rightCommonBtn?: Part<BaseButton>;
  entry!: RankItemData;

  override onLoad(): void {
    setSystemFontAndOutline(this.powerText);
    this.likeBtn.addClick(onePress(() => this.like()));
    // Reads the entry at the time of the press, because the row may have been bound to another one
    // since it was loaded.
    this.rightCommonBtn?.addClick(onePress(() => showReport(roleOf(this.entry))));
  }
  onBindItem(_index: number, entry: RankItemData): void {
    // Must come before the event, whose listener reads the type and rank from `row.entry`.
    this.updateData(entry);
    EventManager.Instance.emit(EventEnum.RANK_LISTVIEWITEM_ACTIVE, this);
  }

  setBgPath(path: string): void {
    void this.setSpriteFrame(this.rankBg, path);
  }

  /**
   * Repaints the row without emitting the event, so the background stays as it was unless the
   * caller goes through `onBindItem`.
   */
  updateData(entry: RankItemData): void {
    this.entry = entry;
    const { RankType: type, RankNum: rank } = entry;
    // For the player's own entry, the head uses the live player data instead of the copy on the
    // leaderboard. The name, server and guild below still come from the entry.
    const user = isOwn(entry) ? PlayerModule.Instance.Data : entry.UserData;
    this.place.showRank(rank);
    this.headIcon.needShowTitle = true;
    this.headIcon.showWithUserData(user);
    this.userNameText.string = entry.UserData?.Name ?? '';
    this.userNameText.colour = looks.getRankItemNameColor(type);
    // The server name matters only on boards that compare players of several servers. It is set
    // either way, since the row may have shown another type before.
    this.serverNameText.node.active =
      type === T.USER_RANK_TYPE_ARENA_PEAK || type === T.USER_RANK_TYPE_DRAGON_NEST || isElementTowerRank(type);
    this.serverNameText.string = entry.UserData?.getRegionShortName() ?? '';
    this.serverNameText.colour = looks.getRankItemServerNameColor(type);
    this.guildNameText.string = entry.UserData?.ClanName || languages.setting_panel_guild_name_default;
    this.powerText.string = valueText(entry);
    this.likeNumText.colour = looks.getRankItemLikeNumColor(type, rank);
    this.showLikes();
    this.showDragonNest();
  }

  private showLikes(): void {
    const { entry } = this;
    this.likeNumText.string = String(entry.LikeNum);
    // Asks the module rather than the entry, because the entry only has a total and does not know
    // who gave the likes.
    this.liked.active = RankModule.Instance.isHadLikeUser(roleOf(entry), entry.RankType, entry.RankSrvType);
    this.unLiked.active = !this.liked.active;
  }
  private showDragonNest(): void {
    const isListed = this.entry.RankNum > 0;
    const best = this.entry.getDragonNestRankParamData();
    if (this.rightCommonBtn) this.rightCommonBtn.node.active = isListed;
    // Runs before the return below, so that a reused row hides its badge when the new entry has no
    // data for the dragon's nest.
    this.dragonNestRankItem?.setNodeActive(isListed && !!best?.getDifficultyResID());
    if (!best) return;
    const isEndless = best.getDungeonLevelType() === pb.DRAGON_NEST_LEVEL_TYPE.DRAGON_NEST_LEVEL_TYPE_ENDLESS;
    this.dragonNestRankItem?.updateItem(best.getLevelIndex(), isEndless, best.getDifficultyResID());
  }

  private async like(): Promise<void> {
    // Stores the entry, since the row may show another one when the reply arrives.
    const { entry } = this;
    // Checked before the request, so liking oneself costs neither a call nor one of the day's
    // likes.
    if (isOwn(entry)) return tell(languages.rank_tip_like_not_self);
    // Nothing comes back if no likes are left or the request fails. On success the module has
    // already recorded the like, so `showLikes` finds it.
    if (!(await RankModule.Instance.sendLikeReq(entry.RankSrvType, entry.RankType, roleOf(entry)))) return;
    tell(languages.rank_tip_like_success);
    entry.updateLikeNum(entry.LikeNum + 1);
    // The count on the entry is raised even if the row is gone. If the row now shows another
    // entry, this just repaints that one's likes.
    if (this.isValid) this.showLikes();
  }
}

function valueText(entry: RankItemData): string {
  if (entry.RankType === T.USER_RANK_TYPE_DRAGON_NEST)
    return Utils.convertNumWithKeepCount(entry.getDragonNestRankParamData()?.getDamage() ?? 0);
  // The player's power may have increased since the server created the leaderboard.
  const power = TeamModule.Instance.Data.StartingPowerVal.Value;
  // Applies only to the player's own entry on the power board. With 12000 on the board and a
  // present power of 12500, the row shows 12500; with 11000 it keeps the board's 12000.
  const hasGrown = entry.RankType === T.USER_RANK_TYPE_POWER && isOwn(entry) && power > entry.RankValue;
  return hasGrown ? Formatter.formatText(languages.rank_itemDesc_1, power) : entry.getRankValueStr();
}

async function showReport(roleID: string): Promise<void> {
  const reply = await DragonNestModule.Instance.getDragonNestReportData(roleID);
  if (!reply) return;
  // Both tabs are passed on even if a report is missing; that tab then has no dungeon
  // configuration.
  const tabOf = (info: typeof reply.CurReportInfo, tabName: string) => ({
    info,
    tabName,
    dragonNestConfig: info ? { levelType: info.LevelType, levelIndex: info.LevelIndex } : undefined,
  });
  Utils.openReportDetailView({
    reportViewType: ReportViewType.boss_fight_type,
    items: [tabOf(reply.CurReportInfo, languages.dragon_nest_report_current), tabOf(reply.PreReportInfo, languages.dragon_nest_report_pre)],
  });
}
