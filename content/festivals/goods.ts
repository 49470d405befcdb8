import { gems, item } from '#content/items/loots';
import { itemsIn } from '#content/table';
import { pb } from '#protocol/pb';
import { purchase } from '../shop/goods';
import { asks, type Deed, type Loots } from '../tasks/goals';

/** Shorthands for the packs and tasks of events. */

const { PACK_PAY_TYPE: Pay, REFRESH_TYPE } = pb;

export const daily = { RefreshType: REFRESH_TYPE.REFRESH_TYPE_DAILY };
export const once = { RefreshType: REFRESH_TYPE.REFRESH_TYPE_NONE };

export const freePack = (...Loots: Loots) => ({ PackPayType: Pay.PACK_PAY_TYPE_FREE, AvailableNum: 1, Loots });
export const videoPack = (...Loots: Loots) => ({ PackPayType: Pay.PACK_PAY_TYPE_AD, AvailableNum: 1, Loots });
export const gemPack = (price: number, AvailableNum: number, ...Loots: Loots) => ({
  PackPayType: Pay.PACK_PAY_TYPE_COST,
  Cost: [gems(price)],
  AvailableNum,
  Loots,
});

/** The sizes of packs for money, the same in every event. Each pack also gives its price in gems. */
export const cashTiers = [
  { key: 'small', name: '尝鲜礼包', yuan: 6, limit: 1, tickets: 2, clips: 0 },
  { key: 'medium', name: '超值礼包', yuan: 30, limit: 3, tickets: 8, clips: 2 },
  { key: 'large', name: '豪华礼包', yuan: 68, limit: 3, tickets: 16, clips: 5 },
  { key: 'grand', name: '典藏礼包', yuan: 198, limit: 2, tickets: 45, clips: 15 },
  { key: 'royal', name: '至尊礼包', yuan: 648, limit: 2, tickets: 140, clips: 50 },
];
/** An event's packs for money. Their purchase ids follow on `firstID`. */
export const cashPacks = (firstID: number, ticket: number, clip: number) =>
  cashTiers.map(({ yuan, limit, tickets, clips }, at) => ({
    PackPayType: Pay.PACK_PAY_TYPE_CASH,
    PurchaseID: firstID + at,
    AvailableNum: limit,
    Loots: [gems(10 * yuan), item(ticket, tickets), ...(clips ? [item(clip, clips)] : [])],
  }));

/** An event's task. `about` holds the ids that the deed is limited to. */
export const task = (when: typeof daily | typeof once, deed: Deed, target: number, about: readonly number[], ...Loots: Loots) => ({
  ...when,
  ...asks(deed, target, ...about.map(id => ({ id }))),
  Loots,
});

export const numberedPacks = <P>(ActivityID: number, packs: readonly P[]) =>
  packs.map((pack, at) => ({ ...pack, ActivityID, Index: at + 1 }));
export const numberedTasks = <T>(ActivityID: number, tasks: readonly T[]) =>
  tasks.map((one, at) => ({ ...one, ActivityID, TaskID: at + 1 }));

export const filled = { refs: itemsIn('Loots') } as const;
export const sold = { refs: { ...filled.refs, PurchaseID: 'PurchaseList.PurchaseID' } } as const;
export const cashPurchases = (firstID: number) => cashTiers.map(({ key, yuan }, at) => purchase(firstID + at, yuan, `event_${key}`));
