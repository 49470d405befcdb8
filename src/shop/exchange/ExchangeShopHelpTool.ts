/*
 * Answers questions about exchange stores by joining two config tables with the live activity
 * data. All lookups of tabs go through tabRows, which leaves out the daily and random first types,
 * so these never appear to have exchange stores. The tables are read again at each call, and
 * nothing is cached here. The object is also provided as a service.
 */
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { provide, services } from '#framework/services';
import { languageRawGet } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { exchangeStores } from './exchangeStores';

declare module '#framework/services' {
  interface Services {
    ExchangeShopHelpTool: typeof ExchangeShopHelpTool;
  }
}

type First = pb.BLACK_MARKET_FIRST_TYPE;
type Second = pb.BLACK_MARKET_SECOND_TYPE;
export interface StoreTab {
  content: string;
  data: Second;
}

const { BLACK_MARKET_FIRST_TYPE_DAILY: daily, BLACK_MARKET_FIRST_TYPE_RANDOM: random } = pb.BLACK_MARKET_FIRST_TYPE;

const tabRows = () =>
  ConfigModule.getConfigAry('UniversalStoreTab')?.filter(({ FirstType }) => FirstType !== daily && FirstType !== random) ?? [];
/**
 * If several rows have the same second type, the last one wins.
 */
const tabRow = (second: Second) => tabRows().findLast(({ SecondType }) => SecondType === second);
const goodsRows = () => ConfigModule.getConfigAry('UniversalStore') ?? [];

/** Looks up exchange stores: which ones exist, which are open, and which black market button leads to them. */
export const ExchangeShopHelpTool = {
  get FirstTypes(): First[] {
    // Several stores can share a first type, so repeats are dropped: rows with 5, 3, 5 give [3,
    // 5].
    return [...new Set(tabRows().map(({ FirstType }) => FirstType))].sort((a, b) => a - b);
  },
  GetFirstType: (second: Second): First | undefined => tabRow(second)?.FirstType,
  // Keeps the order of the config rows, which becomes the order of the tabs in ExchangeShopView.
  GetSecondTypesByFirstType: (first: number): Second[] => tabRows().flatMap(row => (row.FirstType === first ? row.SecondType : [])),
  /** Id of the item that the store takes as payment. */
  GetExchangeShopItemId: (second: Second): number => tabRow(second)?.ShopPropId ?? 0,
  GetExchangeItem: (activityID: number, exchangeID: number): ConfigRow<'UniversalStore'> | undefined =>
    goodsRows().find(({ ActivityID, ExchangeID }) => ActivityID === activityID && ExchangeID === exchangeID),

  /** The open stores that a button leads to. */
  GetSecondTypesInfoByFirstType(first: number): StoreTab[] {
    // Uses "this", so the method has to be called on the object and not passed around detached.
    const open = this.GetSecondTypesByFirstType(first).filter(second => this.IsActivityAvaliable(second));
    return open.map(data => ({ content: languageRawGet(`universal_store_${data}`) ?? '', data }));
  },
  IsActivityAvaliable(second: Second): boolean {
    const store = exchangeStores.get(second);
    const activity = store && services.ActivityModule.Data.getActivityDataByActivityType(store.activityType);
    // Three things must hold: the store's activity has data, the store's own condition is met, and
    // at least one goods row has the activity's ID. A second type that isn't in exchangeStores has
    // no activity and so counts as closed.
    return !!activity && this.IsAdapterShowCondition(second) && goodsRows().some(({ ActivityID }) => ActivityID === activity.activityID);
  },
  IsAdapterShowCondition: (second: Second): boolean =>
    second !== pb.BLACK_MARKET_SECOND_TYPE.BLACK_MARKET_SECOND_TYPE_GUILD ||
    services.GuildModule.isBuildingUnlockByType(pb.FUNCTION_BUILDING_TYPE.FUNCTION_BUILDING_TYPE_GUILD_SHOP),
};
provide('ExchangeShopHelpTool', () => ExchangeShopHelpTool);
