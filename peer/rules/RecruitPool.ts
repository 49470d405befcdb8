/*
 * Deals a player's recruit cards, prices them and picks one when the player recruits. A
 * `RecruitPool` is a short-lived view on a saved `RecruitBoard`, and constructing one may already
 * deal new cards if the old ones have expired. All chance goes through `roll`, which advances the
 * board's saved count. Nothing here charges a price or hands over a hero: `take` only marks the
 * card and returns what the recruit yields. The price depends on the cards taken so far, so it has
 * to be asked for before `take`.
 */
import { betsForSureHero, clipsOnCard, firstRecruits, odds, rateUp, surprises } from '#content/recruit/pools';
import { heroes, type WorldHero } from '#content/world';
import { costAt, costInRound, discounted, refreshPrice } from '#heroes/recruit/model/prices';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { privilegesOf } from '../handlers/privileges';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { row, rows } from '../tables';
import { drawNumber } from '../world/luck';
import { teamLevelOf } from './itemUse';
import { Team } from './Team';

const { ERR_CODE, PRIVILEGE_TYPE, PROP_ID, HERO_PUB_UP_POINT_TYPE: PointType } = pb;
const CARDS = 3;
const everyHero: readonly WorldHero[] = Object.values(heroes);
const heroOf = (id: number): WorldHero => everyHero.find(hero => hero.id === id) ?? refuse(ERR_CODE.ERR_CODE_CONFIG_NOT_FOUND);

/** A player's cards in one pool. */
export class RecruitBoard {
  cards: { id: number; isTaken: boolean }[] = [];
  changeTime = 0;
  /** Number of times that cards were dealt. */
  round = 0;
  bet = 1;
  /** Bets since the last guaranteed hero. */
  luck = 0;
  wished: number = rateUp.heroes[0].id;
  /** Count of used random numbers. It is saved, so that the results stay the same after a restart. */
  rolls = 0;
  /** For tests: hero ids of the next boards. */
  readonly stacked: number[][] = [];
}

/** The permanent recruit pool or that of an activity, for the duration of a request. */
export class RecruitPool {
  readonly board: RecruitBoard;
  private readonly player: Player;
  private readonly scheduleID: number;
  /** 0 for the permanent pool. */
  private readonly ActivityID: number;

  constructor(player: Player, ScheduleID: number) {
    this.player = player;
    this.scheduleID = ScheduleID;
    // A `ScheduleID` of 0 stays 0 without looking for an activity. Any other must belong to a
    // running one, or `get` refuses the request.
    this.ActivityID =
      ScheduleID && player.activities.get({ ScheduleID, ActivityType: pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HERO_PUB_UP }).ActivityID;
    // The board is kept per run, so luck and cards don't carry over from one run to the next.
    this.board = player.part(RecruitBoard, ScheduleID);
    // A new board has a `changeTime` of 0, so it counts as expired and gets its first cards here.
    const left = this.board.changeTime - player.now;
    // More time is left only if the computer's clock has been set back.
    if (left <= 0 || left > row('HeroPubConst').TimeFreshInterval) this.deal();
  }

  get isRateUp(): boolean {
    return this.ActivityID !== 0;
  }
  get takenCount(): number {
    return this.board.cards.filter(({ isTaken }) => isTaken).length;
  }
  get refreshes() {
    return this.player.counter(`recruit refreshes ${this.scheduleID}`, 'day');
  }
  /**
   * Shared by all pools, unlike the refreshes, whose key contains the run.
   */
  get autoRecruits() {
    return this.player.counter('automatic recruits', 'day');
  }
  private get fullLuck(): number {
    return this.isRateUp ? rateUp.betsForSureHero : betsForSureHero;
  }
  get info(): Plain<pb.HeroPubInfo> {
    // Luck may exceed the full amount until the next deal uses it up, so the progress shown is
    // capped. A pool without a daily limit of refreshes reports -1.
    const { cards, changeTime, round, bet, luck, wished } = this.board;
    return {
      ChangeTime: changeTime,
      RandomHeroInfos: cards.map(({ id, isTaken }) => ({
        IsRecruit: Number(isTaken),
        UnitID: id,
        NewHeroInfo: { Level: 1 },
        ChipCount: clipsOnCard[heroOf(id).quality],
      })),
      HeroPubBonusInfo: {
        BonusType: pb.HERO_PUB_BONUS_TYPE.HERO_PUB_BONUS_TYPE_NORMAL,
        CurProgress: Math.min(luck, this.fullLuck),
        MaxProgress: this.fullLuck,
        ...(this.isRateUp && { BonusHero: wished, BonusIndex: 1 }),
      },
      Index: round,
      Round: round,
      BetNum: bet,
      PayRefreshTimes: this.refreshes.value,
      AutoRecruitTimes: this.autoRecruits.value,
      DayLeftRefreshCount: this.isRateUp ? this.refreshes.left(rateUp.refreshesADay) : -1,
    };
  }

  // --- chance

  /** Returns a random integer from 0 to below `sides`. */
  private roll(sides: number): number {
    // Each call uses up one number, so adding, removing or reordering rolls changes the results
    // that follow.
    return drawNumber(this.player, this.board.rolls++, 'recruit', this.scheduleID) % sides;
  }
  private oneOf<T>(list: readonly T[]): T {
    return list[this.roll(list.length)];
  }
  private anyHero(): number {
    // They have a share of their own, and are not dealt with the others.
    const featured: readonly WorldHero[] = this.isRateUp ? rateUp.heroes : [];
    if (featured.length && this.roll(100) < rateUp.percent) return this.oneOf(featured).id;
    // Walks through the shares until the roll is used up. With shares of 70, 20 and 10, a roll of
    // 75 leaves 5 after the first and falls below 0 at the second. The shares must add up to at
    // least 100, or a high roll finds no quality.
    let rest = this.roll(100);
    const [quality] = Object.entries(odds).find(([, percent]) => (rest -= percent) < 0)!;
    return this.oneOf(everyHero.filter(hero => hero.quality === Number(quality) && !featured.includes(hero))).id;
  }
  /** Ids of heroes that a new player is guaranteed to get first and doesn't have yet. */
  private get promised(): number[] {
    // Computed anew on each access, so a hero drops out once the team has it, and `deal` can add
    // to its own copy.
    return this.isRateUp ? [] : firstRecruits.map(({ id }) => id).filter(id => !this.player.part(Team).heroes.has(id));
  }
  deal(): void {
    const { board, promised } = this;
    // Subtracts the full amount instead of resetting, so that surplus bets count towards the next
    // guaranteed hero: 105 with a limit of 100 leaves 5.
    if (board.luck >= this.fullLuck) {
      board.luck -= this.fullLuck;
      promised.push(this.isRateUp ? board.wished : this.oneOf(everyHero.filter(({ quality }) => quality >= 5)).id);
    }
    // Random cards fill only the places that promised heroes leave free.
    const ids = board.stacked.shift() ?? Array.from({ length: CARDS - promised.length }, () => this.anyHero());
    // A stacked board of three is used as it is. Otherwise each promised hero goes to a random
    // position, the end included, so its place gives nothing away.
    for (const id of ids.length < CARDS ? promised : []) ids.splice(this.roll(ids.length + 1), 0, id);
    board.cards = ids.map(id => ({ id, isTaken: false }));
    board.changeTime = this.player.now + row('HeroPubConst').TimeFreshInterval;
    board.round++;
  }

  // --- prices

  get refreshPrice(): Plain<pb.Cost> {
    const { FiveMinDiamond } = this.isRateUp ? row('HeroPubUpRefresh', { ActivityID: this.ActivityID }) : row('HeroPubConst');
    return { PropID: PROP_ID.PROP_ID_GEM, Value: refreshPrice(this.board.changeTime - this.player.now, FiveMinDiamond) };
  }
  /** Returns the price of the next card. Refuses the request if the bet isn't available. */
  priceAt(Bet: number): Plain<pb.Cost> {
    const { PropID, Value } = this.costAt(Bet) ?? refuse(ERR_CODE.ERR_CODE_CONFIG_NOT_FOUND);
    const rebate = privilegesOf(this.player).find(
      ({ PrivilegeType }) => PrivilegeType === PRIVILEGE_TYPE.PRIVILEGE_TYPE_HERO_RECRUIT_COIN_REDUCE,
    );
    // The rebate is in ten-thousandths and applies to coins only: a value of 1000 is passed on as
    // 0.1.
    return { PropID, Value: PropID === PROP_ID.PROP_ID_COIN && rebate?.Value ? discounted(Value, rebate.Value / 10_000) : Value };
  }
  private costAt(Bet: number): pb.Cost | null | undefined {
    const level = teamLevelOf(this.player);
    if (!this.isRateUp) {
      const { ShowLevel, Cost } = row('HeroPubBet', { Bet });
      ensure(ShowLevel <= level, ERR_CODE.ERR_CODE_FEATURE_LOCKED);
      return costAt(Cost, this.takenCount);
    }
    const { OpenLevel, CostID } = row('HeroPubUpBet', { ActivityID: this.ActivityID, Bet, IsEnable: 1 });
    ensure(OpenLevel < level, ERR_CODE.ERR_CODE_FEATURE_LOCKED);
    return costInRound(row('HeroPubUpCost', { CostID: CostID[this.takenCount] }).Costs, this.board.round);
  }

  // --- a recruit

  /** Takes one of the remaining cards. */
  take(bet: number) {
    const { board } = this;
    const open = board.cards.filter(({ isTaken }) => !isTaken);
    // Needs at least one open card. The first promised hero is picked if it lies on the board;
    // otherwise each open card is equally likely.
    const card = open.find(({ id }) => id === this.promised[0]) ?? this.oneOf(open);
    const hero = heroOf(card.id);
    const index = board.cards.indexOf(card);
    let rest = this.roll(100);
    // Works like the choice of quality, but the shares may add up to less than 100. A roll beyond
    // them all means no surprise, hence a factor of 1.
    const surprise = surprises.find(({ percent }) => (rest -= percent) < 0)?.times ?? 1;
    card.isTaken = true;
    board.bet = bet;
    board.luck += bet;
    // `open` was listed before the card was marked, so a length of 1 means that this was the last
    // one.
    return { hero, index, surprise, clips: clipsOnCard[hero.quality] * bet, points: this.pointsOf(hero), isLast: open.length === 1 };
  }
  private pointsOf({ id, quality }: WorldHero): pb.Loot[] {
    const own = rows('HeroPubUpPoint').filter(({ ActivityID }) => ActivityID === this.ActivityID);
    const pointsFor = (type: pb.HERO_PUB_UP_POINT_TYPE, value: number) =>
      own.find(one => one.PointType === type && one.TypeValue === value)?.Loot;
    // Points set for the hero itself replace those for its quality; they are not added together.
    const loot = pointsFor(PointType.HERO_PUB_UP_POINT_TYPE_HERO_ID, id) ?? pointsFor(PointType.HERO_PUB_UP_POINT_TYPE_QUALITY, quality);
    return loot ? [loot] : [];
  }
}
