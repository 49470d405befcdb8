/*
 * Switches between panels by buttons, with the panel and the button matched by index. Loading
 * wires the buttons and opens the default page through the same path as a click. That path checks
 * the locks first, then updates sprites and panels, and reports to the callback only if the page
 * has changed.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import type { Button } from '#engine/widgets/button';
import { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';

export interface LockedPage {
  readonly index: number;
  /** Called when the locked button is clicked. */
  readonly callback?: ((index: number) => void) | null;
}

/** Buttons that each show a panel. */
export class TabPage extends BaseComponent {
  highlightSpriteFrame!: Part<SpriteFrame>;
  normalSpriteFrame!: Part<SpriteFrame>;
  buttons!: Part<Button[]>;
  /** The panels, in the order of the buttons. */
  panels!: Part<Node[]>;
  defaultPageIndex = 0;
  private lockBtnList: LockedPage[] = [];
  private _lastPageIndex = 0;
  private _callback: ((index: number) => void) | null = null;

  override onLoad(): void {
    // With three buttons, a default of 3 becomes 0, while 2 is kept.
    if (this.defaultPageIndex >= this.buttons.length) this.defaultPageIndex = 0;
    // Set before the default page is opened, so that opening it doesn't count as a change and the
    // callback isn't called.
    this._lastPageIndex = this.defaultPageIndex;
    this.buttons.forEach((button, i) => {
      button.onClick(() => this.onPageClick(i), this);
    });
    this.onPageClick(this.defaultPageIndex);
  }

  setPageChangeCallback(callback: ((index: number) => void) | null): void {
    this._callback = callback;
  }
  addLockBtn(entry: LockedPage): void {
    // Only the same object is refused. Two entries for one button can coexist, and the button then
    // stays locked until both are removed.
    if (!this.lockBtnList.includes(entry)) this.lockBtnList.push(entry);
  }
  /** Removes the latest lock of a button. */
  removeLockBtn(index: number): void {
    const at = this.lockBtnList.findLastIndex(e => e.index === index);
    if (at >= 0) this.lockBtnList.splice(at, 1);
  }
  getLockBtnData(index: number): LockedPage | null {
    return this.lockBtnList.find(e => e.index === index) ?? null;
  }

  private onPageClick(index: number): void {
    const locked = this.getLockBtnData(index);
    // A locked button leaves the open page, its highlight and `_lastPageIndex` as they were.
    if (locked) {
      locked.callback?.(index);
      return;
    }
    this.buttons.forEach((button, i) => {
      const sprite = button.node.getComponent(Sprite);
      if (sprite) sprite.frame = i === index ? this.highlightSpriteFrame : this.normalSpriteFrame;
      // There may be fewer panels than buttons.
      if (this.panels[i]) this.panels[i].active = i === index;
    });
    if (index === this._lastPageIndex) return;
    this._lastPageIndex = index;
    this._callback?.(index);
  }
}
