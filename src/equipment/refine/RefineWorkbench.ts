/*
 * Draws the grids as slots and reports a click on one by `SELECT_REFINE_GRID` instead of selecting
 * it here. The forge answers by changing the selected position and calling
 * `setCenterRefineSlotItem`, which moves the light and plays the wings. `setData` redraws all
 * slots at once, without that motion. Each slot keeps its grid and checks the overload by itself
 * every second.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { AudioManager } from '#framework/audio/AudioManager';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { untilEvent } from '#ui/helpers/animationWaits';
import { HelpID } from '#ui/lists/HelpID';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { RefineItemData } from './RefineData';
import { RefineModule } from './RefineModule';
import { showRefineFrame } from './refineFrame';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.SELECT_REFINE_GRID]: [grid: RefineItemData];
  }
}

/** The slots of all grids around the selected one, which has wings. */
export class RefineWorkbench extends BaseComponent {
  helpBtn!: Part<BaseButton>;
  wingsSpine!: Part<SkeletonPlayer>;
  refineSlotItem!: Part<RefineSlotItem>;
  /** The slots from weapon to boots. */
  refineSlotItemList!: Part<RefineSlotItem[]>;

  override onLoad(): void {
    this.helpBtn.addClick(() => void GameViewCtrl.Instance.showCommonHelpView(HelpID.REFINE_MAIN_VIEW));
  }
  setData(): void {
    const { refineItemList, current } = RefineModule.Instance.Data;
    // Matched by the grid's number, not its place in the list, because positions without a grid
    // are missing there. Without a third grid, slot 3 is hidden and grid 4 still appears in slot
    // 4.
    for (const [i, slot] of this.refineSlotItemList.entries()) slot.setData(refineItemList.find(({ index }) => index === i + 1));
    // Comes after the loop, since a slot finds out whether it is selected by comparing the number
    // of the grid it holds.
    if (current) void this.setCenterRefineSlotItem(current, false);
    this.wingsSpine.setAnimation(0, 'Wings_idle', true);
  }
  /**
   * The light moves at once. The middle slot changes when the wings' animation sends its `Switch`
   * event, or immediately if `animate` is false.
   */
  async setCenterRefineSlotItem(grid: RefineItemData, animate = true): Promise<void> {
    for (const slot of this.refineSlotItemList) slot.setSelected(grid.index);
    if (animate) {
      this.playWings('Switch');
      await untilEvent(this.wingsSpine, 'Switch');
    }
    // Reads the selected grid again, since it may have changed during the animation.
    if (this.isValid) this.refineSlotItem.setData(RefineModule.Instance.Data.current);
  }
  playUpgradeAnimation(): void {
    this.playWings('Unlock');
    AudioManager.Instance.playSoundWithPath(AudioNames.GODDESS_GRID_REFINE);
  }
  /**
   * Plays the animation once and queues the endless idle motion behind it, so the wings don't stop
   * at the end.
   */
  private playWings(animation: string): void {
    this.wingsSpine.setAnimation(0, animation);
    this.wingsSpine.addAnimation(0, 'Wings_idle', true);
  }
}

export class RefineSlotItem extends BaseComponent {
  lightNode!: Part<Node>;
  lightAnimation!: Part<ClipAnimation>;
  iconSprite!: Part<Sprite>;
  qualitySprite!: Part<Sprite>;
  levelTxt!: Part<Label>;
  overloadNode!: Part<Node>;
  btn!: Part<BaseButton>;
  private data: RefineItemData | undefined;

  override onLoad(): void {
    // A slot without a grid sends nothing.
    this.btn.addClick(() => this.data && EventManager.Instance.emit(EventEnum.SELECT_REFINE_GRID, this.data));
    // The remaining time comes from the clock and its end sends no event, so the slot has to look
    // again to remove the mark.
    this.schedule(() => this.showOverload(), 1);
  }
  /**
   * Without a grid the slot is hidden, and the old picture is left as it is.
   */
  setData(grid: RefineItemData | undefined): void {
    this.data = grid;
    this.node.active = !!grid;
    if (!grid) return;
    void this.setSpriteFrame(this.iconSprite, `${ResourceConst.REFINE_PATH}equip_bottom${grid.CurRefineData.Pos}`);
    showRefineFrame(this, grid.CurRefineData);
    this.showOverload();
  }
  /**
   * Call it after `setData`. An empty slot never lights up, because its missing number equals no
   * index.
   */
  setSelected(index: number): void {
    this.lightNode.active = this.data?.index === index;
    if (this.lightNode.active) this.lightAnimation.play('Light_idle');
  }
  private showOverload(): void {
    // Hidden when no seconds remain or the slot has no grid.
    this.overloadNode.active = !!this.data?.CurRefineData.OverloadInfo.OverloadTime;
  }
}
