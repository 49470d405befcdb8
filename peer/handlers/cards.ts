/*
 * Sells month cards and a permanent card, and mails their daily rewards. The Cards part keeps one
 * term per card with its rewards, its end and the day of the next mail. A seller checks a purchase
 * and returns a function that delivers it; delivery goes through subscribe, which updates the
 * term. Mails aren't sent by a timer: they catch up on a new login day and whenever a card is
 * bought.
 */
import { CARD_DAYS, monthCards } from '#content/cards/offers';
import { item } from '#content/items/loots';
import { pb } from '#protocol/pb';
import { midnight } from '../calendar';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { sendMail } from '../rules/Mailbox';
import type { Seller } from '../rules/purchases';
import { row, rows } from '../tables';
import { Privileges } from './privileges';

const {
  ACTIVITY_TYPE_MONTH_CARD: MONTH,
  ACTIVITY_TYPE_DISCOUNT_MONTH_CARD: DISCOUNT,
  ACTIVITY_TYPE_PERMANENT_CARD: PERMANENT,
} = pb.ACTIVITY_TYPE;
const { RED_DOT_TYPE: Dot, ERR_CODE } = pb;
/**
 * Larger than any real time, so the comparison with the end in sendDailyMails holds for permanent
 * cards without a special case.
 */
const FOR_GOOD = Number.MAX_SAFE_INTEGER;

/** A player's subscription to one card. */
interface Term {
  name: string;
  loots: pb.Loot[];
  /** When the card expires (Unix seconds). Permanent cards have `FOR_GOOD`. */
  end: number;
  /** When the next daily reward is due: midnight of that day (Unix seconds). */
  nextMail: number;
}

/** A player's month cards and permanent card. */
class Cards {
  readonly terms = new Map<pb.MONTH_CARD_TYPE | 'permanent', Term>();
}

const discountTaken = (player: Player, run: pb.ActivityInfo, type: pb.MONTH_CARD_TYPE) =>
  player.counter(`card discount ${run.ScheduleID} ${type}`);

/** Mails all daily rewards that are due, including those for days without a login. */
function sendDailyMails(player: Player): void {
  for (const term of player.part(Cards).terms.values())
    for (; term.nextMail <= player.now && term.nextMail < term.end; term.nextMail = midnight(term.nextMail, 1))
      sendMail(player, { title: `${term.name}每日奖励`, message: `这是${term.name}为你准备的每日奖励，请查收。`, loots: term.loots });
}

/** Activates a card from today, or extends an active one. */
function subscribe(player: Player, card: pb.MONTH_CARD_TYPE | 'permanent', name: string, DayLoots: readonly pb.Loot[]): void {
  // Settles the old term first, since the new entry below replaces its rewards and nextMail. Days
  // already due are thus paid with the old rewards.
  sendDailyMails(player);
  const { terms } = player.part(Cards);
  const former = terms.get(card);
  const today = midnight(player.now);
  // Extension starts at the later of today and the old end, so unused days are kept and a lapsed
  // card starts afresh. With 30 card days, a card that ends on day 31 and is renewed on day 20
  // ends on day 61.
  const end = card === 'permanent' ? FOR_GOOD : midnight(Math.max(today, former?.end ?? 0), CARD_DAYS);
  // After the settlement above, an active card's nextMail is already tomorrow. Taking the later
  // date prevents a second mail for today, while a lapsed card skips the days without a
  // subscription.
  terms.set(card, { name, loots: DayLoots.map(loot => new pb.Loot({ ...loot })), end, nextMail: Math.max(today, former?.nextMail ?? 0) });
  sendDailyMails(player);
}

const sellMonthCard: Seller = (player, id) => {
  const prices = rows('MouthlyCardPurchase').find(({ PurchaseId, RenewPurchaseId }) => id === PurchaseId || id === RenewPurchaseId);
  // Undefined means that the purchase ID isn't one of this seller's.
  if (!prices) return undefined;
  const { ActivityId, Type } = prices;
  const run = player.activities.get({ ActivityID: ActivityId });
  // The limit applies to the first-purchase ID of a discount card, not to its renewal ID. The
  // counter's key holds the schedule ID, so another run of the offer counts separately.
  const discount = run.ActivityType === DISCOUNT && id === prices.PurchaseId ? discountTaken(player, run, Type) : undefined;
  ensure(!discount?.value, ERR_CODE.ERR_CODE_LIMIT_REACHED);
  // Renewal needs an earlier term of this card type. An expired one will do, because terms are not
  // removed.
  ensure(id === prices.PurchaseId || player.part(Cards).terms.has(Type));
  return () => {
    const { ActLoots, DayLoots } = row('MouthlyCard', { ActivityId, Type });
    discount?.claim();
    subscribe(player, Type, monthCards.find(card => card.Type === Type)?.name ?? '', DayLoots);
    return { Reward: [player.give(ActLoots)] };
  };
};

const sellPermanentCard: Seller = (player, id) => {
  const card = rows('PermanentCard').find(({ PurchaseId }) => PurchaseId === id);
  if (!card) return undefined;
  player.activities.get({ ActivityID: card.ActivityId });
  ensure(!player.part(Cards).terms.has('permanent'), ERR_CODE.ERR_CODE_LIMIT_REACHED);
  return () => {
    const items = rows('PermanentCardPrivilege').flatMap(({ PrivilegeItem }) => (PrivilegeItem ? [{ ...PrivilegeItem }] : []));
    // For an exclusive title, the privilege's Value is the ID of the title item, which is given
    // along with the card's other rewards below.
    const titles = items.filter(({ PrivilegeType }) => PrivilegeType === pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_EXCLUSIVE_TITLE);
    player.part(Privileges).bySource.set('permanent card', { items });
    subscribe(player, 'permanent', '终身卡', card.DayLoots);
    // Leave out the VIP experience, since the payment itself gives it.
    const loots = card.ActLoots.filter(({ PropID }) => PropID !== pb.PROP_ID.PROP_ID_VIP_EXP);
    return { Reward: [player.give([...loots, ...titles.map(({ Value }) => item(Value))])] };
  };
};

/** Lights the red dot once for each offer. It stays until the player has opened the offer. */
function advertise(player: Player): void {
  const discount = player.activities.find({ ActivityType: DISCOUNT });
  // Asking also marks the offer as advertised. The discount must therefore be tested before isNews
  // below, or its one chance would be used up while no offer is running.
  const isNews = (key: string): boolean => player.counter(`advertised ${key}`).value++ === 0;
  if (isNews('permanent card')) player.setRedDot(Dot.RED_DOT_TYPE_PERMANENT_CARD, 1);
  if (discount && isNews(`card discount ${discount.ScheduleID}`)) player.setRedDot(Dot.RED_DOT_TYPE_DISCOUNT_MONTH_CARD, 1);
}

export default (handlers: Handlers): void => {
  handlers.activity(MONTH, { runs: 'permanent' });
  handlers.activity(PERMANENT, { runs: 'permanent' });
  handlers.activity(DISCOUNT, { runs: 'newcomer', ResID: 4 });
  handlers.sell(sellMonthCard);
  handlers.sell(sellPermanentCard);
  handlers.onLogin((_, player) => advertise(player));
  handlers.onDeed(({ type }, player) => {
    if (type === pb.TASK_TYPE.TASK_TYPE_LOGIN_DAY) sendDailyMails(player);
  });

  handlers.on(pb.GetMonthCardInfoReq, (_, { player }) => {
    const { terms } = player.part(Cards);
    const run = player.activities.find({ ActivityType: DISCOUNT });
    const discounts =
      run &&
      monthCards.map(({ Type }) => ({
        ActivityID: run.ActivityID,
        DiscountEndTime: run.EndTime,
        IsSubscribed: discountTaken(player, run, Type).value > 0,
      }));
    // EndTime is undefined for a card that was never bought. An expired card still reports its
    // past end.
    return { MonthCardInfos: monthCards.map(({ Type }) => ({ Type, EndTime: terms.get(Type)?.end })), DiscountMonthCardInfo: discounts };
  });
  handlers.on(pb.GetPermanentCardInfoReq, (_, { player }) => ({
    PermanentCardInfo: { IsActivate: player.part(Cards).terms.has('permanent') },
  }));
};
