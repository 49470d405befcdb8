import { attributesOfBuff } from '#framework/util/attributes';
import { pb } from '#protocol/pb';

/** A buff for all heroes of a player. It is valid for the guild's current level. */
export class GuildBossHeroBuffItemData {
  readonly BuffID: number;
  /** 0 if the player doesn't have the buff yet. */
  readonly BuffLevel: number;
  readonly BuffTypeID: number;
  readonly BuffAttrInfos: readonly pb.AttrInfo[];

  constructor(info: pb.GuildBossHeroBuffInfo | null) {
    this.BuffID = info?.BuffID ?? 0;
    this.BuffLevel = info?.BuffLevel ?? 0;
    this.BuffTypeID = info?.BuffTypeID ?? 0;
    this.BuffAttrInfos = attributesOfBuff(this.BuffID);
  }
}

/** A buff that can be bought or raised. */
export class GuildBossBuffBuyData {
  BuffItemData = new GuildBossHeroBuffItemData(null);
  Status: pb.GUILD_BOSS_BUY_BUFF_STATUS_TYPE = pb.GUILD_BOSS_BUY_BUFF_STATUS_TYPE.GUILD_BOSS_BUY_BUFF_STATUS_INIT;
  Cost: pb.Cost | undefined;

  init({ BuffInfo, BuyStatus, Costs }: pb.GuildBossBuffBuyInfo): void {
    this.BuffItemData = new GuildBossHeroBuffItemData(BuffInfo);
    this.Status = BuyStatus;
    this.Cost = Costs[0];
  }
}
