/*
 * Fills a panel with the unlocked entries that may be shown now, and places it relative to the
 * button that opened it. The icons are made on load and again on FEATURE_UNLOCK_INIT, while
 * `onShow` sets the position and stores a callback for `onClose`. RightMenuIconListView uses that
 * callback to bring back its own button, which it hides while the panel is open.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { AudioManager } from '#framework/audio/AudioManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { MenuPageEnum } from '../lists/MenuPageEnum';
import { MenuPosEnum } from '../lists/MenuPosEnum';
import { BaseUIComponent } from '../views/BaseUIComponent';
import { MenuIcons } from './MenuIcons';
import type { MenuItemData } from './MenuItemData';
import { MenuModule } from './MenuModule';

declare module '../lists/ViewFacade' {
  interface Views {
    MoreMenuIconPanelView: MoreMenuIconPanelView;
  }
}

/** Offset from the button's centre to the middle of the panel's upper edge. */
const offset = { x: -145, y: 55 } as const;

/** A panel with further menu entries, opened by the right list's button. */
export class MoreMenuIconPanelView extends BaseUIComponent {
  /** A copy of the button that opened the panel, at the same position. It closes the panel. */
  moreBtnNode!: Part<Node>;
  content!: Part<Node>;
  private closeCallback: (() => void) | null | undefined;
  private icons!: MenuIcons;

  override onLoad(): void {
    this.icons = new MenuIcons(this.content);
    this.addButtonEvent(this.moreBtnNode, this.close);
    void this.createMenuIcon();
    this.addEvent(EventEnum.FEATURE_UNLOCK_INIT, () => this.createMenuIcon());
  }
  async createMenuIcon(): Promise<void> {
    const items = MenuModule.Instance.getUnlockMenuItemDataListByPosType(MenuPageEnum.MAIN, MenuPosEnum.RIGHT_TOP_MORE);
    // Waiting for each icon before making the next keeps them in the order of the candidates.
    for (const item of items) if (MenuModule.Instance.checkMenuItemShowable(item.menuID!)) await this.addMenuIconView(item);
  }
  async addMenuIconView(item: MenuItemData): Promise<void> {
    const icon = await this.icons.make(item);
    if (!icon) return;
    // Bound before the method is replaced, or the wrapper would call itself. The panel closes once
    // the action has started, even if its result is a promise that is still pending.
    const action = icon.onBtnClicked.bind(icon);
    icon.onBtnClicked = () => {
      const result = action();
      this.close();
      return result;
    };
  }

  override onShow(position?: { x: number; y: number } | null, callback?: () => void): void {
    AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_PANEL_SHOW);
    this.closeCallback = callback;
    if (!position) return;
    // The position arrives in world coordinates. A button at local (300, 200) puts the content at
    // (155, 255).
    const { x, y } = this.node.toLocal(position.x, position.y);
    this.moreBtnNode.setPosition(x, y);
    this.content.setPosition(x + offset.x, y + offset.y);
  }
  override onClose(): void {
    this.closeCallback?.();
    this.closeCallback = null;
    this.offEvent();
    AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_PANEL_HIDE);
  }
}
