/*
 * Builds the hub's cards from server replies and keeps them for a short time. A rebuild asks for
 * the stats of all modes together, drops the modes that answer undefined, works out what still
 * locks the remaining ones and only then replaces the stored lists. Callers share one rebuild and
 * receive the same entry objects, whose lock state is refreshed in place on later calls.
 */
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import { GameTime } from '#framework/clock/GameTime';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { GameMapManager } from '#map/GameMapManager';
import { HOME_MAP } from '#map/MapConst';
import { PeakArenaModule } from '#modes/arena/PeakArenaModule';
import { seasonTexts } from '#modes/boss/seasonTime';
import { GuildBossModule } from '#modes/guild/boss/GuildBossModule';
import { GuildModule } from '#modes/guild/GuildModule';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { CHALLENGE_TYPE, ChallengeItemData, type ChallengeMode, type ModeStats } from './ChallengeItemData';

const { DUNGEON, TRIAL_TOWER, ARENA, PEAKARENA, DRAGON_NEST, GUILD_BOSS } = CHALLENGE_TYPE;
const { PEAK_ARENA_STATUS_TYPE: Peak } = pb;
const BUILDING = pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING;
/** Seconds for which the cards are cached. */
const CACHE_SECONDS = 60;

/** The modes of each tab, in their order. */
const tabs: readonly (readonly ChallengeMode[])[] = [[DUNGEON, TRIAL_TOWER, ARENA, PEAKARENA, DRAGON_NEST], [GUILD_BOSS]];

/**
 * Without a world map manager the building counts as locked.
 */
const isBuilt = (unitID: number): boolean => GameMapManager.Instance.WorldMapManager?.isBuildingUnlock(unitID) ?? false;

/** The number of story tasks that are still to be claimed, up to this one. */
function tasksUpTo(taskID: number): number {
  // The task itself is counted too: a difference of 2 gives 3 tasks. A completed task gives 0,
  // which means no condition.
  const story = services.MainTaskModule;
  return story.isCompleteTaskId(taskID) ? 0 : story.getDetlaWithCurrentMainTaskID(taskID) + 1;
}

/** Collects the player's progress in each mode for the challenge hub. */
export class ChallengeModule extends BaseModule<ChallengeModule>() {
  private challengeItemDatas: ChallengeItemData[][] = [];
  private lastReqTime = 0;
  /**
   * Kept after it has resolved, so that calls within the cache time can await it as well.
   */
  private rebuild: Promise<void> | undefined;

  /** Requests the stats of each mode. Undefined if the mode has no card at the moment. */
  private readonly requestStats: Readonly<Record<ChallengeMode, () => Promise<ModeStats | undefined>>> = {
    // An empty object, not undefined: the dungeon has no stats to request but still gets its card.
    [DUNGEON]: async () => ({}),
    [TRIAL_TOWER]: () => this.askTrialTower(),
    [ARENA]: () => this.askArena(),
    [PEAKARENA]: () => this.askPeakArena(),
    [DRAGON_NEST]: () => this.askDragonNest(),
    [GUILD_BOSS]: () => this.askGuildBoss(),
  };

  /** The cards of the hub, in one list for each tab. */
  async getChallengeItemDatas(): Promise<readonly (readonly ChallengeItemData[])[]> {
    // With a last request at 1000, a call at 1059 uses the cache and one at 1060 rebuilds it.
    if (GameTime.getGameTime() - this.lastReqTime >= CACHE_SECONDS) this.rebuild = this.init();
    await this.rebuild;
    for (const entry of this.challengeItemDatas.flat()) {
      // Locked cards are checked on each call, so an unlock shows before the cache expires.
      // Unlocked ones stay as they are until the next rebuild.
      if (entry.isUnlock) continue;
      this.updateLockState(entry);
      // These two get new stats at the moment of unlocking, since theirs were requested while they
      // were locked. If the arena now answers undefined, the old stats stay.
      if (entry.isUnlock && (entry.type === TRIAL_TOWER || entry.type === ARENA))
        entry.stats = (await this.requestStats[entry.type]()) ?? entry.stats;
    }
    return this.challengeItemDatas;
  }

  private async init(): Promise<void> {
    // Set before the first await, so a second call during the loading joins this rebuild and
    // doesn't send all requests again.
    this.lastReqTime = GameTime.getGameTime();
    // All requests are sent at once, in the order of the cards.
    const cards = tabs.map(modes => modes.map(mode => this.createCard(mode)));
    // `Promise.all` keeps the order of `tabs`, whichever reply comes first. A tab without cards
    // stays as an empty list, so the indexes still match the tab buttons.
    const lists = await Promise.all(cards.map(async tab => (await Promise.all(tab)).filter(card => card !== undefined)));
    // Runs after all replies, because the guild boss request may also update the guild, on which
    // the lock state depends.
    for (const entry of lists.flat()) this.updateLockState(entry);
    this.challengeItemDatas = lists;
  }

  private async createCard(mode: ChallengeMode): Promise<ChallengeItemData | undefined> {
    const stats = await this.requestStats[mode]();
    return stats && new ChallengeItemData(mode, stats);
  }

  private updateLockState(entry: ChallengeItemData): void {
    const id = entry.currentUnitID;
    const guild = GuildModule.Instance;
    entry.isUnlock = isBuilt(id) || guild.isBuildingUnlock(id);
    // The home map's terms take precedence; the guild's are used only if it has none for this
    // unit.
    const terms: { MainTaskID?: number; GuildLevel?: number } | undefined =
      UnitConfigManager.Instance.getFunctionAttrConfig(BUILDING, id, HOME_MAP) ?? guild.getFunctionAttrConfig(BUILDING, id);
    entry.needGuildLevel = terms?.GuildLevel ?? 0;
    entry.leaveMainTaskCount = tasksUpTo(terms?.MainTaskID ?? 0);
  }

  private async askTrialTower(): Promise<ModeStats> {
    const [tower, board] = await Promise.all([
      this.ask(new pb.GetTrialTowerInfoReq()),
      this.ask(
        new pb.GetUserRankListReq({
          RankSrvType: pb.USER_RANK_SRV_TYPE.USER_RANK_SRV_TYPE_CURRENT,
          RankType: pb.USER_RANK_TYPE.USER_RANK_TYPE_INFTOWER,
        }),
      ),
    ]);
    // A missing rank becomes 0 and not undefined, which would hide the rank row.
    return { value: tower?.TrialTowerInfo?.Floor, rank: board?.SelfRankIItemInfo?.Rank ?? 0 };
  }

  private async askArena(): Promise<ModeStats | undefined> {
    const season = (await this.ask(new pb.GetArenaInfoReq({ ArenaType: pb.ARENA_TYPE.ARENA_TYPE_NORMAL })))?.ArenaSeasonInfo;
    // No card without a season or before it starts; a start at exactly the current second still
    // counts as not started.
    if (!season || season.SeasonStartTime >= GameTime.getGameTime()) return undefined;
    const { RankPoint = 0, RankIndex = 0 } = season.SelfArenaRankInfo ?? {};
    return { value: RankPoint, rank: RankIndex, time: season.SeasonEndTime, timePattern: languages.arena_season_time };
  }

  private async askPeakArena(): Promise<ModeStats | undefined> {
    if (!PeakArenaModule.Instance.peakSystemIsOpen()) return undefined;
    const season = (await this.ask(new pb.GetPeakArenaInfoReq()))?.SeasonInfo;
    // A status of 0 is treated like a missing one: no card.
    if (!season?.SeasonStatus) return undefined;
    const { SeasonStatus: status, SeasonStatusTime: time } = season;
    const rank = season.SelfRankInfo?.RankIndex ?? 0;
    if (status === Peak.PEAK_ARENA_STATUS_INPROGRESS) return { rank, time, timePattern: languages.peak_arena_season_settle_time };
    if (status === Peak.PEAK_ARENA_STATUS_PUBLIC) return { rank, time, timePattern: languages.peak_arena_season_public_tip };
    // In the remaining states the countdown runs to the start of the fights. The rank is left out
    // unless the status is the competed one, which hides its row.
    return {
      rank: status === Peak.PEAK_ARENA_STATUS_COMPETED ? rank : undefined,
      time: season.FightStartTime,
      timePattern: languages.peak_arena_season_open_time,
    };
  }

  private async askDragonNest(): Promise<ModeStats | undefined> {
    const { SeasonInfo: season, SelfRankInfo: own } = (await this.ask(new pb.GetDragonNestInfoReq()))?.DragonNestInfo ?? {};
    if (!season?.Status) return undefined;
    // Statuses count from 1 and the texts from 0, so status 1 takes the first text. The check
    // above keeps 0 from giving index -1.
    const timePattern = languages[seasonTexts[season.Status - 1]];
    return { value: own?.RankParam?.Damage, rank: own?.RankIndex ?? 0, time: season.StatusTime, timePattern };
  }

  private async askGuildBoss(): Promise<ModeStats | undefined> {
    const boss = GuildBossModule.Instance;
    const guild = GuildModule.Instance;
    // Another member may have raised the guild, which unlocks the boss.
    const raised = guild.Data.IsJoinedGuild && guild.updateGuildInfo();
    // `raised` is false for a player without a guild, which `Promise.all` accepts as it is.
    // `boss.Data` is read only after this wait, when the boss's initialisation has finished.
    const [hasBoss] = await Promise.all([boss.initGuildBossData(), raised]);
    if (!hasBoss) return undefined;
    const { IsClose, SeasonStatusType: status, SeasonStatusTime: time, GuildRankIndex: value, SelfRankIndex: rank } = boss.Data;
    return IsClose || !status ? undefined : { value, rank, time, timePattern: languages[seasonTexts[status - 1]] };
  }
}
