/*
 * Draws one row of an awakening ladder and plays the effects of its nodes. The bound line is kept
 * in a field, and its nodes are mapped to four fixed views by line type and by whether a node
 * lights a whole grade. The page announces changes through the module's events, and a row acts on
 * them only while it is visible and holds the named line. The effects are chosen from the state
 * that the nodes had before the change, so a row plays them first, then leaves that old state and
 * redraws. The two concrete classes supply the module and the title.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { RowEvent } from '#engine/widgets/listRow';
import { PNContext } from '#framework/async/PNContext';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { BaseAwakeLineItemData } from '../BaseAwakeLineItemData';
import type { BaseAwakeSingleLineData } from '../BaseAwakeSingleLineData';
import { ElementFeatureAwakeModule } from '../ElementFeatureAwakeModule';
import { ElementSkillAwakeModule } from '../ElementSkillAwakeModule';
import { type AwakeModule, priceOf } from '../lighting';
import type { BaseElementAwakeItem } from './BaseElementAwakeItem';

const { LOCK_STATE: State, HERO_AWAKE_LINE_TYPE: Line } = pb;

/** Seconds between the effect of a breaking lock and the change to the unlocked node. */
const UNLOCK_TIME = 0.5;

/** One line of a track: its level on the ladder, with its nodes. */
export abstract class BaseElementAwakeListItem extends BaseComponent {
  /** The lit part of the ladder. */
  progress!: Part<Node>;
  singleItem!: Part<BaseElementAwakeItem>;
  leftItem!: Part<BaseElementAwakeItem>;
  rightItem!: Part<BaseElementAwakeItem>;
  /** The node that lights a whole grade. */
  fullItem!: Part<BaseElementAwakeItem>;
  normalLockedLevelNode!: Part<Node>;
  normalUnLockLevelNode!: Part<Node>;
  fullLockedLevelNode!: Part<Node>;
  fullUnLockLevelNode!: Part<Node>;
  /** The labels of the four level marks. One mark is visible at a time. */
  levelTexts!: Part<readonly Label[]>;
  private lineData: BaseAwakeSingleLineData | undefined;

  abstract get module(): AwakeModule;
  /** The title of a node's pop-up. */
  protected abstract get title(): string;
  protected get playsAppearance(): boolean {
    return false;
  }
  private get itemViews(): BaseElementAwakeItem[] {
    return [this.singleItem, this.leftItem, this.rightItem, this.fullItem];
  }

  override onLoad(): void {
    this.addEvent(this.module.events.playLight, this.playLight);
    // The handler returns a promise that nobody waits for, so the event goes on to other rows
    // while this one waits for its lock to break.
    this.addEvent(this.module.events.playUnlock, line => void this.playUnlock(line));
    this.node.on(RowEvent.Hidden, this.disableActiveEffects, this);
  }
  onBindItem(_index: number, line: BaseAwakeSingleLineData): void {
    // An effect belongs to the line it was started for, so it stops when the row receives another
    // line. Binding the same line again lets it play on.
    if (line !== this.lineData) this.disableActiveEffects();
    this.lineData = line;
    this.updateItem();
    if (this.playsAppearance) for (const item of line.getItemDatas()) this.viewOf(item).playContentAnimation('Appear');
  }
  onItemClick(anchor: Node, item: BaseAwakeLineItemData): void {
    void GameViewCtrl.Instance.showElementAwakeUnLockView(anchor, this.module, this.title, item, priceOf(this.module, item));
  }

  private updateItem(): void {
    if (!this.lineData) return;
    const items = this.lineData.getItemDatas();
    const used = items.map(item => this.viewOf(item));
    // Views left over from an earlier line are switched off here. A line with a left and a right
    // node, for example, keeps those two and hides the single and the full view.
    for (const view of this.itemViews) view.node.active = used.includes(view);
    for (const item of items) this.viewOf(item).updateItem(item, this);
    const isLit = items.some(item => item.effectiveState === State.LOCK_STATE_USEABLE);
    // Only the first node decides this, so a line must have at least one node.
    const isFull = items[0].lightsAll;
    this.progress.active = isLit;
    this.normalLockedLevelNode.active = !isFull && !isLit;
    this.normalUnLockLevelNode.active = !isFull && isLit;
    this.fullLockedLevelNode.active = isFull && !isLit;
    this.fullUnLockLevelNode.active = isFull && isLit;
    // Both marks get the same height, so the mark does not jump when the row changes from locked
    // to unlocked.
    this.normalLockedLevelNode.y = this.normalUnLockLevelNode.y = items.length === 1 ? 27 : -5;
    for (const text of this.levelTexts) text.string = String(this.lineData.getLevel());
  }
  /**
   * The side is tested first, so `lightsAll` chooses a view only for a node that is neither left
   * nor right.
   */
  private viewOf({ lineType, lightsAll }: BaseAwakeLineItemData): BaseElementAwakeItem {
    if (lineType === Line.HERO_AWAKE_LINE_TYPE_LEFT) return this.leftItem;
    if (lineType === Line.HERO_AWAKE_LINE_TYPE_RIGHT) return this.rightItem;
    return lightsAll ? this.fullItem : this.singleItem;
  }
  private disableActiveEffects(): void {
    for (const view of this.itemViews) view.processActivedEffect(false);
  }

  /**
   * Filters the events, which name a line by its number. A row that is hidden, still unbound or
   * bound to another line gets undefined, and its handler then does nothing.
   */
  private lineIfShown(number: number): BaseAwakeSingleLineData | undefined {
    return this.node.activeInHierarchy && this.lineData?.getLine() === number ? this.lineData : undefined;
  }
  /** Plays the effect of one node or, without `nodeID`, of all nodes that were unlit before. */
  private playLight(number: number, nodeID?: number): void {
    const line = this.lineIfShown(number);
    if (!line) return;
    for (const item of line.getItemDatas()) {
      // Skips nodes that were lit before the change. If the left node was lit earlier and the
      // right one is new, a call without `nodeID` shakes only the right one.
      if ((nodeID && item.id !== nodeID) || item.specifyLockState === State.LOCK_STATE_USEABLE) continue;
      const view = this.viewOf(item);
      view.playContentAnimation('Shake');
      view.processActivedEffect(true);
      if (item.specifyLockState === State.LOCK_STATE_LOCKED) view.playLockedEffect();
    }
    // The old states have served their purpose once the loop is done. They are dropped before the
    // redraw, so that it shows the present ones.
    line.setUseSpecifyLockState(false);
    this.updateItem();
  }
  private async playUnlock(number: number): Promise<void> {
    const line = this.lineIfShown(number);
    if (!line) return;
    for (const item of line.getItemDatas()) if (item.specifyLockState === State.LOCK_STATE_LOCKED) this.viewOf(item).playLockedEffect();
    await PNContext.Instance.waitSeconds(UNLOCK_TIME);
    // This is the line found before the wait. The row may have been bound to another one since,
    // and the old state must still be dropped on the line whose locks broke.
    line.setUseSpecifyLockState(false);
    if (this.isValid) this.updateItem();
  }
}

export class ElementFeatureAwakeListItem extends BaseElementAwakeListItem {
  get module(): ElementFeatureAwakeModule {
    return ElementFeatureAwakeModule.Instance;
  }
  protected get title(): string {
    return languages.element_awake_feature_tittle;
  }
  protected override get playsAppearance(): boolean {
    // The page sets this flag when the player turns to another element and clears it after the
    // rows have settled, so later bindings do not replay the entrance.
    return this.module.Data.getIsNeedPlayAppearAni();
  }
}

export class ElementSkillAwakeListItem extends BaseElementAwakeListItem {
  get module(): AwakeModule {
    return ElementSkillAwakeModule.Instance;
  }
  protected get title(): string {
    return languages.element_awake_skill_tittle;
  }
}
