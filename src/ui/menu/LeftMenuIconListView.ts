import type { Layout } from '#engine/layout/layout';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { BaseMenuIconListView } from './BaseMenuIconListView';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.FLODER_SOCIAL_MENU]: [isFolded: boolean];
  }
}

/** The icon list in the upper left corner. The folded list is a single row, with the button at its end. */
export class LeftMenuIconListView extends BaseMenuIconListView {
  layout!: Part<Layout>;
  private moreIcon: Node | undefined;

  get isFolded(): boolean {
    return this.isFloder;
  }

  override onLoad(): void {
    super.onLoad();
    this.updateColumns();
  }
  private updateColumns(): void {
    this.layout.set({ columns: this.isFloder ? this.minCount + 1 : this.minCount });
  }

  protected override onIconsMade(): void {
    if (this.icons.list.length > this.minCount) this.createMoreButton();
    super.onIconsMade();
  }
  override createMoreButton(): void {
    super.createMoreButton();
    this.moreIcon = this.moreNode?.child('Icon');
  }
  override onMoreBtnClickHandle(): void {
    AudioManager.Instance.playSoundWithPath(this.isFloder ? AudioNames.COMMON_PANEL_HIDE : AudioNames.COMMON_PANEL_SHOW);
    this.isFloder = !this.isFloder;
    // The arrow shows in which direction the next tap moves the icons.
    this.moreIcon?.setScale(1, this.isFloder ? 1 : -1);
    this.updateColumns();
    this.menuIconVisibleHandle();
    EventManager.Instance.emit(EventEnum.FLODER_SOCIAL_MENU, this.isFloder);
  }
}
