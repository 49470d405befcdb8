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

/** A card on the board. Its numbers of clips and points depend on the board's bet. */
export class PubHeroCardData extends BaseData {
  /** True if the card has been drawn. */
  readonly isRecruit: boolean;
  readonly unitID: number;
  /** The hero's level after being recruited. */
  readonly level: number;
  readonly star: number;
  /** The hero's clips at a bet of 1. */
  readonly oriChipCount: number;
  private multiplier = 1;
  private readonly board: HeroPubInfoData;
  private readonly hero: HeroData | undefined;
  /** The card's points at a bet of 1; null outside rate-up pools. */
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
  /** Number of the hero's clips that the player has. */
  get curLevelCutNum(): number {
    return this.hero?.CurChip ?? 0;
  }
  /** Number of clips that the hero's next level requires. */
  get curLevelMaxNum(): number {
    return this.hero?.CurLvlChipMax ?? 0;
  }

  get bet(): number {
    return this.board.BetNum;
  }
  /** The clips that can still be won; 0 for a drawn card. */
  get chipCount(): number {
    return this.isRecruit ? 0 : this.oriChipCount * this.bet;
  }
  /** The clips including a surprise, even if the card has been drawn. */
  getTotalChipCount(): number {
    return this.oriChipCount * this.bet * this.multiplier;
  }
  /** The factor by which a surprise multiplies the clips; 1 for no surprise. */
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

  /** Whether the card has points, even if it has been drawn. */
  get isHaveScore(): boolean {
    return !!this.points;
  }
  /** Whether the card has points that can still be won. */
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
