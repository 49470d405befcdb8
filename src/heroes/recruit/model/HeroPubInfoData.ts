import type { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseData } from '#framework/base/BaseData';
import { GameTime } from '#framework/clock/GameTime';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { AutoRecruitSettingData } from './AutoRecruitSettingData';
import { HeroPubBonusInfoData } from './HeroPubBonusInfoData';
import { HeroPubConsumeData } from './HeroPubConsumeData';
import { PubHeroCardData } from './PubHeroCardData';

const { HERO_QUALITY_PURPLE, HERO_QUALITY_GOLD } = pb.HERO_QUALITY;

/** The board of a pool. Each reply of the server updates this record and replaces its cards. */
export class HeroPubInfoData extends BaseData {
  readonly scheduleID: number;
  /** Time (Unix seconds) at which the server replaces the board; 0 marks the board as outdated. */
  ChangeTime = 0;
  /** The cards on the board. */
  RandomHeroDatas: readonly PubHeroCardData[] = [];
  /** The board's number. It is sent with each recruit, so that the server can refuse one on a board that it has replaced. */
  Index = 0;
  FreeRefreshTimes = 0;
  /** How often the player can still replace the board today; negative if there is no limit. */
  private refreshesLeft = -1;
  private readonly bonus = new HeroPubBonusInfoData();
  private readonly consume = new HeroPubConsumeData();
  private readonly auto = new AutoRecruitSettingData();

  constructor(scheduleID: number) {
    super();
    this.scheduleID = scheduleID;
  }

  /** Updates the board from the server's reply. With `keepBet`, keeps the bet that the player chose for automatic recruiting. */
  initWithMsg(info: pb.HeroPubInfo, keepBet = services.PubModule.IsAutoRecruiting): void {
    this.ChangeTime = info.ChangeTime;
    if (info.RandomHeroInfos.length) this.RandomHeroDatas = info.RandomHeroInfos.map(card => new PubHeroCardData(card, this));
    this.bonus.initWithMsg(info.HeroPubBonusInfo, this.scheduleID);
    this.Index = info.Index;
    this.FreeRefreshTimes = info.FreeRefreshTimes;
    this.auto.todayRecruitNum = info.AutoRecruitTimes;
    this.refreshesLeft = info.DayLeftRefreshCount;
    const taken = this.RandomHeroDatas.filter(({ isRecruit }) => isRecruit).length;
    this.consume.initWithParams(keepBet ? this.BetNum : info.BetNum, taken, this.scheduleID, info.Round);
  }

  getBonusData(): HeroPubBonusInfoData {
    return this.bonus;
  }
  getConsumeData(): HeroPubConsumeData {
    return this.consume;
  }
  getAutoRecruitData(): AutoRecruitSettingData {
    return this.auto;
  }
  getActivityData(): BaseActivityData | null {
    return this.scheduleID > 0 ? services.ActivityModule.getActivityData(this.scheduleID) : null;
  }

  // --- time

  /** Seconds until the server replaces the board; negative once the time is over. */
  get LeftTime(): number {
    return this.ChangeTime - GameTime.getGameTime();
  }
  get IsValid(): boolean {
    return this.ChangeTime !== 0 && this.LeftTime > 0;
  }
  getIsCanRefresh(): boolean {
    return this.refreshesLeft !== 0;
  }
  getRemainRefreshLabel(): string {
    return this.refreshesLeft > 0 ? Formatter.formatText(languages.pub_up_recruit_remain_refresh, this.refreshesLeft) : '';
  }

  // --- cards

  get BetNum(): number {
    return this.consume.betNum;
  }
  get CurConsume(): pb.Cost | null {
    return this.consume.getPropConsume();
  }
  /** Number of cards that have been drawn from the board. */
  get CurRecruitNum(): number {
    return this.consume.recruitNum;
  }
  /** True if no card has been drawn yet. */
  get IsNewRound(): boolean {
    return this.consume.getIsNewRound();
  }
  getRandomHeroCount(): number {
    return this.RandomHeroDatas.length;
  }
  getIsRecruitAny(): boolean {
    return this.RandomHeroDatas.some(({ isRecruit }) => isRecruit);
  }
  setBet(bet: number): void {
    if (bet !== this.BetNum) this.consume.changeBet(bet);
  }
  /** Multiplies the clips of a drawn card. */
  setSurprised(multiplier: number, index: number): void {
    const card = this.RandomHeroDatas[index];
    if (card) card.surprised = multiplier;
  }
  getUnRecruitCards(): PubHeroCardData[] {
    return this.RandomHeroDatas.filter(({ isRecruit }) => !isRecruit);
  }
  isRecruitAble(): boolean {
    return this.getUnRecruitCards().length > 0;
  }
  private offers(least: pb.HERO_QUALITY): boolean {
    return this.getUnRecruitCards().some(({ quality }) => quality >= least);
  }
  /** Whether the board has an undrawn hero of such quality that the player is warned before giving it up. */
  getGiveUpTip(): boolean {
    return this.offers(HERO_QUALITY_GOLD);
  }
  isShowGiveUp(): boolean {
    return !this.IsNewRound && this.offers(HERO_QUALITY_PURPLE);
  }
  getIsShowBet(): boolean {
    return !this.isShowGiveUp() && this.consume.getBetConfigLength() >= 2;
  }

  // --- automatic recruiting

  getIsShowAutoRecruit(): boolean {
    const feature = pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_AUTO_RECRUIT;
    return this.scheduleID <= 0 && !this.getIsRecruitAny() && services.FeatureUnlockModule.isFeatureUnlock(feature);
  }
  /** Whether the board has a hero at whom automatic recruiting stops. Drawn cards count as well. */
  getIsHasConformAutoRecruitHero(): boolean {
    return this.RandomHeroDatas.some(({ quality }) => quality >= this.auto.getQualityUp());
  }
  setAutoRecruitTag(tag: boolean): void {
    this.auto.setAutoTag(tag);
    if (!tag) services.PubModule.IsAutoRecruiting = false;
  }
}
