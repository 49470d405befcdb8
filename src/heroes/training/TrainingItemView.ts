/*
 * Draws the levels of the training tree and runs the effect of a learned node.
 * TrainingItemView.setData() hands each node of a level to a TrainingAttrNodeView, which derives
 * its look from the node's state flags. A click opens the card, whose callback starts
 * playUpgradeAnim(). That method announces the start and the end of the effect as events, and the
 * end event makes the window refresh the list. The nodes' states must be updated before that,
 * since the views only read them.
 */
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
import { Utility } from '#framework/util/Utility';
import { TeamModule } from '#heroes/team/TeamModule';
import { untilEvent } from '#ui/helpers/animationWaits';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { RecycleListViewItem } from '#ui/widgets/lists/RecycleListViewItem';
import type { TrainingItemData, TrainingNode } from './TrainingData';
import { type Learned, TrainingModule } from './TrainingModule';

/**
 * The first event carries the learned node and ends the effect; the second has no arguments and
 * marks its start.
 */
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.TRAINING_UPGRADE_SUCC]: [learned: Learned];
    [EventEnum.TRAINING_LOCK_CLICK]: [];
  }
}

const texture = (name: string): string => ResourceConst.TRAINING_GROUND_TEXTURE_PATH + name;
const UNLIT = 'train_londing_bg_01';
/**
 * The number of learned nodes at which the level above counts as complete for the background's
 * height.
 */
const NODES_A_LEVEL = 3;

/** A node with the part of the path that leads to the next one. */
export class TrainingAttrNodeView extends BaseComponent {
  btn!: Part<BaseButton>;
  content!: Part<Node>;
  icon!: Part<Sprite>;
  numTxt!: Part<Label>;
  /** Covers a node that is available but not learned yet. */
  lockMask!: Part<Node>;
  upgradeMark!: Part<Node>;
  segment!: Part<Sprite>;
  unlockSpine!: Part<SkeletonPlayer>;
  private data: TrainingNode | undefined;

  get isNextUnlock(): boolean {
    return !!this.data?.isNextUnlock;
  }

  override onLoad(): void {
    this.btn.addClick(() => void this.onClick());
  }
  setAttrUI(data: TrainingNode): void {
    this.show(data, ResourceConst.HERO_ATTR_ICON_TEXTURE_PATH + data.attrType, data.isUnlock ? 'train_londing_bg_04' : UNLIT);
    // A node without a bonus has the value '0', which isn't shown.
    this.numTxt.string = data.val === '0' ? '' : data.val;
  }
  setFuncUI({ FuncAttr: data, IsActive }: TrainingItemData): void {
    // An advanced node with a bonus has one icon for each attribute. For example, function 3 with
    // attribute 5 gives "3_5", while function 3 alone gives "3".
    const name = data.attrType ? `${data.funcType}_${data.attrType}` : data.funcType;
    // A level without an advanced node still has a piece of the path, which is lit when the path
    // has reached this level.
    const isLit = data.isAdvanced ? data.isUnlock : IsActive;
    this.show(data, data.isAdvanced ? ResourceConst.FUNC_ICON_TEXTURE_PATH + name : '', isLit ? 'train_londing_bg_02' : UNLIT);
  }
  async onClick(): Promise<void> {
    const { data } = this;
    // Index 0 marks the empty node of a level without an advanced one, so there is nothing to
    // open.
    if (data?.index)
      await GameViewCtrl.Instance.showTrainingAttrPopupView(data, this.node.worldPosition, () => void this.playUpgradeAnim(data));
  }
  /** Plays the effect of a learned node. The window blocks input until the returned promise resolves. */
  async playUpgradeAnim(data: TrainingNode): Promise<void> {
    // The view may have been destroyed while the card was open. The effect is skipped then, but
    // the event at the end is still sent.
    if (this.isValid) {
      this.upgradeMark.active = false;
      EventManager.Instance.emit(EventEnum.TRAINING_LOCK_CLICK);
      AudioManager.Instance.playSoundWithPath(AudioNames.TEAM_TRAIN_UP);
      // The mask disappears at an event inside the animation, not at its start. The handler is set
      // before the animation begins, so it can't miss the event.
      this.unlockSpine.onEvent = () => {
        this.lockMask.active = false;
      };
      this.unlockSpine.node.active = true;
      this.unlockSpine.setAnimation(0, 'appear');
      await untilEvent(this.unlockSpine);
    }
    // Sent on both paths and whatever the wait returned, because the window lowers its blocker and
    // refreshes the tree only on this event.
    EventManager.Instance.emit(EventEnum.TRAINING_UPGRADE_SUCC, { data, isAdvance: data.isAdvanced });
  }

  private show(data: TrainingNode, iconPath: string, road: string): void {
    this.data = data;
    void this.setSpriteFrame(this.segment, texture(road));
    this.btn.node.active = data.index > 0;
    void this.setSpriteFrame(this.icon, iconPath);
    Utility.setNodeGray(this.content, !data.isActive);
    // A learned node has neither mask nor mark. The next node has the mask once the team reaches
    // its level, and also the mark if the player can pay. Nodes further on are grey without
    // either.
    this.lockMask.active = data.isActive && !data.isUnlock;
    // Reads the mask's state from the line above, so the two lines must keep their order.
    this.upgradeMark.active = this.lockMask.active && TrainingModule.Instance.canPay(data);
  }
}

/** A level of the tree. Even levels are mirrored, so that the path of the normal nodes winds. */
export class TrainingItemView extends RecycleListViewItem<TrainingItemData> {
  /** Holds the normal nodes and their path. Mirrored on even levels. */
  lane!: Part<Node>;
  attrNodes!: Part<readonly TrainingAttrNodeView[]>;
  funcNode!: Part<TrainingAttrNodeView>;
  levelTxt!: Part<Label>;
  levelLine!: Part<Sprite>;
  valueStrip!: Part<Sprite>;
  /** The background of completed levels. */
  bg!: Part<Node>;
  topLine!: Part<Node>;
  startMark!: Part<Node>;
  memberCountMark!: Part<Node>;
  /** The background's height on the last completed level, in pixels. */
  containerHeight = 209;

  /**
   * Sets or hides each part for the given level, so that nothing remains from a level shown before
   * in the same item.
   */
  override setData(index: number, item: TrainingItemData): void {
    super.setData(index, item);
    const { Level, AttrArr, learnedCount } = item;
    const { TrainingListMap, TrainingListData } = TrainingModule.Instance.Data;
    const teamLevel = TeamModule.Instance.Data.TeamLevel.Value;
    // A level without normal nodes counts as complete, since 0 equals 0.
    const isWhole = (level: TrainingItemData) => level.learnedCount === level.AttrArr.length;

    this.lane.scaleX = Level % 2 ? 1 : -1;
    this.attrNodes.forEach((one, i) => {
      // The lane's mirroring would also flip the icons and numbers. The same factor on the node
      // cancels it: -1 times -1 is 1.
      one.node.scaleX = this.lane.scaleX;
      // Slots beyond the level's number of nodes are hidden together with their piece of path.
      one.node.active = one.segment.node.active = i < AttrArr.length;
      if (AttrArr[i]) one.setAttrUI(AttrArr[i]);
    });
    this.funcNode.setFuncUI(item);
    this.levelTxt.string = String(Level);
    this.startMark.active = Level === 1;
    this.memberCountMark.active = item.FuncAttr.opensPlace;

    this.bg.active = Level <= teamLevel && isWhole(item);
    // If the level above is complete too, the background fills the item and joins the next one.
    // Otherwise, and on the highest level, it stops at containerHeight.
    this.bg.height = TrainingListMap.get(Level + 1)?.learnedCount === NODES_A_LEVEL ? this.node.height : this.containerHeight;
    // The number of complete levels serves as the level's number. With four complete levels, the
    // line is on level 4. This needs levels numbered from 1 without gaps and completed in order.
    this.topLine.active = Level === TrainingListData.filter(isWhole).length;
    this.valueStrip.node.active = learnedCount > 0;
    // One learned node gives the short name 'sz1'; two or three give 'sz2'.
    if (learnedCount > 0) void this.setSpriteFrame(this.valueStrip, texture(learnedCount > 1 ? 'sz2' : 'sz1'));
    void this.setSpriteFrame(this.levelLine, texture(Level === teamLevel ? 'train_bg_02' : 'train_bg_01'));
  }

  /** The next node to learn, if it is on this level. */
  nextNode(isAdvanced: boolean): TrainingAttrNodeView | undefined {
    // The advanced node is returned without a check, so the caller must pick the level. Among the
    // normal nodes, none may be next, which gives undefined.
    return isAdvanced ? this.funcNode : this.attrNodes.find(one => one.isNextUnlock);
  }
}
