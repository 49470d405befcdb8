import { BaseData } from '#framework/base/BaseData';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import type { HeroData } from '#heroes/team/HeroData';
import { LootManager } from '#items/loot/LootManager';
import type { BasePropData } from '#items/records/BasePropData';
import { pb } from '#protocol/pb';
import type { HeroPubInfoData } from './HeroPubInfoData';
import { PubConfigManager } from './PubConfigManager';

const logger = new Logger('PubHeroCardData');

/** One hero on offer. What he is worth follows the bet on his board. */
export class PubHeroCardData extends BaseData {
  readonly isRecruit: boolean;
  readonly unitID: number;
  /** As he would join. */
  readonly level: number;
  readonly star: number;
  /** At a bet of 1. */
  readonly oriChipCount: number;
  private multiplier = 1;
  private readonly board: HeroPubInfoData;
  private readonly hero: HeroData | undefined;
  /** Of a rate-up pool, at a bet of 1. */
  private readonly points: BasePropData | null;

  constructor({ IsRecruit, UnitID, NewHeroInfo, ChipCount }: pb.RandomHeroInfo, board: HeroPubInfoData) {
    super();
    this.board = board;
    this.isRecruit = IsRecruit > 0;
    this.unitID = UnitID;
    this.level = NewHeroInfo?.Level ?? 0;
    this.star = NewHeroInfo?.Star ?? 0;
    this.oriChipCount = ChipCount;
    this.hero = services.TeamModule.getHeroDataById(UnitID);
    if (!this.hero) logger.error('attemp find HeroData is Null ! unitID: ', UnitID);
    const activity = board.getActivityData();
    const row = activity && this.hero && PubConfigManager.Instance.getHeroPubUpPointByParams(activity.activityID, this.hero);
    this.points = LootManager.Instance.createPropData(row?.Loot, true);
  }

  get quality(): pb.HERO_QUALITY {
    return this.hero?.Quality ?? pb.HERO_QUALITY.HERO_QUALITY_GRAY;
  }
  get heroName(): string {
    return this.hero?.HeroName ?? '未知';
  }
  get curLevelCutNum(): number {
    return this.hero?.CurChip ?? 0;
  }
  get curLevelMaxNum(): number {
    return this.hero?.CurLvlChipMax ?? 0;
  }

  get bet(): number {
    return this.board.BetNum;
  }
  /** Still to be won. */
  get chipCount(): number {
    return this.isRecruit ? 0 : this.oriChipCount * this.bet;
  }
  getTotalChipCount(): number {
    return this.oriChipCount * this.bet * this.multiplier;
  }
  get surprised(): number {
    return this.multiplier;
  }
  set surprised(multiplier: number) {
    this.multiplier = Math.max(1, multiplier);
  }
  get showSurprised(): boolean {
    return this.multiplier > 1;
  }
  getSurprisedPath(): string {
    return `${ResourceConst.PUB_TEXTURE_PATH}surprised_x${this.multiplier}`;
  }

  /** It carries points, taken or not. */
  get isHaveScore(): boolean {
    return !!this.points;
  }
  get haveScore(): boolean {
    return this.isHaveScore && !this.isRecruit;
  }
  getHeroScore(): number {
    return (this.points?.getPropCount() ?? 0) * this.bet;
  }
  getHeroScoreIcon(): string {
    return this.points?.getTexturePath() ?? '';
  }
}
