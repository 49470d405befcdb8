/*
 * Shows one node in a pop-up near the place that was pressed, with its cost and, if it can be lit
 * now, a button. The node's state chooses between the button, the finished mark and the locked
 * mark. A press closes the pop-up and then asks the module to light either the single node or the
 * whole grade, provided that the cost can be paid.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import type { BaseAwakeLineItemData } from '../BaseAwakeLineItemData';
import type { AwakePrice } from '../BaseAwakeSingleLineData';
import type { AwakeModule } from '../lighting';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ElementAwakeUnLockView: ElementAwakeUnLockView;
  }
}

/** Allows one request at a time. All instances share it: the pop-up closes when pressed, and may be opened again before the reply. */
const lighting = new PressGuard();

/**
 * Limits a value to the range from `-reach` to `reach`: with a reach of 200, 250 becomes 200 and
 * -250 becomes -200. A reach of 0 always gives the middle.
 */
const within = (value: number, reach: number): number => Math.max(-reach, Math.min(reach, value));

/** Shows a node, and the button that lights it. */
export class ElementAwakeUnLockView extends BaseUIComponent {
  parentNode!: Part<Node>;
  /** The panel's greatest distance from the middle of the screen, in pixels. */
  reach = { x: 0, y: 0 };
  tittleText!: Part<Label>;
  descText!: Part<Label>;
  tipText!: Part<Label>;
  clickBtn!: Part<BaseButton>;
  costItem!: Part<CommonCostItem>;
  finishNode!: Part<Node>;
  lockedNode!: Part<Node>;
  private module!: AwakeModule;
  private item!: BaseAwakeLineItemData;

  override onLoad(): void {
    this.clickBtn.addClick(onePress(() => this.light(), lighting));
  }
  override onShow(anchor: Node | undefined, module: AwakeModule, title: string, item: BaseAwakeLineItemData, price?: AwakePrice): void {
    this.module = module;
    this.item = item;
    this.tittleText.string = title;
    // Without a usable anchor the panel stays where it is.
    if (anchor?.isValid) this.placeAt(anchor);
    this.descText.string = [item.getAttrDesc(), item.lightsAll && languages.element_awake_light_all_name].filter(Boolean).join('\n');
    this.clickBtn.node.active = item.lockState === pb.LOCK_STATE.LOCK_STATE_UNLOCKABLE;
    this.finishNode.active = item.isLit;
    // The locked mark covers what remains: a node that is neither lit nor ready to be lit.
    this.lockedNode.active = !item.isLit && !this.clickBtn.node.active;
    // A price from the caller takes precedence over the node's own cost.
    if (price) this.costItem.initByPropId(...price, false);
    else this.costItem.init(item.getCost(), false);
    this.tipText.string = item.lockState === pb.LOCK_STATE.LOCK_STATE_LOCKED ? item.getUnLockConditionStr() : item.getEffectConditionTip();
    this.tipText.node.active = this.tipText.string !== '';
  }

  private placeAt(anchor: Node): void {
    // The anchor sits in another part of the node tree, so its origin goes through world
    // coordinates before it is expressed in those of the pop-up.
    const world = anchor.toWorld(0, 0);
    const { x, y } = this.node.toLocal(world.x, world.y);
    this.parentNode.setPosition(within(x, this.reach.x), within(y, this.reach.y));
  }
  private async light(): Promise<void> {
    const { module, item } = this;
    // Read before closing, so that the decision does not depend on a widget of a closed window. If
    // the cost cannot be paid, the press closes the pop-up and sends no request.
    const isEnough = this.costItem.isEnough();
    this.close();
    if (isEnough) await (item.lightsAll ? module.upgradeAllElementAwake(item.flag, item.grade) : module.upgradeElementAwake(item));
  }
}
