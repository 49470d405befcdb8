import { BaseData } from '#framework/base/BaseData';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { PropModule } from '#items/props/PropModule';
import { pb } from '#protocol/pb';
import { PubConfigManager } from './PubConfigManager';
import { discounted, tenths } from './prices';
import type { HeroPubUpBetConfigData } from './rateUpRecords';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.PUB_BET_CHANGE]: [bet: number];
  }
}

const priceColours = { plain: 0xffffff, discounted: 0xfae02a, short: 0xff0000 };
const logger = new Logger('HeroPubConsumeData');

/** The bet on a board, and the price of the next recruit. */
export class HeroPubConsumeData extends BaseData {
  betNum = 0;
  /** Number of cards that have been drawn from the board. */
  recruitNum = 0;
  private round = 0;
  private isPermanent = true;
  /** The bets of a rate-up pool, including those for which the team's level is too low. */
  private upBets: readonly HeroPubUpBetConfigData[] = [];
  private cost: pb.Cost | null | undefined;

  /** Takes the server's bet, even if it isn't available at the team's level. */
  initWithParams(bet: number, recruitNum: number, scheduleID: number, round: number): void {
    this.betNum = bet;
    this.recruitNum = recruitNum;
    this.round = round;
    this.isPermanent = scheduleID <= 0;
    const activity = this.isPermanent ? null : services.ActivityModule.getActivityData(scheduleID);
    if (activity) {
      this.upBets = PubConfigManager.Instance.getHeroPubUpBetCfgDataList(activity.activityID);
      if (!this.upBets.length) logger.error('attemp find HeroPubUpBet isNULL ! activityID: ', activity.activityID);
    }
    this.findCost();
  }
  private findCost(): void {
    const { betNum, recruitNum, round } = this;
    const tables = PubConfigManager.Instance;
    if (this.isPermanent) {
      this.cost = tables.getCostTypeByBet(betNum, recruitNum);
      return;
    }
    const row = this.upBets.find(({ Bet }) => Bet === betNum);
    if (!row) return void logger.error('attemp find HeroPubUpBet Config is NULL ! bet: ', betNum);
    this.cost = row.getConsumeData(recruitNum, round);
    if (!this.cost) logger.error('attemp init PubUp Recruit Cost is FAIL ! recruitNum: ', recruitNum, ' Round: ', round);
  }

  // --- the bet

  /** The available bets, ascending. They depend on the team's level, which may change while the board stays. */
  private get bets(): readonly number[] {
    const level = services.TeamModule.Data.TeamLevel.Value;
    const open = this.isPermanent
      ? PubConfigManager.Instance.getShowBetByLevel(level)
      : this.upBets.filter(({ OpenLevel }) => OpenLevel < level);
    return open.map(({ Bet }) => Bet);
  }
  get MinBet(): number {
    return this.bets[0] ?? 1;
  }
  get MaxBet(): number {
    return this.bets.at(-1) ?? 3;
  }
  getIsMinBet(): boolean {
    return this.betNum <= this.MinBet;
  }
  getIsMaxBet(): boolean {
    return this.betNum >= this.MaxBet;
  }
  getBetConfigLength(): number {
    return this.bets.length;
  }
  getIsNewRound(): boolean {
    return this.recruitNum === 0;
  }
  /** The highest available bet up to the given one. If all are higher, the lowest. */
  clampBet(bet: number): number {
    return this.bets.findLast(offered => offered <= bet) ?? this.bets[0] ?? 0;
  }
  changeBet(wanted: number): void {
    const bet = this.clampBet(wanted);
    if (bet === this.betNum || !this.bets.length) return;
    this.betNum = bet;
    this.findCost();
    EventManager.Instance.emit(EventEnum.PUB_BET_CHANGE, bet);
  }
  /** Lowers the bet by one step. */
  lastBet(): void {
    this.stepBet(-1);
  }
  /** Raises the bet by one step. */
  nextBet(): void {
    this.stepBet(1);
  }
  private stepBet(step: number): void {
    const at = this.bets.indexOf(this.betNum);
    this.changeBet(at < 0 ? this.MaxBet : (this.bets[at + step] ?? this.betNum));
  }

  // --- the price

  getPropConsume(): pb.Cost | null {
    return this.cost ?? null;
  }
  getPropID(): number {
    return this.cost?.PropID ?? 0;
  }
  /** The price before the discount. */
  getPropCount(): number {
    return this.cost?.Value ?? 0;
  }
  isCoin(): boolean {
    return this.getPropID() === pb.PROP_ID.PROP_ID_COIN;
  }
  isRecruitTicket(): boolean {
    return this.getPropID() === pb.PROP_ID.PROP_ID_HERO_PUB_UP_TICKET;
  }
  /** The discount as a factor on the price; 1 for none. Only prices in coins are discounted. */
  getRecruitPropDiscountRate(): number {
    return (this.isCoin() && services.PrivilegeModule.tryActivePrivilege(pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_HERO_RECRUIT_COIN_REDUCE)) || 1;
  }
  /** The price after the discount. */
  getConusmeCount(): number {
    return discounted(this.getPropCount(), this.getRecruitPropDiscountRate());
  }
  get enough(): boolean {
    return !!this.cost && this.getConusmeCount() <= PropModule.Instance.getConsumePropCount(this.cost.PropID);
  }
  getIsDiscount(): boolean {
    return this.getRecruitPropDiscountRate() < 1;
  }
  getDiscountLabel(): string {
    return Formatter.formatText(languages.shop_discount_desc, tenths(this.getRecruitPropDiscountRate()));
  }
  getCostLabelColor(): number {
    if (!this.enough) return priceColours.short;
    return this.getIsDiscount() ? priceColours.discounted : priceColours.plain;
  }
  getCurrencyIcon(): string {
    return this.cost ? Formatter.formatText(ResourceConst.CURRENCY_RESOURCE_ICON_PATH, this.cost.PropID) : '';
  }
}
