/*
 * Draws one node of an awakening track and plays its effects. The list row passes in the node's
 * data and itself through updateItem; the row is kept because it handles clicks and knows the
 * module that prices the node. The lock state decides which frame, lock, arrows and colours are
 * shown, and the texts are set after the frames because they read the frames' visibility. The
 * animation methods are separate calls, so showing a state plays nothing by itself.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { setNodeGray } from '#framework/util/looks';
import { detailPath } from '#heroes/team/widgets/heroPictures';
import { PropModule } from '#items/props/PropModule';
import { pb } from '#protocol/pb';
import { flashOnce } from '#ui/helpers/animationWaits';
import type { BaseButton } from '#ui/views/BaseButton';
import { COLOR_4F5E68, COLOR_C85500, COLOR_FAE02A, WHITE_COLOR } from '#ui/widgets/looks/ColorConst';
import type { BaseAwakeLineItemData } from '../BaseAwakeLineItemData';
import { priceOf } from '../lighting';
import type { BaseElementAwakeListItem } from './BaseElementAwakeListItem';

const { LOCK_STATE: State, HERO_AWAKE_LINE_TYPE: Line } = pb;

export type BodyClip = 'Appear' | 'Shake';
/**
 * For example, 'Left' and 'Shake' give An_ElementFeatureAwakeListItem_LeftItem_Shake.
 */
export const bodyClipName = (place: 'Left' | 'Right' | 'Single', clip: BodyClip): string =>
  `An_ElementFeatureAwakeListItem_${place}Item_${clip}`;

/** One node of a track. */
export class BaseElementAwakeItem extends BaseComponent {
  clickBtn!: Part<BaseButton>;
  content!: Part<Node>;
  /** The frame of a lit node. */
  activedNode!: Part<Node>;
  /** The frame of a node that can be lit. */
  whiteNode!: Part<Node>;
  mask!: Part<Node>;
  lockedNode!: Part<Node>;
  lockedAnimation!: Part<ClipAnimation>;
  /** Shown when the player can pay for the node. */
  upArrowNode!: Part<Node>;
  /** An arrow from the ladder to the node, if the line has two nodes. */
  sideArrowNode?: Part<Node>;
  icon!: Part<Sprite>;
  titleText!: Part<Label>;
  attrNameText!: Part<Label>;
  /** The value of the attribute, for a lit node. */
  attrNumText!: Part<Label>;
  /** The value of the attribute, for a node that isn't lit. */
  attrWhiteNumText!: Part<Label>;
  appearAnimation!: Part<ClipAnimation>;
  activedEffect!: Part<SkeletonPlayer>;
  private itemData: BaseAwakeLineItemData | undefined;
  private parentView: BaseElementAwakeListItem | undefined;
  /**
   * The title's own outline, saved because titles of nodes that aren't locked are drawn without
   * one.
   */
  private titleLabelOutLine: Label['outline'] | undefined;

  override onLoad(): void {
    // The data is read at the time of the click, so one handler serves whatever node is shown
    // later. Before the first updateItem a click does nothing.
    this.clickBtn.addClick(() => this.itemData && this.parentView?.onItemClick(this.node, this.itemData));
  }

  updateItem(item: BaseAwakeLineItemData, row: BaseElementAwakeListItem): void {
    this.itemData = item;
    this.parentView = row;
    this.showState(item, row, item.effectiveState);
  }
  /** Shows the node as lit, whatever state its record has. */
  setItemUnLockState(): void {
    if (this.itemData && this.parentView) this.showState(this.itemData, this.parentView, State.LOCK_STATE_USEABLE);
  }
  /**
   * The state is a parameter and not read from the item, so that setItemUnLockState can show a
   * node as lit without changing its data.
   */
  private showState(item: BaseAwakeLineItemData, row: BaseElementAwakeListItem, state: pb.LOCK_STATE): void {
    this.node.active = true;
    this.lockedNode.active = this.mask.active = state === State.LOCK_STATE_LOCKED;
    this.whiteNode.active = state === State.LOCK_STATE_UNLOCKABLE;
    // Both of these states use the lit frame; UNUSEABLE is told apart by the grey look set below.
    this.activedNode.active = state === State.LOCK_STATE_USEABLE || state === State.LOCK_STATE_UNUSEABLE;
    if (this.sideArrowNode) this.sideArrowNode.active = this.whiteNode.active;
    // A node without a price is treated as costing 0 of prop 0.
    const [propID, count] = priceOf(row.module, item) ?? [0, 0];
    // The price matters only for a node that can be lit; in other states the arrow is hidden and
    // the player's props aren't checked.
    this.upArrowNode.active = this.whiteNode.active && PropModule.Instance.isEnough(propID, count, false, false);
    void this.setSpriteFrame(this.icon, detailPath(`juexing_tubiao_${item.attr?.AttrType ?? 0}`));
    // Must follow the frames above: updateTexts takes the state from activedNode and lockedNode.
    this.updateTexts(item);
    const isPassed = state === State.LOCK_STATE_UNUSEABLE;
    // Set on each call in both directions, so an item that showed a grey node gets its normal look
    // back.
    setNodeGray(this.content, isPassed);
    // Grey alone would be as bright as a node that can be lit.
    this.content.opacity = isPassed ? 150 : 255;
  }
  private updateTexts(item: BaseAwakeLineItemData): void {
    const { titleText, attrNameText, attrNumText, attrWhiteNumText } = this;
    const isReached = this.activedNode.active;
    const isLocked = this.lockedNode.active;
    const isOfPair = item.lineType === Line.HERO_AWAKE_LINE_TYPE_LEFT || item.lineType === Line.HERO_AWAKE_LINE_TYPE_RIGHT;
    // Saved before the outline below can be set to null; reading it later would lose it for locked
    // titles.
    this.titleLabelOutLine ??= titleText.outline;
    // Only the left and right nodes of a pair have a title. A single node gets an empty text,
    // which also hides the label.
    titleText.string = isOfPair ? item.getTittleText() : '';
    titleText.node.active = titleText.string !== '';
    titleText.outline = isLocked ? this.titleLabelOutLine : null;
    titleText.colour = isReached ? COLOR_C85500 : isLocked ? WHITE_COLOR : COLOR_4F5E68;
    attrNameText.string = item.getAttrName();
    attrNameText.node.active = attrNameText.string !== '';
    attrNameText.colour = isReached ? COLOR_FAE02A : WHITE_COLOR;
    // Both labels get the same value, and at most one is visible: attrNumText on a lit node,
    // attrWhiteNumText on a locked or lightable one. An empty value hides both.
    attrNumText.string = attrWhiteNumText.string = item.getAttrValue();
    attrNumText.node.active = isReached && attrNumText.string !== '';
    attrWhiteNumText.node.active = !isReached && attrNumText.string !== '';
  }

  /**
   * Turning the effect on starts it without waiting for its end; turning it off hides it at once.
   */
  processActivedEffect(isOn: boolean): void {
    if (isOn) void flashOnce(this.activedEffect, 'Light');
    else this.activedEffect.node.active = false;
  }
  playLockedEffect(): void {
    // The still lock is hidden first, so that it isn't left showing once the animation has played.
    // The node's other parts keep their state until the next updateItem or setItemUnLockState.
    this.lockedNode.active = false;
    void flashOnce(this.lockedAnimation, 'bth_suo');
  }
  playContentAnimation(clip: BodyClip): void {
    const type = this.itemData?.lineType;
    // Without data, or for a line type other than left and right, the clip of a single node is
    // played.
    const place = type === Line.HERO_AWAKE_LINE_TYPE_LEFT ? 'Left' : type === Line.HERO_AWAKE_LINE_TYPE_RIGHT ? 'Right' : 'Single';
    this.appearAnimation.play(bodyClipName(place, clip));
  }
}
