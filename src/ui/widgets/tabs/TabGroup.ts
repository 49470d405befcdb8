import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { setNodeGray } from '#framework/util/looks';
import type { TabButton } from './TabButton';

type TabCallback = ((index: number) => void) | null;

/** A group of tabs. The owner sets `onChanged`, then `SelectedIndex`, and shows the matching page itself. */
export class TabGroup extends BaseComponent {
  buttons: Part<TabButton[]> = [];
  private _onChanged: TabCallback = null;
  private _selectedIndex = -1;

  override onLoad(): void {
    this.init();
  }
  init(): void {
    this.buttons.forEach((button, i) => {
      button.init(this, i);
      this.show(button, i);
    });
    this.markLone();
  }
  /** Clears buttons, selection and callback. */
  override dispose(): void {
    this.buttons = [];
    this._selectedIndex = -1;
    this._onChanged = null;
  }

  getButtons(): readonly TabButton[] {
    return this.buttons;
  }
  get ButtonCount(): number {
    return this.buttons.length;
  }
  addTabButton(button: TabButton): void {
    this.buttons.push(button);
    button.init(this, this.buttons.length - 1);
  }

  /** Callback for changes of the selected index; -1 means no selection. */
  set onChanged(callback: TabCallback) {
    this._onChanged = callback;
  }
  get SelectedIndex(): number {
    return this._selectedIndex;
  }
  set SelectedIndex(index: number) {
    const next = index >= 0 && index < this.buttons.length ? index : -1;
    if (next === this._selectedIndex) return;
    this._selectedIndex = next;
    this.buttons.forEach((button, i) => {
      this.show(button, i);
    });
    this.markLone();
    this._onChanged?.(next);
  }
  private show(button: TabButton, index: number): void {
    const selected = index === this._selectedIndex;
    button.activeSelectedImage(selected);
    button.activieButtonInteractable(!selected);
  }

  private markLone(): void {
    const isLone = this.buttons.filter(({ node }) => node.active).length === 1;
    for (const button of this.buttons) button.setHeading(isLone && button.node.active);
  }

  // --- disabled tabs, which only call back

  setInteractable(index: number, interactable: boolean, callback: TabCallback = null): void {
    this.buttons[index]?.changeStatus(interactable, callback);
  }
  setInteractableAll(interactable: boolean, callback: TabCallback = null): void {
    for (const button of this.buttons) button.changeStatus(interactable, callback);
  }
  /** As `setInteractable`, for all tabs except this one. */
  setInteractableExcludeIndex(index: number, interactable: boolean, callback: TabCallback = null): void {
    for (const button of this.others(index)) button.changeStatus(interactable, callback);
  }
  /** Greys or restores all tabs except this one. Grey tabs only call `callback`. Without `interactable`, tabs ignore taps. */
  setInteractableAndGrayExcludeIndex(index: number, gray: boolean, interactable: boolean, callback: TabCallback = null): void {
    for (const button of this.others(index)) {
      button.changeStatus(!gray, callback);
      button.activieButtonInteractable(interactable);
      setNodeGray(button.node, gray);
    }
  }
  private others(index: number): TabButton[] {
    return this.buttons.filter((_, i) => i !== index);
  }

  /** Shows or hides tabs. */
  activeButtons(visible: boolean, ...indices: number[]): void {
    this.activeButtonsWithAry(visible, indices);
  }
  activeButtonsWithAry(visible: boolean, indices: readonly number[]): void {
    for (const i of indices) this.buttons[i]?.setNodeActive(visible);
    this.markLone();
  }
}
