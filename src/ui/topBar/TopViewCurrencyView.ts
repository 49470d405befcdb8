import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { nameClass } from '#framework/base/classNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import type { FeatureUnlock } from '#tasks/unlock/FeatureUnlockModule';
import { TOP_CURRENCY } from '../lists/TopCurrency';
import { TopViewCurrencyItem } from './TopViewCurrencyItem';

const itemPath = 'System/Menu/Prefabs/TopCurrency/TopViewCurrencyItem';
const profiles: Readonly<Record<string, readonly number[] | undefined>> = TOP_CURRENCY;

/** Materials that the map yields, and that are stored up to a limit. */
export const MATERIAL_TYPE_PROPID: ReadonlyMap<number, pb.MATERIAL_UNIT_TYPE> = new Map([
  [pb.PROP_ID.PROP_ID_MEAT, pb.MATERIAL_UNIT_TYPE.MATERIAL_UNIT_TYPE_MEAT],
  [pb.PROP_ID.PROP_ID_WOOD, pb.MATERIAL_UNIT_TYPE.MATERIAL_UNIT_TYPE_WOOD],
  [pb.PROP_ID.PROP_ID_MINE, pb.MATERIAL_UNIT_TYPE.MATERIAL_UNIT_TYPE_MINE],
]);
/** Currencies that show only once one of the features is open. */
export const UNLOCK_PROPID: ReadonlyMap<number, readonly pb.FEATURE_UNLOCK_TYPE[]> = new Map();

/** Coins, gems and three places whose currencies follow the screen that the player is in. */
export class TopViewCurrencyView extends BaseComponent {
  currencyParent!: Part<Node>;
  coinCurrency!: Part<TopViewCurrencyItem>;
  diamondCurrency!: Part<TopViewCurrencyItem>;
  private lastCurrency: string | null = null;
  /** One for each place, in their order. They are kept when others are shown. */
  private readonly currencyItems: TopViewCurrencyItem[] = [];
  private currencyPrefab: Promise<Prefab> | null = null;

  override onLoad(): void {
    this.addEvent(EventEnum.UI_CURRENCY_CHANGED, (name?: string | null) => this.showProfile(name || 'Default'));
    this.addEvent(EventEnum.FEATURE_UNLOCK_EVENT, ({ FeatureType }: FeatureUnlock) => {
      const { FEATURE_UNLOCK_TYPE_STORE, FEATURE_UNLOCK_TYPE_BLACK_MARKET } = pb.FEATURE_UNLOCK_TYPE;
      if (FeatureType !== FEATURE_UNLOCK_TYPE_STORE && FeatureType !== FEATURE_UNLOCK_TYPE_BLACK_MARKET) return;
      for (const item of this.currencyItems) item.checkFeatureUnLock(FeatureType);
    });
    this.showProfile('Default');
    bind(this.diamondCurrency, pb.PROP_ID.PROP_ID_GEM);
    bind(this.coinCurrency, pb.PROP_ID.PROP_ID_COIN);
    if (!services.PurchaseConfigManager.getPurchaseConfigEnable()) this.diamondCurrency.activeAddImg(false);
  }

  /** The icon in a place: things fly to it, and it answers when they arrive. */
  getSlotNode(slot: number): Node {
    return this.currencyItems[slot]?.icon.node ?? this.currencyParent;
  }

  private showProfile(name: string): void {
    if (name === this.lastCurrency) return;
    this.lastCurrency = name;
    for (const item of this.currencyItems) item.active(false);
    this.fill(name).catch(error => {
      // Forgotten, so that the next request tries again.
      if (this.lastCurrency === name) this.lastCurrency = null;
      this.logger.error(error);
    });
  }
  private async fill(name: string): Promise<void> {
    const propIds = profiles[name] ?? [];
    this.currencyParent.visible = propIds.length > 0;
    if (propIds.length > this.currencyItems.length) {
      const prefab = await this.loadItem();
      // Another profile was asked for meanwhile, and fills the places itself.
      if (!this.isValid || this.lastCurrency !== name) return;
      while (this.currencyItems.length < propIds.length) {
        const node = this.currencyParent.add(prefab.instantiate());
        this.currencyItems.push(node.need(TopViewCurrencyItem));
      }
    }
    for (const [slot, propId] of propIds.entries()) bind(this.currencyItems[slot], propId);
  }
  private async loadItem(): Promise<Prefab> {
    this.currencyPrefab ??= this.loadAssetByPath<Prefab>(itemPath);
    try {
      return await this.currencyPrefab;
    } catch (error) {
      this.currencyPrefab = null;
      throw error;
    }
  }
}
nameClass('TopViewCurrencyView', TopViewCurrencyView);

function bind(item: TopViewCurrencyItem, propId: number): void {
  item.initCurrency(propId, MATERIAL_TYPE_PROPID.get(propId), UNLOCK_PROPID.get(propId));
}
