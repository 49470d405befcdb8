/*
 * Runs a savings event: spending tickets fills a bank, and buying the current stage lets the
 * player claim what it holds. Spending reaches the bank through onDeed, the sale marks the stage
 * as paid, and a claim gives the savings and opens the next stage. The claim of the last stage
 * closes the bank for the rest of the run.
 */
import { piggyBank } from '#content/cards/offers';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';

const { ACTIVITY_TYPE_PIGGY_BANK: ActivityType } = pb.ACTIVITY_TYPE;
const { EachCost, StoreLoot, stages } = piggyBank;

/** A player's savings in one run of the activity. */
class PiggyBank {
  stage = 0;
  /** Tickets spent since the activity started. */
  spentInAll: number;
  /** Tickets spent since the savings were last claimed. */
  spent: number;
  isPaid = false;
  isClaimed = false;

  constructor(player: Player) {
    // A settled player's bank starts with 9 tickets already spent, so it isn't empty at first
    // sight.
    this.spent = this.spentInAll = player.isSettled ? 9 : 0;
  }

  /**
   * Only full portions count. If each 2 tickets store 5, then 9 tickets store 20, or less if the
   * stage holds less.
   */
  get saved(): number {
    return Math.min(stages[this.stage].holds, Math.floor(this.spent / EachCost.Value) * StoreLoot.Value);
  }
  get isLast(): boolean {
    return this.stage === stages.length - 1;
  }
}

const bankOf = (player: Player, { ScheduleID } = player.activities.get({ ActivityType })): PiggyBank => player.part(PiggyBank, ScheduleID);

function infoOf(player: Player) {
  const bank = bankOf(player);
  const { id, holds } = stages[bank.stage];
  return {
    ActivityID: player.activities.get({ ActivityType }).ActivityID,
    PurchaseID: id,
    EachCost,
    StoreLoot,
    CurProgress: bank.saved,
    TargetProgress: holds,
    IsPaid: bank.isPaid,
    IsClaimed: bank.isClaimed,
    IsMaxStage: bank.isLast,
    TotalCost: { ...EachCost, Value: bank.spentInAll },
  };
}

export default (handlers: Handlers): void => {
  handlers.activity(ActivityType, {
    runs: 'event',
    days: 14,
    unclaimed: {
      name: '金猪存钱罐',
      loots(player, run) {
        // Savings that were never paid for aren't returned when the run ends.
        const { isPaid, isClaimed, saved } = bankOf(player, run);
        return isPaid && !isClaimed && saved ? [{ ...StoreLoot, Value: saved }] : [];
      },
    },
  });
  handlers.onDeed(({ type, id, amount }, player) => {
    if (type !== pb.TASK_TYPE.TASK_TYPE_CONSUME_PROP || id !== EachCost.PropID || !player.activities.find({ ActivityType })) return;
    const bank = bankOf(player);
    bank.spentInAll += amount;
    // isClaimed is set only by the last stage. After that the total still grows, but nothing more
    // is saved.
    if (!bank.isClaimed) bank.spent += amount;
  });
  handlers.sell((player, PurchaseID) => {
    if (!stages.some(({ id }) => id === PurchaseID)) return undefined;
    const bank = bankOf(player);
    // Only the current stage can be bought, and only once.
    ensure(stages[bank.stage].id === PurchaseID && !bank.isPaid, pb.ERR_CODE.ERR_CODE_LIMIT_REACHED);
    return () => {
      bank.isPaid = true;
      return {};
    };
  });

  handlers.on(pb.GetPiggyBankInfoReq, (_, { player }) => ({ PiggyBankInfo: infoOf(player) }));
  handlers.on(pb.GetPiggyBankRewardReq, (_, { player }) => {
    const bank = bankOf(player);
    ensure(bank.isPaid);
    ensure(!bank.isClaimed, pb.ERR_CODE.ERR_CODE_ALREADY_CLAIMED);
    // An empty bank gives no reward, but the paid stage is still used up.
    const Rewards = bank.saved ? [player.give({ ...StoreLoot, Value: bank.saved })] : [];
    // An earlier stage restarts at 0 and must be paid for again. Tickets spent beyond what the
    // stage could hold don't carry over, while spentInAll stays.
    if (bank.isLast) bank.isClaimed = true;
    else Object.assign(bank, { stage: bank.stage + 1, spent: 0, isPaid: false });
    return { Rewards, PiggyBankInfo: infoOf(player) };
  });
};
