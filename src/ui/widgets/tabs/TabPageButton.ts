import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { RedDotItemView } from '../redDots/RedDotItemView';

export interface TabPageEntry {
  btnTxt: string;
  isLock?: boolean;
  btnClickCallback?: (index: number) => void;
  lockCallback?: (index: number) => void;
  clearRedDot?: (index: number) => void;
  /** Binds the tab's red dot. */
  checkRedDot?: (index: number, redDot: RedDotItemView) => void;
}

/** A tab created at run time. Its owner marks the selected tab. */
export class TabPageButton extends BaseComponent {
  btn!: Part<Button>;
  btnTxt!: Part<Label>;
  /** A second label with the same text, styled for the selected state. */
  selectedTxt?: Part<Label>;
  btnSelected!: Part<Node>;
  lockIcon!: Part<Node>;
  redDot!: Part<RedDotItemView>;
  /** Position of the text while the tab isn't selected. */
  originPos = { x: 0, y: -5 };
  selectedPos = { x: 0, y: 0 };
  index = 0;
  isLock = false;
  data: TabPageEntry | null = null;

  override onLoad(): void {
    this.btn.onClick(this.clicked, this);
  }
  setData(index: number, entry: TabPageEntry): void {
    this.index = index;
    this.data = entry;
    this.isLock = entry.isLock ?? false;
    for (const label of [this.btnTxt, this.selectedTxt]) if (label) label.string = entry.btnTxt;
    this.lockIcon.active = this.isLock;
    entry.checkRedDot?.(index, this.redDot);
  }
  setStatus(selected: boolean): void {
    this.btnSelected.active = selected;
    const { x, y } = selected ? this.selectedPos : this.originPos;
    this.btnTxt.node.setPosition(x, y);
  }
  /** Marks the tab as selected or not. Selecting it also runs its click callback. */
  setSelected(selected: boolean): void {
    this.setStatus(selected);
    if (selected) this.clicked();
  }

  private clicked(): void {
    const { data, index } = this;
    if (this.isLock) {
      data?.lockCallback?.(index);
      return;
    }
    data?.clearRedDot?.(index);
    data?.btnClickCallback?.(index);
  }
}
