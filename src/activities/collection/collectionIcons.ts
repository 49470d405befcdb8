/*
 * Contains the menu icons of the festivals and the icon that leads from a lottery to its business
 * window. The shared base class does the work for the menu icons, and each subclass only names its
 * festival. Badges and settings come from CommonActivityCollectionEntranceModule, with badge id 0
 * where a festival has no settings. A menu icon checks the running times on each click, whereas
 * the lottery's icon reads its settings once, on loading.
 */
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { GameTime } from '#framework/clock/GameTime';
import { languages } from '#framework/text/languages';
import { COMMON_ACTIVITY_COLLECTION_TYPE } from '#ui/jump/COMMON_ACTIVITY_COLLECTION_TYPE';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { ActivityMenuIconView } from '../core/ActivityMenuIconView';
import { CommonActivityCollectionEntranceModule as Module } from './CommonActivityCollectionEntranceModule';

const C = COMMON_ACTIVITY_COLLECTION_TYPE;

abstract class BaseCommonActivityEntranceMenuIconView extends ActivityMenuIconView {
  /**
   * Subclasses set this in a field initialiser, which runs after the base constructor. Code in
   * that constructor would still see undefined, so it is first read in onInit.
   */
  protected abstract readonly currentCollectType: COMMON_ACTIVITY_COLLECTION_TYPE;

  override onInit(item: MenuItemData): void {
    super.onInit(item);
    const dot = Module.Instance.getEntranceConfig(this.currentCollectType)?.entranceRedDotEnum ?? 0;
    RedDotModule.Instance.bindingWithRedDotItemView(dot, this.redDotItemView);
  }
  override onBtnClicked(): unknown {
    const views = GameViewCtrl.Instance;
    const now = GameTime.getGameTime();
    // membersOf also returns activities that are still to come or already over, hence the
    // comparison of times. A single running member is enough to open the entrance.
    const runs = Module.Instance.membersOf(this.currentCollectType).some(({ starTime, closeTime }) => starTime < now && now < closeTime);
    // Both branches return the result of the call, so the caller receives whatever the view or the
    // message yields.
    return runs
      ? views.showCommonActivityCollectionEntranceMainView(this.currentCollectType)
      : views.showToast(languages.common_activity_offline);
  }
}

export class MagicLotteryEntranceMenuIconView extends BaseCommonActivityEntranceMenuIconView {
  protected readonly currentCollectType = C.COMMON_ACTIVITY_COLLECTION_TYPE_MAGIC_LOTTERY;
}
export class CrazyLotteryEntranceMenuIconView extends BaseCommonActivityEntranceMenuIconView {
  protected readonly currentCollectType = C.COMMON_ACTIVITY_COLLECTION_TYPE_CRAZY_LOTTERY;
}
export class LuckyTurnTableEntranceMenuIconView extends BaseCommonActivityEntranceMenuIconView {
  protected readonly currentCollectType = C.COMMON_ACTIVITY_COLLECTION_TYPE_LUCKY_TURNTABLE;
}
export class QiXiEntranceMenuIconView extends BaseCommonActivityEntranceMenuIconView {
  protected readonly currentCollectType = C.COMMON_ACTIVITY_COLLECTION_TYPE_QIXI;
}

/** An icon on the lottery's view. It opens the window with the festival's fund, tasks and packs. */
export class CommonActivityCollectionBussinessMainActivityIcon extends BaseComponent {
  /**
   * Must be set before onLoad, which looks up the settings and binds the badge just once. With the
   * initial value there are no settings, unless the table has an entry for it.
   */
  collectionType: COMMON_ACTIVITY_COLLECTION_TYPE = C.COMMON_ACTIVITY_COLLECTION_TYPE_INIT;
  clickBtn!: Part<BaseButton>;
  redDotItemView!: Part<RedDotItemView>;

  override onLoad(): void {
    const config = Module.Instance.getEntranceConfig(this.collectionType);
    RedDotModule.Instance.bindingWithRedDotItemView(config?.bussinessRedDotEnum ?? 0, this.redDotItemView);
    // Without settings a click does nothing. No page is passed, so the window falls back to its
    // own default.
    this.clickBtn.addClick(() => config && GameViewCtrl.Instance.showCommonActivityCollectionBussinessMainView(this.collectionType));
  }
}
