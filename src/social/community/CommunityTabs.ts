import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';

/** The tabs of a community's window and their panels. Hidden tabs don't change the indices of the others. */
export class CommunityTabs extends BaseComponent {
  group!: Part<TabGroup>;
  redDots!: Part<readonly RedDotItemView[]>;
  panels!: Part<readonly Node[]>;
  private isAutomatic = false;

  /** The index of the first visible tab; 0 if there is none. */
  get firstVisible(): number {
    return Math.max(
      0,
      this.group.buttons.findIndex(tab => tab.node.active),
    );
  }
  get selected(): number {
    return this.group.SelectedIndex;
  }

  init(onSelected: (index: number, isAutomatic: boolean) => void): void {
    this.group.onChanged = index => {
      for (const [i, panel] of this.panels.entries()) panel.active = i === index;
      onSelected(index, this.isAutomatic);
    };
  }
  select(index: number, isAutomatic = false): void {
    this.isAutomatic = isAutomatic;
    this.group.SelectedIndex = index;
    this.isAutomatic = false;
  }
  setVisible(index: number, isVisible: boolean): void {
    this.group.activeButtons(isVisible, index);
  }
  bindRedDot(index: number, id: number): void {
    RedDotModule.Instance.bindingWithRedDotItemView(id, this.redDots[index]);
  }
}
