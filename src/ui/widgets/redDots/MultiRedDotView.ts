/*
 * Combines several conditions per badge in a `MultiSwitch` and shows the badge while the switch's
 * value is above 0. `onLoad` fetches the switches and connects feature unlocks and red dot counts
 * to their keys; `onEnable` installs the handlers and brings everything up to date. A change of
 * the first switch also sets the second one's `Toggle` key.
 */
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { services } from '#framework/services';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import type { MultiSwitch } from '../switches/MultiSwitch';
import { MultiSwitchInstance } from '../switches/MultiSwitchInstance';
import type { AutoHideNode } from './AutoHideNode';
import type { RedDotItemView } from './RedDotItemView';

export interface CustomRedBind {
  hideNode: AutoHideNode;
  /** Reports whether the badge's feature is unlocked. */
  bubbleNode: { toggleFunc: ((open: boolean) => void) | null };
  redView: RedDotItemView;
}

/**
 * Badges that also depend on unlocked features and timed hints. The second badge is hidden while the first one's feature and red dot are
 * active.
 */
export class MultiRedDotView extends BaseComponent {
  itemList!: Part<readonly CustomRedBind[]>;
  private switches: MultiSwitch[] = [];
  /**
   * Matched to `itemList` by index: the first badge drives the second, the second only redraws.
   * Further badges get no handler. The functions are kept in a field because `onDestroy` compares
   * them by identity.
   */
  private readonly handlers = [(item: MultiSwitch) => this.resultChange(item), () => this.fresh()] as const;

  override onLoad(): void {
    this.switches = this.itemList.map(({ hideNode, bubbleNode }) => {
      const item = MultiSwitchInstance.Instance.getMultiItem(hideNode.redType);
      bubbleNode.toggleFunc = open => item.addKey('OpenFunc', open);
      services.RedDotModule.getRedDotData(idOf(item))?.addCountChangeFunc(() => this.updateRedDot());
      return item;
    });
  }
  override onEnable(): void {
    this.handlers.forEach((handler, i) => {
      if (this.switches[i]) this.switches[i].onValueChange = handler;
    });
    this.updateRedDot();
    // Applies the values even if `updateRedDot` changed none.
    this.fresh();
  }
  override onDestroy(): void {
    super.onDestroy();
    for (const [i, item] of this.switches.entries()) {
      item.clear();
      // Unless another view has replaced the handler.
      if (item.onValueChange === this.handlers[i]) item.onValueChange = null;
      services.RedDotModule.getRedDotData(idOf(item))?.clearCountChangeFunc();
    }
  }

  updateRedDot(): void {
    for (const item of this.switches) item.addKey('RedDot', services.RedDotModule.getRedDotCount(idOf(item)) > 0);
  }
  resultChange(first: MultiSwitch): void {
    // Feature open and red dot present give false, which holds the second badge back. If either is
    // missing, the key is true.
    this.switches[1]?.addKey('Toggle', !(first.getKey('OpenFunc') && first.getKey('RedDot')));
    this.fresh();
  }
  fresh(): void {
    this.itemList.forEach(({ redView }, i) => {
      // Switches the parent, because `showRedDot` sets the active state of the badge's own node.
      if (redView.node.parent) redView.node.parent.active = this.switches[i].value > 0;
    });
  }
}

/**
 * A switch's name doubles as a key of `RedDotEnum`, so the two have to match exactly.
 */
const idOf = (item: MultiSwitch): number => (RedDotEnum as Readonly<Record<string, number>>)[item.itemName];
