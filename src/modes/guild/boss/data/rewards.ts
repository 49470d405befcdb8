/*
 * Holds the rewards for defeated bosses and the season's rewards by rank. The first kind comes
 * from a server reply, goes into pooled records and is then sorted for display. Claiming changes
 * the status in these records and sorts them again, without a new reply. The second kind is read
 * from a config table on first use and kept, while the player's or guild's own rank is asked for
 * anew at each lookup.
 */
import { ActivityRankRewardItemData } from '#activities/core/ranks/ActivityRankRewardItemData';
import { ConfigModule } from '#framework/config/ConfigModule';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { tierOf } from '#ui/widgets/ranks/tiers';
import { GuildBossDifficultInfoData } from './GuildBossDifficultInfoData';
import { PooledList } from './PooledList';

const {
  GUILD_BOSS_STRUCK_DOWN_REWARD_STATUS_CAN: CAN,
  GUILD_BOSS_STRUCK_DOWN_REWARD_STATUS_NO: NO,
  GUILD_BOSS_STRUCK_DOWN_REWARD_STATUS_RECEIVED: RECEIVED,
  GUILD_BOSS_STRUCK_DOWN_REWARD_STATUS_NOT_JOIN: NOT_JOIN,
} = pb.GUILD_BOSS_STRUCK_DOWN_REWARD_STATUS_TYPE;

/**
 * Lower numbers come first. The sort counts a status that isn't listed here as 0, so claimable
 * rewards need -1 to stay ahead of it.
 */
const sortOrder: { readonly [status: number]: number | undefined } = { [CAN]: -1, [NO]: 10, [RECEIVED]: 100, [NOT_JOIN]: 1000 };

/** The rewards for defeating the boss of one level. */
export class GuildBossStruckDownRewardInfoData {
  readonly difficulty = new GuildBossDifficultInfoData();
  status = 0;
  loots: readonly pb.Loot[] = [];

  init({ DifficultInfo, Loots, Status }: pb.GuildBossStruckDownRewardInfo): void {
    this.difficulty.init(DifficultInfo);
    this.loots = Loots;
    this.status = Status;
  }

  get IsCanReceive(): boolean {
    return this.status === CAN;
  }
  /** True if the guild hasn't defeated this boss yet. */
  get IsNoArrive(): boolean {
    return this.status === NO;
  }
  get IsReceived(): boolean {
    return this.status === RECEIVED;
  }
  /** True if the player had no part in the fight against this boss. */
  get IsNotJoin(): boolean {
    return this.status === NOT_JOIN;
  }

  getTitleLabel(): string {
    return Formatter.formatText(languages.guild_boss_reward_kill_title, this.difficulty.DifficultyID, this.difficulty.StageID);
  }
  getYellowLabel(): string {
    return this.IsNotJoin ? languages.guild_boss_reward_kill_btn1 : languages.guild_boss_reward_kill_btn2;
  }
}

/** The rewards for all defeated bosses. Claimable ones come first. */
export class GuildBossKillRewardData {
  private readonly tiers = new PooledList<pb.GuildBossStruckDownRewardInfo, GuildBossStruckDownRewardInfoData>(
    GuildBossStruckDownRewardInfoData,
  );

  getRewardList(): readonly GuildBossStruckDownRewardInfoData[] {
    return this.tiers.records;
  }

  initWithRsp(reply: pb.GetGuildBossStruckDownRewardInfoRsp): this {
    this.tiers.refill(reply.RewardInfos);
    // Sorting reorders the pooled array itself. That doesn't disturb the next refill, which
    // overwrites each record it keeps, whatever its position.
    this.onSortRewards();
    return this;
  }
  /** Marks all claimable rewards as claimed. */
  onReceiveAfter(): void {
    // Other statuses stay as they are. The second sort is needed because a claimed reward moves
    // from -1 to 100, behind the bosses not yet defeated.
    for (const tier of this.tiers.records) if (tier.IsCanReceive) tier.status = RECEIVED;
    this.onSortRewards();
  }

  private onSortRewards(): void {
    // Level 3-2 becomes 302 and 4-1 becomes 401. The order holds only while stage numbers stay
    // below 100.
    const level = ({ difficulty }: GuildBossStruckDownRewardInfoData): number => difficulty.DifficultyID * 100 + difficulty.StageID;
    // The level decides only between equal statuses. Claimable 4-1 against undefeated 1-1 gives -1
    // - 10 = -11, so 4-1 comes first; two claimable ones at 3-2 and 4-1 give 302 - 401 = -99, so
    // 3-2 does.
    this.tiers.records.sort((a, b) => (sortOrder[a.status] ?? 0) - (sortOrder[b.status] ?? 0) || level(a) - level(b));
  }
}

type RewardTable = 'GuildBossSelfRankReward' | 'GuildBossServerRankReward';

/** The season's rewards by rank, for the players' or the guilds' board. */
export class GuildBossRankRewardData {
  readonly getMyRank: () => number;
  private readonly table: RewardTable;
  private readonly rankType: pb.USER_RANK_TYPE;
  private tiers: readonly ActivityRankRewardItemData[] | undefined;

  constructor(table: RewardTable, rankType: pb.USER_RANK_TYPE, getMyRank: () => number) {
    this.table = table;
    this.rankType = rankType;
    this.getMyRank = getMyRank;
  }

  getItemList(): readonly ActivityRankRewardItemData[] {
    // A missing table gives an empty list, which is kept too, so the table isn't looked up again.
    return (this.tiers ??= ConfigModule.getConfigAry(this.table)?.map(row => new ActivityRankRewardItemData(this.rankType, row)) ?? []);
  }
  getMyRewardItemData(): ActivityRankRewardItemData | undefined {
    // Calling getMyRank here rather than storing a number lets the result follow a changed rank.
    return tierOf(this.getItemList(), this.getMyRank(), ({ range }) => range);
  }
}
