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

/** Materials collected on the map, which have a storage limit. */
export const MATERIAL_TYPE_PROPID: ReadonlyMap<number, pb.MATERIAL_UNIT_TYPE> = new Map([
  [pb.PROP_ID.PROP_ID_MEAT, pb.MATERIAL_UNIT_TYPE.MATERIAL_UNIT_TYPE_MEAT],
  [pb.PROP_ID.PROP_ID_WOOD, pb.MATERIAL_UNIT_TYPE.MATERIAL_UNIT_TYPE_WOOD],
  [pb.PROP_ID.PROP_ID_MINE, pb.MATERIAL_UNIT_TYPE.MATERIAL_UNIT_TYPE_MINE],
]);
/** Currencies that are hidden until one of the features is unlocked. */
export const UNLOCK_PROPID: ReadonlyMap<number, readonly pb.FEATURE_UNLOCK_TYPE[]> = new Map();

/** The top bar's currencies: coins, gems and up to three others, which depend on the open view. */
export class TopViewCurrencyView extends BaseComponent {
  currencyParent!: Part<Node>;
  coinCurrency!: Part<TopViewCurrencyItem>;
  diamondCurrency!: Part<TopViewCurrencyItem>;
  /** Name of the profile that is shown now. */
  private lastCurrency: string | null = null;
  /** One item for each slot. Items are reused for other currencies. */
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

  /** The icon in a slot, at which collected items arrive. */
  getSlotNode(slot: number): Node {
    return this.currencyItems[slot]?.icon.node ?? this.currencyParent;
  }

  private showProfile(name: string): void {
    if (name === this.lastCurrency) return;
    this.lastCurrency = name;
    for (const item of this.currencyItems) item.active(false);
    this.fill(name).catch(error => {
      // Reset, so that the next call tries again.
      if (this.lastCurrency === name) this.lastCurrency = null;
      this.logger.error(error);
    });
  }
  private async fill(name: string): Promise<void> {
    const propIds = profiles[name] ?? [];
    this.currencyParent.visible = propIds.length > 0;
    if (propIds.length > this.currencyItems.length) {
      const prefab = await this.loadItem();
      // Another profile was chosen while the prefab was loading.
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
