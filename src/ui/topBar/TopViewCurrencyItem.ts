/*
 * Binds one slot to a prop ID through `initCurrency`, then keeps its number current from two
 * events that carry a new count. Each count goes through `showCount`, which stops at the number
 * for props without a storage limit and otherwise also fills and colours the bar. A slot can be
 * bound to another prop later, so redraws read the current `propId` and `materialUnitType`. Until
 * `toggle` enables the hints, a full bar keeps its normal colour and a tap on it does nothing.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { nameClass } from '#framework/base/classNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { PropCount } from '#items/props/PropModule';
import { pb } from '#protocol/pb';
import type { BubbleOpenCloseNode } from '#tasks/core/BubbleOpenCloseNode';
import type { FeatureUnlock } from '#tasks/unlock/FeatureUnlockModule';
import { JumpUtils } from '../jump/JumpUtils';
import type { BaseButton } from '../views/BaseButton';
import { GameViewCtrl } from '../views/GameViewCtrl';

type Material = pb.MATERIAL_UNIT_TYPE;
const M = pb.MATERIAL_UNIT_TYPE;
/**
 * The limits are functions, so a redraw or tap reads the team's current maximum instead of one
 * stored when the module loaded. `MATERIAL_UNIT_TYPE_INIT` has no entry, and the resulting
 * undefined means that there is no bar to update.
 */
const capacityOf = new Map<Material, () => number>([
  [M.MATERIAL_UNIT_TYPE_MEAT, () => services.TeamModule.Data.MaxMeat],
  [M.MATERIAL_UNIT_TYPE_WOOD, () => services.TeamModule.Data.MaxWood],
  [M.MATERIAL_UNIT_TYPE_MINE, () => services.TeamModule.Data.MaxMine],
]);

/** Shows the amount of a currency. For materials from the map, a bar shows how full the storage is. */
export class TopViewCurrencyItem extends BaseComponent {
  clickBtn!: Part<BaseButton>;
  icon!: Part<Sprite>;
  addImg!: Part<Sprite>;
  num!: Part<Label>;
  progressBar!: Part<Sprite>;
  /** The button that contains the bar. */
  redPointNode!: Part<BaseButton>;
  bubbleOpenCloseNode?: Part<BubbleOpenCloseNode>;
  /**
   * Both colours start out equal, so a full bar stands out only where one of them is set to
   * another value.
   */
  progressBarColor = 0xffd629;
  fullColor = 0xffd629;
  private propId = 0;
  private materialUnitType: Material = M.MATERIAL_UNIT_TYPE_INIT;
  private unlockTypes: readonly pb.FEATURE_UNLOCK_TYPE[] | null = null;
  /** Whether a full storage is marked, and a tap on the bar tells the limit. */
  private _activate = false;
  private _isFull = false;

  override onLoad(): void {
    this.clickBtn.addClick(() => this.onClick());
    this.redPointNode.addClick(() => this.onRedPointClick());
    if (this.bubbleOpenCloseNode) this.bubbleOpenCloseNode.toggleFunc = done => this.toggle(done);
    this.addEvent(EventEnum.PROP_COUNT_CHANGED, (prop: PropCount) => {
      if (prop.getPropID() === this.propId) this.showCount(prop.getLocalPropCount());
    });
    this.addEvent(EventEnum.UI_CURRENCY_REFRESH, (propId: number, count: number) => {
      if (propId === this.propId) this.showCount(count);
    });
    this.addEvent(EventEnum.FEATURE_UNLOCK_EVENT, (unlock: FeatureUnlock) => {
      if (unlock.FeatureType === pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_STORE) this.showAddImg();
    });
  }

  /**
   * Can be called again to reuse the item: omitted arguments clear the former material and unlock
   * list. The fields are set first because the redraws below read them.
   */
  initCurrency(propId: number, material: Material | null = null, unlockTypes: readonly pb.FEATURE_UNLOCK_TYPE[] | null = null): void {
    this.propId = propId;
    this.materialUnitType = material ?? M.MATERIAL_UNIT_TYPE_INIT;
    this.unlockTypes = unlockTypes;
    this.showAddImg();
    this.showCurrency();
    // Without a list, or with an empty one, the item shows at once. Otherwise one unlocked feature
    // from the list is enough.
    this.active(!unlockTypes?.length || unlockTypes.some(feature => services.FeatureUnlockModule.isFeatureUnlock(feature)));
  }
  active(on: boolean): void {
    this.node.active = on;
  }
  activeAddImg(on: boolean): void {
    this.addImg.node.active = on;
  }
  /**
   * Can only reveal the item, and ignores features outside its own list.
   */
  checkFeatureUnLock(feature: pb.FEATURE_UNLOCK_TYPE): void {
    if (this.unlockTypes?.includes(feature)) this.active(true);
  }
  /** Enables the hints about a full storage. Called when the task that unlocks them is completed. */
  toggle(activated: boolean): void {
    this._activate = activated;
    // The storage may have filled up before the hints were enabled, so the colour is worked out
    // again without waiting for a new count.
    if (activated) this.colourBar();
  }

  /** Shows the plus sign on gems if they can be bought. */
  private showAddImg(): void {
    const isSold = services.FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_STORE);
    const isGem = this.propId === pb.PROP_ID.PROP_ID_GEM;
    this.activeAddImg(isGem && isSold && services.PurchaseConfigManager.getPurchaseConfigEnable());
  }
  private showCurrency(): void {
    if (!this.propId) return;
    const path = services.PropPathManager.getPropCurrencyResIconPath(this.propId);
    if (path) this.setSpriteFrame(this.icon, path).catch(error => this.logger.error(error));
    // Removes the previous currency's icon.
    else this.icon.frame = null;
    this.redPointNode.node.active = this.materialUnitType !== M.MATERIAL_UNIT_TYPE_INIT;
    this.showCount(services.PropModule.getConsumePropCount(this.propId));
  }
  /**
   * With a limit of 200, a count of 150 fills the bar to 0.75, and 250 is cut to 1.
   */
  private showCount(count: number): void {
    // Cleared before the early return, so that an item reused for a prop without a limit doesn't
    // keep the former result.
    this._isFull = false;
    this.num.string = String(count);
    const capacity = capacityOf.get(this.materialUnitType)?.();
    if (capacity === undefined) return;
    // Without a capacity, any amount fills the bar.
    this.progressBar.fillRange = Math.min(1, capacity > 0 ? count / capacity : count);
    this.colourBar();
  }
  private colourBar(): void {
    // The capped fill is 1 at the limit and above it, so an overfull storage counts as full too.
    this._isFull = this._activate && this.progressBar.fillRange >= 1;
    this.progressBar.colour = this._isFull ? this.fullColor : this.progressBarColor;
  }

  private onClick(): void {
    if (this.propId === pb.PROP_ID.PROP_ID_GEM)
      void JumpUtils.jumpTo(pb.JUMP_TYPE.JUMP_TYPE_SHOP, pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_GEM);
    else services.CommonGetWayModule.showGetWayView(pb.PROP_TYPE.PROP_TYPE_CONSUME, this.propId);
  }
  private onRedPointClick(): void {
    if (!this._activate) return;
    const capacity = capacityOf.get(this.materialUnitType)?.();
    if (capacity === undefined) return;
    const text = this._isFull ? languages.resources_has_full : Formatter.formatText(languages.resources_not_full, capacity);
    void GameViewCtrl.Instance.showToast(text);
  }
}
nameClass('TopViewCurrencyItem', TopViewCurrencyItem);
