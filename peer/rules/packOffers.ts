import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { midnight, type Period } from '../calendar';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { previewAt } from './previews';

const { PACK_PAY_TYPE: Pay, ERR_CODE } = pb;

/** Replies to the two requests that all activities with several packs share. */
export interface MultiPackAnswers {
  info(player: Player, run: pb.ActivityInfo): Plain<pb.MultiPackInfo>;
  claim(player: Player, run: pb.ActivityInfo, request: pb.GetMultiPackFreeRewardReq): Plain<pb.Reward>[];
}
const answers = new Map<pb.ACTIVITY_TYPE, MultiPackAnswers>();

/** Registers the replies for an activity. */
export function answerMultiPack(type: pb.ACTIVITY_TYPE, answer: MultiPackAnswers): void {
  answers.set(type, answer);
}
export const hasPacks = (type: pb.ACTIVITY_TYPE): boolean => answers.has(type);
export const answersOf = (type: pb.ACTIVITY_TYPE): MultiPackAnswers => answers.get(type) ?? refuse(ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);

/** The columns that the tables of packs share. */
export interface PackRow {
  readonly ActivityID: number;
  readonly Index: number;
  readonly PurchaseID: number;
  readonly AvailableNum: number;
  readonly StageID?: number;
  readonly PackPayType?: pb.PACK_PAY_TYPE;
  readonly Cost?: readonly pb.Cost[];
  readonly Loots?: readonly pb.Loot[];
  readonly RefreshType?: pb.REFRESH_TYPE;
}
const isDaily = ({ RefreshType }: PackRow): boolean => RefreshType === pb.REFRESH_TYPE.REFRESH_TYPE_DAILY;

/** An activity that sells the packs of a table. */
export interface PackOffer {
  readonly type: pb.ACTIVITY_TYPE;
  rows(): readonly PackRow[];
  /** Number of the current turn, from 1. After the table's last stage, the first one is repeated. */
  turn?(player: Player, run: pb.ActivityInfo): number;
  /** Returns a pack's contents, if they differ from the table's. It can refuse the purchase. */
  contents?(stall: Stall, pack: PackRow): readonly Plain<pb.Loot>[];
  /** The period after which purchase limits are reset, in addition to each turn. */
  readonly lasts?: Period;
  readonly zeroIsUnlimited?: boolean;
  /** The red dot that shows the number of free packs. */
  readonly dot?: pb.RED_DOT_TYPE;
}

/** The packs that are offered to one player. */
export class Stall {
  readonly player: Player;
  readonly stage: number;
  readonly packs: readonly PackRow[];
  /** Prefix of the counters for this turn and run. */
  readonly key: string;
  private readonly offer: PackOffer;

  constructor(offer: PackOffer, player: Player, run = player.activities.get({ ActivityType: offer.type })) {
    const rows = offer.rows().filter(pack => pack.ActivityID === run.ActivityID);
    const turn = offer.turn?.(player, run) ?? 1;
    this.offer = offer;
    this.player = player;
    this.stage = ((turn - 1) % Math.max(1, ...rows.map(pack => pack.StageID ?? 1))) + 1;
    this.packs = rows.filter(({ StageID = 1 }) => StageID === this.stage);
    this.key = `packs ${run.ScheduleID} ${turn}`;
  }

  pack(index: number): PackRow {
    return this.packs.find(({ Index }) => Index === index) ?? refuse(ERR_CODE.ERR_CODE_CONFIG_NOT_FOUND);
  }
  counter(pack: PackRow) {
    return this.player.counter(`${this.key} ${pack.Index}`, isDaily(pack) ? 'day' : this.offer.lasts);
  }
  info() {
    const ItemInfos = this.packs.map(pack => ({
      index: pack.Index,
      PaymentTimes: this.counter(pack).value,
      NextRefreshTime: isDaily(pack) ? midnight(this.player.now, 1) : 0,
    }));
    return { StageID: this.stage, ItemInfos };
  }
  /** Returns a function that counts and gives a pack. Refuses the request if the pack is sold out. */
  sale(pack: PackRow, times = 1): () => Plain<pb.Reward> {
    const limit = pack.AvailableNum || (this.offer.zeroIsUnlimited ? Number.POSITIVE_INFINITY : 0);
    ensure(this.counter(pack).left(limit) >= times, ERR_CODE.ERR_CODE_LIMIT_REACHED);
    const loots = this.offer.contents?.(this, pack) ?? pack.Loots ?? [];
    return () => {
      this.counter(pack).take(limit, times);
      return this.player.give(loots, times);
    };
  }
  /** Gives a pack that is free or costs items. */
  claim(index: number, times: number): Plain<pb.Reward>[] {
    const pack = this.pack(index);
    ensure(!pack.PurchaseID && pack.PackPayType !== Pay.PACK_PAY_TYPE_CASH, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    const give = this.sale(pack, times);
    const rewards = [...(pack.Cost?.slice(0, 1) ?? []).map(cost => this.player.pay(cost, times)), give()];
    this.light();
    return rewards;
  }
  light(): void {
    const waiting = this.packs.filter(pack => pack.PackPayType === Pay.PACK_PAY_TYPE_FREE && this.counter(pack).left(pack.AvailableNum));
    if (this.offer.dot) this.player.setRedDot(this.offer.dot, waiting.length);
  }
}

/** Sells a table's packs for money, and keeps their red dot up to date. */
export function sellPacks(handlers: Handlers, offer: PackOffer): void {
  handlers.sell((player, id) => {
    const isWanted = (pack: PackRow) => pack.PurchaseID === id;
    if (!offer.rows().some(isWanted)) return undefined;
    const stall = new Stall(offer, player);
    const give = stall.sale(stall.packs.find(isWanted) ?? refuse(ERR_CODE.ERR_CODE_ACTIVITY_NOT_OPEN));
    return () => ({ Reward: [give()] });
  });
  const { dot } = offer;
  if (!dot) return;
  const light = (player: Player): void => {
    if (player.activities.find({ ActivityType: offer.type })) new Stall(offer, player).light();
    else player.setRedDot(dot, 0);
  };
  handlers.onEachDay(light);
}

/** Registers all requests of an activity that uses the client's `MultiPackModule`. The activity must be scheduled separately. */
export function enterMultiPack(handlers: Handlers, offer: PackOffer): void {
  sellPacks(handlers, offer);
  answerMultiPack(offer.type, {
    info(player, run) {
      const stall = new Stall(offer, player, run);
      const withPieces = stall.packs.filter(({ Loots }) => Loots?.some(({ PropType }) => handlers.previewers.has(PropType)));
      return { ...stall.info(), PreviewReward: withPieces.map(({ Index, Loots = [] }) => previewAt(player, Index, Loots)) };
    },
    claim: (player, run, { Index, BuyNum }) => new Stall(offer, player, run).claim(Index, BuyNum || 1),
  });
}
