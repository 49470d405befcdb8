/*
 * Ties a button on the menu to its entry: `onInit` stores the entry and paints the picture, and
 * later taps run the subclass's `onBtnClicked`. A tap first passes `onBtnPreClicked`, where the
 * lock can stop it; code that calls `onBtnClicked` directly skips the lock. The methods that touch
 * the node do nothing once the component is invalid.
 */
import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { nameClass } from '#framework/base/classNames';
import type { BaseButton } from '../views/BaseButton';
import type { RedDotItemView } from '../widgets/redDots/RedDotItemView';
import type { MenuItemData } from './MenuItemData';

/** Base class of menu icons. Subclasses bind their red dot in `onInit` and override `onBtnClicked`. */
export class BaseMenuIconView extends BaseComponent {
  menuBtn?: Part<BaseButton>;
  icon?: Part<Sprite>;
  redDotItemView?: Part<RedDotItemView>;
  protected menuData: MenuItemData | null = null;
  private isLock = false;

  onInit(item: MenuItemData): void {
    // A reused icon already has its click listener.
    if (!this.menuData) this.menuBtn?.addClick(() => this.onBtnPreClicked());
    // Has to come after the check above, which takes null to mean first use, and before `setIcon`,
    // which reads the picture's path from it.
    this.menuData = item;
    // A reused icon may still have the opacity of an earlier `setOpacity`.
    this.setOpacity(255);
    if (this.icon) this.setIcon(this.icon);
  }

  getData(): MenuItemData | null {
    return this.menuData;
  }
  getLock(): boolean {
    return this.isLock;
  }
  setLock(locked: boolean): void {
    this.isLock = locked;
  }
  setIcon(sprite: Sprite): void {
    const path = this.menuData?.getIcon();
    if (path) this.setSpriteFrame(sprite, path).catch(error => this.logger.error(error));
  }
  setSelfActive(on: boolean): void {
    if (this.isValid) this.node.active = on;
  }
  setOpacity(opacity: number): void {
    if (this.isValid) this.node.opacity = opacity;
  }
  removeSelf(): void {
    if (this.isValid) this.node.destroy();
  }

  onBtnPreClicked(): void {
    if (!this.isLock) void this.onBtnClicked();
  }
  /** Opens the entry's view. */
  onBtnClicked(): unknown {
    return undefined;
  }
}
nameClass('BaseMenuIconView', BaseMenuIconView);
