import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { GuildBossBuffBuyData, GuildBossHeroBuffItemData } from './buffs';
import { GuildBossDifficultInfoData } from './GuildBossDifficultInfoData';
import { PooledList } from './PooledList';

/** The guild's current level. Replies update the record in place. */
export class GuildBossLevelData {
  /** True if the guild has cleared the last level. */
  IsMax = false;
  /** The buffs that the player has. */
  BuffItemDataList: readonly GuildBossHeroBuffItemData[] = [];
  Loots: readonly pb.Loot[] = [];
  /** The price of a challenge, once the free ones are used up. */
  Cost: pb.Cost | undefined;
  private dungeonType: pb.GUILD_BOSS_DUNGEON_TYPE = pb.GUILD_BOSS_DUNGEON_TYPE.GUILD_BOSS_DUNGEON_TYPE_INIT;
  private readonly difficulty = new GuildBossDifficultInfoData();
  private readonly offers = new PooledList<pb.GuildBossBuffBuyInfo, GuildBossBuffBuyData>(GuildBossBuffBuyData);

  get DifficultID(): number {
    return this.difficulty.DifficultyID;
  }
  get StageID(): number {
    return this.difficulty.StageID;
  }
  /** The buffs that the player can buy or raise. */
  get BuffBuyDataList(): readonly GuildBossBuffBuyData[] {
    return this.offers.records;
  }

  init(info: pb.GuildBossLevelInfo | null): void {
    if (!info) return;
    this.difficulty.init(info.DifficultInfo);
    this.IsMax = info.DifficultInfo?.IsMax ?? false;
    this.updateHeroBuffData(info.HeroBuffInfos);
    this.Loots = info.Loots;
    this.Cost = info.Cost[0];
    this.dungeonType = info.DungeonType;
  }
  updateHeroBuffData(held: readonly pb.GuildBossHeroBuffInfo[]): void {
    this.BuffItemDataList = held.map(info => new GuildBossHeroBuffItemData(info));
  }
  updateHeroBuyBuffData(offers: readonly pb.GuildBossBuffBuyInfo[]): void {
    this.offers.refill(offers);
  }

  getDifficultyStr(): string {
    return this.difficulty.content;
  }
  getBossName(): string {
    return this.dungeonType ? languages[`guild_boss_name_${this.dungeonType}`] : '';
  }
  getDungeonBgPath(): string | undefined {
    return this.dungeonType ? `System/Guild/Textures/Boss/BossBg${this.dungeonType}` : undefined;
  }
  getBossSpinePath(): string | undefined {
    return this.dungeonType ? `System/Guild/Prefabs/Boss/BossSpine${this.dungeonType}` : undefined;
  }
}
