import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { type Tween, tween } from '#engine/animation/tween';
import type { Prefab } from '#engine/assets/prefab';
import { type NodeTouchEvent, strayOf, tapStray, touchInput } from '#engine/input/touch';
import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { AudioManager } from '#framework/audio/AudioManager';
import { nameClass } from '#framework/base/classNames';
import { AudioNames } from '#framework/lists/AudioNames';
import { services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { MenuIDEnum } from '#ui/lists/MenuIDEnum';
import { MenuPageEnum } from '#ui/lists/MenuPageEnum';
import { MenuPosEnum } from '#ui/lists/MenuPosEnum';
import { BaseMenuIconView } from '#ui/menu/BaseMenuIconView';
import { MainMenuView } from '#ui/menu/MainMenuView';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { MenuItemDataFactory } from '#ui/menu/MenuItemDataFactory';
import { MenuViewManager } from '#ui/menu/MenuViewManager';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { type FeatureUnlock, popupKeyOf } from './FeatureUnlockModule';
import { FeatureNameMap, MenuFeatureMenuMap } from './featureTables';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    FeatureUnlockView: FeatureUnlockView;
  }
}

const SHOWN_SCALE = 2;
/** Seconds that the icon is shown before it flies to the menu. */
const SHOW_SECONDS = 1.3;
/** Duration of the flight, in seconds. */
const FLIGHT_SECONDS = 0.5;
/** Height of the curve's control point above the higher end, in pixels. */
const ARC_HEIGHT = 200;
/** Menu entries that are part of another entry, to which their icons fly. */
const menuIconMap = new Map<MenuIDEnum, MenuIDEnum>([[MenuIDEnum.ACT_NOVICE_SIGN, MenuIDEnum.CONST_ACT_ENTRANCE]]);

/** Announces an unlocked feature. Its icon appears and flies to its place in the menu. */
export class FeatureUnlockView extends BaseUIComponent {
  titleLabel!: Part<Label>;
  nameLabel!: Part<Label>;
  /** Parent of the copied icon. */
  iconNode!: Part<Node>;
  unlockSpine!: Part<SkeletonPlayer>;

  private readonly menu = MenuViewManager.Instance.getMenuViewCtrlWithPageEnum(MenuPageEnum.MAIN);
  private onClosed: (() => void) | undefined;
  /** The menu entry whose icon stays hidden until the copy has arrived. */
  private hiddenEntry: MenuIDEnum | undefined;
  private fading: Tween<Node> | undefined;

  override async onShow({ FeatureType }: FeatureUnlock, onClosed?: () => void): Promise<void> {
    this.onClosed = onClosed;
    this.getModalNode()?.on(NodeEvent.TouchMove, this.letSteer, this);
    this.titleLabel.string = languages.feature_unlock_title;
    this.nameLabel.string = FeatureNameMap.get(FeatureType) ?? '';
    const menuID = MenuFeatureMenuMap.get(FeatureType);
    if (menuID === undefined) return this.close();
    StorageManager.Instance.setBooleanWithUID(popupKeyOf(FeatureType), true);
    this.hiddenEntry = menuID;
    const item = await entryOf(menuID);
    const copy = item ? await this.copyIcon(item) : undefined;
    if (!this.isValid) return;
    if (!item) return this.close();

    AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_UNLOCK_SHOW);
    await this.menu?.updateFuncMenu();
    this.appear(copy);
    this.scheduleOnce(() => this.fly(menuID, item, copy), SHOW_SECONDS);
  }
  /** Hides the entry's icon in every frame, since the menu may create it at any time. */
  override lateUpdate(): void {
    if (this.hiddenEntry !== undefined) this.menu?.setMenuIconOpacity(this.hiddenEntry, 0);
  }
  override onClose(): void {
    // The backdrop is reused by the next view.
    this.getModalNode()?.off(NodeEvent.TouchMove, this.letSteer, this);
    this.fading?.stop();
    this.revealIcon();
    this.onClosed?.();
  }
  /** Passes a drag on to the map, so that the player can steer. */
  private letSteer({ touch }: NodeTouchEvent): void {
    if (strayOf(touch) > tapStray) touchInput.release(touch);
  }
  private revealIcon(): void {
    if (this.hiddenEntry !== undefined) this.menu?.setMenuIconOpacity(this.hiddenEntry, 255);
    this.hiddenEntry = undefined;
  }

  private async copyIcon(item: MenuItemData): Promise<Node | undefined> {
    try {
      const prefab = await this.loadAssetByPath<Prefab>(item.getAssetName());
      if (!this.isValid) return undefined;
      const copy = this.iconNode.add(prefab.instantiate());
      const icon = copy.need(BaseMenuIconView);
      icon.onInit(item);
      icon.setLock(true);
      // Shows only the icon's picture. The view has its own name label, and the number's background would be empty.
      for (const piece of copy.children) piece.visible = piece === icon.icon?.node.parent;
      return copy;
    } catch (error) {
      this.logger.error(error);
      return undefined;
    }
  }

  private appear(copy: Node | undefined): void {
    this.unlockSpine.setAnimation(0, 'idle');
    tween(this.titleLabel.node).delay(0.2).to(0.2, { opacity: 255 }).start();
    tween(this.nameLabel.node).delay(0.2).to(0.5, { opacity: 255 }).start();
    if (!copy) return;
    copy.scale = SHOWN_SCALE;
    tween(copy).to(0.1, { scale: 0.9 }, 'sineOut').to(0.1, { scale: SHOWN_SCALE }).start();
  }

  private fly(menuID: MenuIDEnum, item: MenuItemData, copy: Node | undefined): void {
    this.titleLabel.node.active = this.nameLabel.node.active = false;
    const backdrop = this.getModalNode()?.child('bg');
    if (backdrop) this.fading = tween(backdrop).to(FLIGHT_SECONDS, { opacity: 0 }).start();
    const target = this.placeOf(menuID, item)?.worldPosition;
    if (!copy || !target) {
      this.finish(menuID);
      return;
    }

    const start = { x: copy.x, y: copy.y };
    const end = this.iconNode.toLocal(target.x, target.y);
    const control = { x: (start.x + end.x) / 2, y: Math.max(start.y, end.y) + ARC_HEIGHT };
    const position = { x: 0, y: 0 };
    const onStep = (ratio: number): void => {
      Utility.bezierCurve(ratio, start, control, end, position);
      copy.setPosition(position.x, position.y);
    };
    tween(copy)
      .to(FLIGHT_SECONDS, { scale: 1 }, { easing: 'quadInOut', onStep })
      .call(() => this.finish(menuID))
      .start();
  }
  /** Node to which the icon flies. For entries of the "more" panel, this is the panel's button. */
  private placeOf(menuID: MenuIDEnum, item: MenuItemData): Node | null | undefined {
    const view = this.menu?.MenuView;
    if (item.getPosType() === MenuPosEnum.RIGHT_TOP_MORE && view instanceof MainMenuView) return view.rightIconListView.moreNode;
    return this.menu?.getMenuIconView(menuIconMap.get(menuID) ?? menuID)?.node;
  }

  private finish(menuID: MenuIDEnum): void {
    this.revealIcon();
    if (menuID !== MenuIDEnum.CONST_SELECT_HERO) {
      this.close();
      return;
    }
    this.scheduleOnce(() => {
      services.GameMapManager.CurMapManager?.forceEndOperationTouch();
      services.NoviceModule.startSelectHeroNovice();
      this.close();
    }, 0.5);
  }
}
nameClass('FeatureUnlockView', FeatureUnlockView);

/** The menu entry to announce. If an activity's entry is missing, the server is asked to start the activity. */
async function entryOf(menuID: MenuIDEnum): Promise<MenuItemData | null> {
  const { ActivityFactory: activities, ActivityModule } = services;
  if (!activities.isActivityMenuIconView(menuID)) return MenuItemDataFactory.Instance.getMenuItemData(menuID);
  if (!activities.getActivityMenuItemDataByMenuID(menuID)) await ActivityModule.triggerActivity(activities.getActivityTypeByMenuID(menuID));
  return activities.getActivityMenuItemDataByMenuID(menuID);
}
