/*
 * Keeps the player's guild in step with the server: requests go out from here, replies are stored
 * in the state inherited from GuildState, and events announce joining, leaving and a new level.
 * After the login the guild itself is fetched first, because membership decides whether the rest
 * is needed. Creating and joining both end in enter(), whose GUILD_JOIN event comes back to
 * onJoined(), which fetches the buildings. Replies to changes of the guild pass through
 * takeGuild(), which stores the guild only if the reply is valid.
 */
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { provide, services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { formatTime_auto } from '#framework/text/utilityTexts';
import { PropModule } from '#items/props/PropModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { GameMapManager } from '#map/GameMapManager';
import { HOME_MAP } from '#map/MapConst';
import type { Reply } from '#net/GameNetService';
import type { Request } from '#protocol/message';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { tellRefusal } from '#ui/helpers/tellRefusal';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { changeToWorldMap } from '#world/teleport/travel';
import type { GuildFindType } from './core/GuildConst';
import type { GuildData } from './core/GuildData';
import { GuildInfo } from './core/GuildInfo';
import { GuildState } from './core/GuildState';
import { type GuildTrendRow, trendRows } from './core/trends';

declare module '#framework/services' {
  interface Services {
    GuildModule: GuildModule;
  }
}
/**
 * The tuples are the arguments of the events. Only the member list brings one, since its reply
 * isn't stored in the module.
 */
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.GUILD_JOIN]: [];
    [EventEnum.GUILD_QUIT]: [];
    [EventEnum.GUILD_LEVEL_CHANGED]: [];
    [EventEnum.GUILD_MEMBER_LIST_INFO]: [reply: pb.GetGuildMemberDetailInfoRsp];
  }
}

const { ERR_CODE, GUILD_APPLY_RESULT: Result, MAP_TYPE } = pb;

const logger = new Logger('GuildModule');

/** Everything that a president decides, except the name. */
export interface GuildSettings {
  joinType: pb.GUILD_JOIN_TYPE;
  teamLevel: number;
  power: number;
  styleResID: number;
  emblemResID: number;
  guildNotice: string;
}
/**
 * Maps the settings to the field names that the requests for creating and editing share. The name
 * is absent because createGuild() adds it and renaming has a request of its own.
 */
const fieldsOf = (settings: GuildSettings) => ({
  IsAllowJoin: settings.joinType,
  TeamLevel: settings.teamLevel,
  JoinMinPower: settings.power,
  StyleResID: settings.styleResID,
  EmblemResID: settings.emblemResID,
  GuildNotice: settings.guildNotice,
});
/**
 * Accepts a null entry, for which init() receives undefined twice.
 */
const infoOf = (entry: pb.GuildListEntry | null): GuildInfo => new GuildInfo().init(entry?.GuildInfo, entry?.ApplyStatus);

/**
 * Tells the player how long to wait, but only if the reply has the given code and a time above 0.
 * After a lost reply or another code it stays silent, so callers still have to check the reply
 * themselves.
 */
function tellCoolDown(rsp: (Reply & { CDTime: number }) | null, code: pb.ERR_CODE, text: string): void {
  if (rsp?.Head?.Code === code && rsp.CDTime > 0) tell(text, formatTime_auto(rsp.CDTime));
}

/** Sends the guild's requests. A failed request returns null or false. */
export class GuildModule extends GuildState {
  /** False until the login. Earlier notifications cause no request, since the login fetches everything anyway. */
  private hasLoggedIn = false;

  onLoginSuccess(): void {
    // Has to come before the fetch at the end, since getGuildInfo() returns null without a request
    // while this is false.
    this.hasLoggedIn = true;
    RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_GUILD, RedDotEnum.RED_DOT_TYPE_GUILD_UPGRADE);
    RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_GUILD, RedDotEnum.RED_DOT_TYPE_GUILD_APPLY);
    this._initConfigs();
    EventManager.Instance.on(EventEnum.GUILD_SELF_KICKED, this._onSelfKicked, this);
    EventManager.Instance.on(EventEnum.GUILD_JOIN, this.onJoined, this);
    // Not awaited, so the login goes on while the guild is being fetched.
    if (this.IsOpen) void this._initDataFromServer();
  }
  private async _initDataFromServer(): Promise<void> {
    await this.getGuildInfo();
    // Both requests make sense only for a member. They don't need each other's result and
    // therefore run at the same time.
    if (this.Data.IsJoinedGuild) await Promise.all([this.checkApplyListRedDot(), this.getGuildMapInfo()]);
  }
  /** Sends a request for which the player waits, and shows an error if no reply comes. */
  private async sendOrShowError<R>(request: Request<R>): Promise<R | null> {
    const rsp = await this.sendReq(request);
    // Reports only a missing reply. A refusal is returned as it is, and the caller has to check it
    // with isValidRsp().
    if (!rsp) tell(languages.common_net_error);
    return rsp;
  }
  /**
   * Compares the membership before and after the fetch, so that a change which the player missed
   * still raises its event. If the guild can't be fetched, the membership stays as it was and no
   * event follows. The event comes last, so that listeners of GUILD_JOIN run after the other
   * requests have ended.
   */
  override async readAnew(): Promise<void> {
    const wasMember = this.Data.IsJoinedGuild;
    await this.getGuildInfo();
    if (this.Data.IsJoinedGuild) await Promise.all([this.getGuildMapInfo(), this.updateLevelTasksInfo(), this.getGuildApplyList()]);
    if (!wasMember && this.Data.IsJoinedGuild) EventManager.Instance.emit(EventEnum.GUILD_JOIN);
    else if (wasMember && !this.Data.IsJoinedGuild) EventManager.Instance.emit(EventEnum.GUILD_QUIT);
  }
  /**
   * Stores the guild from a valid reply and returns `Data` itself, not a copy. After a lost or
   * refused request it returns null and leaves `Data` untouched.
   */
  private takeGuild(rsp: (Reply & { Guild: pb.RichGuildInfo | null }) | null): GuildData | null {
    if (!this.isValidRsp(rsp)) return null;
    this.Data.updateGuildInfo(rsp.Guild);
    return this.Data;
  }

  // --- the player's guild

  async getGuildInfo(): Promise<GuildData | null> {
    if (!this.hasLoggedIn) return null;
    const rsp = await this.ask(new pb.GetGuildInfoReq());
    if (!rsp) return null;
    // If a reply to a member names no user, the membership is over. The reset comes before init(),
    // so that it can't wipe what the reply brings.
    if (this.Data.IsJoinedGuild && !rsp.User) this._resetData();
    this.Data.init(rsp.Guild, rsp.User);
    return this.Data;
  }
  async getGuildMapInfo(): Promise<void> {
    const rsp = await this.sendReqWithRetry(new pb.GetGuildMapInfoReq(), true);
    if (!this.isValidRsp(rsp)) return logger.info('getGuildMapInfo failed!');
    this.FunctionUnitInfos = rsp.FunctionUnitInfos;
    // Cached levels are dropped only if the reply brings new ones. An empty list leaves them in
    // place, which is why onJoined() clears them itself.
    if (rsp.FunctionBuildingItemInfos.length) this.buildingLevels.clear();
    for (const { UnitID, BuildingLevel } of rsp.FunctionBuildingItemInfos) this.setBuildingLevel(UnitID, BuildingLevel);
  }
  /** Fetches the guild and its buildings. Resolves when the buildings are known, without waiting for the guild. */
  async updateGuildInfo(): Promise<void> {
    void this.getGuildInfo();
    await this.getGuildMapInfo();
  }
  /**
   * Opens a view and resolves without waiting for it to appear.
   */
  async enterGuildMap(): Promise<void> {
    void GameViewCtrl.Instance.showGuildCityView();
  }
  /**
   * The list is neither stored nor returned. It reaches its readers as the argument of the event,
   * and after a failure there is no event.
   */
  async getGuildHallMemberList(): Promise<void> {
    const rsp = await this.ask(new pb.GetGuildMemberDetailInfoReq());
    if (rsp) EventManager.Instance.emit(EventEnum.GUILD_MEMBER_LIST_INFO, rsp);
  }
  /**
   * Asks about the player's own guild unless another id is given. Null stands for a failed request
   * as well as for a guild without trends, so callers can't tell the two apart.
   */
  async getGuildTrends(guildID = this.Data.GuildID): Promise<GuildTrendRow[] | null> {
    const rsp = await this.ask(new pb.GetGuildTrendsReq({ GuildID: guildID ?? '' }));
    return rsp ? this.onGuildTrendsHandle(rsp.TrendsInfo) : null;
  }
  onGuildTrendsHandle(trends: readonly pb.GuildTrend[]): GuildTrendRow[] | null {
    return trends.length ? trendRows(trends, this.getHistoryDonateFilter()) : null;
  }

  // --- finding a guild

  async getGuildInfoByID(GuildID: string): Promise<GuildInfo | null> {
    const rsp = await this.sendOrShowError(new pb.GetGuildInfoByIDReq({ GuildID }));
    return this.isValidRsp(rsp) ? infoOf(rsp.Guild) : null;
  }
  /** Fetches a page of guilds. The server returns both indices; they are sent back to fetch the next page. */
  async getGuildList(
    CanJoin: boolean,
    ActiveIndex: number,
    NewGuildIndex: number,
  ): Promise<[guilds: GuildInfo[] | null, activeIndex: number, newGuildIndex: number, reply: pb.GetGuildListRsp | null]> {
    const rsp = await this.sendReq(new pb.GetGuildListReq({ CanJoin, ActiveIndex, NewGuildIndex }));
    // After a failure both indices are 0 and the list is null. The reply comes along in either
    // case, so that the caller can tell a refusal from a lost reply.
    return this.isValidRsp(rsp) ? [rsp.Guild.map(infoOf), rsp.ActiveIndex, rsp.NewGuildIndex, rsp] : [null, 0, 0, rsp];
  }
  /**
   * Null means that the request failed, whereas a search without a match gives an empty array.
   */
  async findGuild(FindType: GuildFindType, Name: string): Promise<GuildInfo[] | null> {
    const rsp = await this.sendOrShowError(new pb.FindGuildReq({ FindType, Name }));
    return this.isValidRsp(rsp) ? rsp.Guild.map(infoOf) : null;
  }
  /**
   * Also returns `Data` if the request fails but the player turns out to belong to a guild.
   * Rewards are processed only on the direct path, since only a valid reply is known to carry
   * them.
   */
  async createGuild(settings: GuildSettings & { guildName: string }): Promise<GuildData | null> {
    const rsp = await this.sendReq(new pb.CreateGuildReq({ GuildName: settings.guildName, ...fieldsOf(settings) }));
    tellCoolDown(rsp, ERR_CODE.ERR_CODE_CREATE_GUILD_IS_IN_CD, languages.guild_create_in_cd);
    if (!this.isValidRsp(rsp)) return this.findOwnGuild(rsp);
    this.enter(rsp);
    RewardManager.Instance.onProcessRewards(rsp.Rewards, { banDisplayView: true });
    return this.Data;
  }
  /**
   * Data is set exactly when the result is OK. A pending application gives [APPLYING, null] and a
   * tip, while a failed request without any membership gives [INIT, null].
   */
  async joinGuild(GuildID: string): Promise<[result: pb.GUILD_APPLY_RESULT, data: GuildData | null]> {
    const rsp = await this.sendReq(new pb.JoinGuildReq({ GuildID }));
    tellCoolDown(rsp, ERR_CODE.ERR_CODE_JOIN_GUILD_IN_CD, languages.guild_join_in_cd);
    if (!this.isValidRsp(rsp)) {
      const own = await this.findOwnGuild(rsp);
      return [own ? Result.GUILD_APPLY_RESULT_OK : Result.GUILD_APPLY_RESULT_INIT, own];
    }
    if (rsp.Result === Result.GUILD_APPLY_RESULT_APPLYING) tell(languages.guild_join_already_apply_tip);
    if (rsp.Result !== Result.GUILD_APPLY_RESULT_OK) return [rsp.Result, null];
    this.enter(rsp);
    return [rsp.Result, this.Data];
  }
  /** After a refusal, checks whether the player already belongs to a guild, as after a lost reply or an accepted application. */
  private async findOwnGuild(refusal: Reply | null): Promise<GuildData | null> {
    // A null reply causes no fetch here, so the membership then rests on what `Data` already
    // holds. No call of enter() is needed on this path, because readAnew() emits GUILD_JOIN itself
    // if it finds a new membership.
    if (refusal && !this.Data.IsJoinedGuild) await this.readAnew();
    return this.Data.IsJoinedGuild ? this.Data : null;
  }
  /**
   * Fills `Data` before the event, so that listeners find the new guild in it.
   */
  private enter({ Guild, User }: pb.CreateGuildRsp | pb.JoinGuildRsp): void {
    this.Data.init(Guild, User);
    EventManager.Instance.emit(EventEnum.GUILD_JOIN);
  }
  /** Fetches the new guild's buildings. Cached levels belong to the former guild. */
  private onJoined(): void {
    // Has to be done here and unconditionally, because getGuildMapInfo() keeps the old levels if
    // its reply lists none.
    this.buildingLevels.clear();
    void this.getGuildMapInfo();
  }

  // --- managing the guild

  async editGuild(settings: GuildSettings): Promise<GuildData | null> {
    // A missing reply doesn't prove that the edit failed. The stored settings are therefore
    // compared with the wanted ones, and if they agree, the edit counts as done.
    const rsp = await this.sendReq(new pb.EditGuildReq(fieldsOf(settings)));
    // After a lost reply, the guild's record has been fetched again.
    if (!rsp) return this.Data.GuildInfo?.hasSettings(settings) ? this.Data : null;
    tellRefusal(rsp);
    return this.takeGuild(rsp);
  }
  /**
   * Treats a lost reply like editGuild(), with the stored name as the proof of success.
   */
  async renameGuild(GuildName: string): Promise<GuildData | null> {
    const rsp = await this.sendReq(new pb.RenameGuildReq({ GuildName }));
    // After a lost reply, the guild's record has been fetched again.
    if (!rsp) return this.Data.GuildName === GuildName ? this.Data : null;
    tellRefusal(rsp);
    RewardManager.Instance.onProcessRewards(rsp.Rewards, { banDisplayView: true });
    return this.takeGuild(rsp);
  }
  async getGuildApplyList(): Promise<void> {
    const rsp = await this.ask(new pb.GetGuildApplyInfoReq());
    if (rsp) this.Data.updateApplyList(rsp.RichApplyList);
  }
  /** Lights the red dot if there are applications. It stays lit until the player opens their list. */
  async checkApplyListRedDot(): Promise<void> {
    // Before the login no request is sent and the stored list decides. An empty list leaves the
    // dot as it is, because this method only lights it.
    if (this.hasLoggedIn) await this.getGuildApplyList();
    // The count works as a switch: 1 application and 20 applications both set it to 1.
    if (this.Data.GuildApplyList.length) RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_GUILD_APPLY, 1);
  }
  /** Accepts or refuses an application. True if it is settled, also if the applicant has joined another guild. */
  async approveGuildApply(RoleID: string, GuildID: string, result: pb.GUILD_APPLY_RESULT): Promise<boolean> {
    const rsp = await this.sendReq(new pb.GuildApplyResultReq({ RoleID, GuildID, Result: result }));
    const isAnswered = !!this.takeGuild(rsp);
    // Any other failure keeps the application in the list, so that the player can decide again. If
    // the applicant is already in a guild, the entry goes but no tip follows, since the decision
    // had no effect.
    if (!isAnswered && rsp?.Head?.Code !== ERR_CODE.ERR_CODE_JOIN_GUILD_IS_IN_GUILD) return false;
    this.Data.removeApply(RoleID);
    if (isAnswered) tell(result === Result.GUILD_APPLY_RESULT_OK ? languages.guild_apply_agree_tip : languages.guild_apply_reject_tip);
    return true;
  }
  /** Gives a member a title. A new president takes over the guild; the server then sends the player's own new title. */
  async appointMember(TargetRoleID: string, MemTitle: pb.GUILD_MEM_TITLE): Promise<GuildData | null> {
    const rsp = await this.sendReq(new pb.AppointGuildReq({ TargetRoleID, MemTitle }));
    // Needs the whole reply, because takeGuild() reduces a refusal to null and the waiting time
    // would be lost.
    tellCoolDown(rsp, ERR_CODE.ERR_CODE_APPOINT_GUILD_IN_CD, languages.guild_appoint_in_cd);
    return this.takeGuild(rsp);
  }
  async kickGuildMember(TargetRoleID: string): Promise<GuildData | null> {
    return this.takeGuild(await this.sendReq(new pb.KickGuildMemberReq({ TargetRoleID })));
  }

  // --- the next level

  async updateLevelTasksInfo(): Promise<void> {
    const rsp = await this.ask(new pb.GetGuildUpTaskReq());
    if (!rsp) return logger.info('updateLevelTasksInfo failed!');
    // Replaces the local count, which donateLevelTask() merely raises by one for each donation,
    // with the server's number.
    this.UpTaskInfo.DonateCount = rsp.TodayDonateCount;
    this.UpTaskInfo.update(this.getMyGuildLevel(), rsp.Tasks, rsp.DonateTime);
  }
  /** Donates to a task. True if the guild has reached a new level, also through another member's donation. */
  async donateLevelTask(TaskID: number, Count: number): Promise<boolean> {
    const rsp = await this.sendReq(new pb.GuildUpTaskDonateReq({ TaskID, Count }));
    // A refusal can still yield true, namely if the guild has risen a level in the meantime.
    if (!this.isValidRsp(rsp)) return this.onDonationRefused(rsp?.Head?.Code);
    PropModule.Instance.updatePropWithReward(rsp.Cost);
    this.UpTaskInfo.DonateCount++;
    // The cost and the count are booked by now, as the donation went through. Without a guild
    // there is no level whose tasks could be updated, so the rest is skipped.
    if (!this.Data.GuildInfo) return false;
    // This reply has a single time for a single task. It is wrapped under the task's id, so that
    // update() gets the same form as from updateLevelTasksInfo().
    this.UpTaskInfo.update(this.getMyGuildLevel(), rsp.Tasks, { [TaskID]: rsp.DonateTime });
    this.takeCoins(rsp.Reward);
    if (rsp.Upgrade) await this.onLevelRisen();
    return rsp.Upgrade;
  }
  /**
   * Takes the first prop of the reward as the coins. With a DeltaCount of 30, the member's
   * donations of today and of all time both grow by 30, and then the reward is processed. Without
   * a reward or a prop, or with an amount of 0 or less, nothing happens.
   */
  private takeCoins(reward: pb.Reward | null): void {
    const coins = reward?.PropInfos[0]?.DeltaCount ?? 0;
    if (!reward || coins <= 0) return;
    // If the player's own entry isn't loaded, only the two sums are skipped and the reward is
    // still processed.
    const own = this.Data.ownMemberInfo;
    if (own) {
      own.TodayDonate += coins;
      own.HistoryDonate += coins;
    }
    RewardManager.Instance.onProcessRewards([reward]);
  }
  /**
   * Returns the result for donateLevelTask(): true only for the code which says that the guild has
   * already been upgraded.
   */
  private async onDonationRefused(code: number | undefined): Promise<boolean> {
    switch (code) {
      case ERR_CODE.ERR_CODE_GUILD_TODAY_LIMIT_DONATE_COUNT:
        tell(languages.guild_level_upgrade_donate_limit);
        return false;
      case ERR_CODE.ERR_CODE_GUILD_UP_TASK_IS_FULL:
        // A full task means that the stored progress is out of date, so it is fetched before the
        // tip appears.
        await this.updateLevelTasksInfo();
        tell(languages.guild_level_upgrade_donate_completed);
        return false;
      case ERR_CODE.ERR_CODE_GUILD_UPGRADE:
        tell(languages.guild_level_upgrade_donate_upgraded);
        if (this.Data.GuildInfo) await this.onLevelRisen();
        return true;
      default:
        logger.info('donateLevelTask failed!');
        return false;
    }
  }
  private async onLevelRisen(): Promise<void> {
    // Read before the fetch, so this is still the old level. With level 4 stored, the view gets 4
    // and 5.
    const level = this.getMyGuildLevel();
    void GameViewCtrl.Instance.showGuildLevelUpgradedView(level, level + 1);
    // The event waits for the request about the buildings but not for the one about the guild, so
    // listeners can't count on a fresh guild record.
    await this.updateGuildInfo();
    EventManager.Instance.emit(EventEnum.GUILD_LEVEL_CHANGED);
  }

  // --- leaving the guild

  async quitGuild(): Promise<boolean> {
    if (!(await this.ask(new pb.QuitGuildReq()))) return false;
    // Emitted before the reset, since listeners still need the guild.
    EventManager.Instance.emit(EventEnum.GUILD_QUIT);
    this._resetData();
    return true;
  }
  async deleteGuild(): Promise<boolean> {
    // The state is reset only after the server has agreed. If the request fails, the guild stays
    // as it was.
    if (!(await this.ask(new pb.DeleteGuildReq()))) return false;
    this._resetData();
    return true;
  }
  /** Returns to the world map if the team is in the guild's town. */
  leaveGuildMap(): void {
    if (GameMapManager.Instance.checkCurrentMapType(MAP_TYPE.MAP_TYPE_GUILD)) void changeToWorldMap(HOME_MAP);
  }
  /**
   * In the guild's town the state is kept until the player has confirmed the message, since the
   * guild's views may still be open there. Elsewhere it is reset at once.
   */
  private _onSelfKicked(): void {
    if (GameMapManager.Instance.checkCurrentMapType(MAP_TYPE.MAP_TYPE_GUILD))
      void GameViewCtrl.Instance.showConfirmPopup({
        title: languages.common_tip,
        content: languages.guild_self_kicked,
        okTxt: languages.common_confirm,
        hideCancel: true,
        callback: () => this.onRemovalRead(),
      });
    else this._resetData();
    // Happens at once in both cases, without waiting for the confirmation.
    services.ExclusiveEquipmentModule.Data.setIsUpgradeChestDirty(true);
  }
  /**
   * Tells the guild's views to close before the state behind them is reset, and leaves the town
   * last.
   */
  private onRemovalRead(): void {
    const views = GameViewCtrl.Instance;
    void views.closeGuildLevelUpgradedView();
    void views.closeGuildUpgradeDonateView();
    void views.closeGuildUpgradeTaskView();
    void views.closeGuildHallView();
    this._resetData();
    this.leaveGuildMap();
  }
}
provide('GuildModule', () => GuildModule.Instance);
