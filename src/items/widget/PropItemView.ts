import type { Clip } from '#engine/animation/clip';
import { ClipAnimation, ClipAnimationEvent } from '#engine/animation/clipAnimation';
import { stopTweens, tween } from '#engine/animation/tween';
import { fixSize } from '#engine/layout/flex';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import type { CancellationToken } from '#framework/async/CancellationToken';
import { BaseComponent } from '#framework/base/BaseComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { setNodeGray } from '#framework/util/looks';
import { isHeroClip } from '#framework/util/propKinds';
import { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import { isRuneRecord } from '../contracts';
import type { BasePropData } from '../records/BasePropData';
import { GoddessBlessClipPropData } from '../records/GoddessBlessClipPropData';
import { type ItemEntry, recordOf } from './itemEntry';
import { LazyParts } from './LazyParts';
import { PropItemComponentPath as Paths } from './PropItemComponentPath';
import type { PropItemViewConfig } from './PropItemViewConfig';
import { PropItemAppearEffectView, PropItemBlessView, PropItemCountProgressView, PropItemLevelView, PropItemRuneView } from './parts';
import { showPicture } from './showPicture';
import { showTipOf } from './tipRoad';

/** Width and height at scale 1. */
export const ITEM_SIZE = 96;
/** Pixels by which a hero's bust is moved down, so that it ends at the frame. */
const BUST_OFFSET = 12;
/** The scale of a hero's bust without a frame. Its picture is complete, while the framed one is cropped. */
const BARE_BUST_SCALE = 1.15;
/** Seconds in which a name fades in. */
const NAME_FADE = 0.12;

/**
 * Shows an item of any kind. A tap opens its tip. Widgets are reused: a new fill removes the marks of the last one and cancels what is
 * loading, so marks can be added right after the call.
 */
export class PropItemView extends BaseComponent {
  clickBtn!: Part<BaseButton>;
  /** Contains everything, and has the widget's scale. */
  body!: Part<Node>;
  bgSprite!: Part<Sprite>;
  propIconSprite!: Part<Sprite>;
  propCountLabel!: Part<Label>;
  /** Contains frame, picture and count. */
  content!: Part<Node>;
  /** Contains the marks above the content. */
  topParent!: Part<Node>;
  appearClip!: Part<Clip>;
  luckyTag!: Part<RowTemplate>;
  /** The mark by which the player tells a hero's clips from the hero. */
  clipMark!: Part<RowTemplate>;

  private player: ClipAnimation | null = null;
  private isLuckyNode: Node | null = null;
  private clipNode: Node | null = null;
  private record: BasePropData | null = null;
  private config: PropItemViewConfig | null = null;
  private clickCallback: ((this: PropItemView) => void) | null = null;
  private ignoresTip = false;
  private isGreyed = false;
  /** Counts fills and resets. A fill that finds it changed is outdated. */
  private fills = 0;
  private readonly parts = new LazyParts(this);

  /** Created at first use, since most items are never animated. */
  get contentAnimation(): ClipAnimation {
    return (this.player ??= this.content.addComponent(ClipAnimation, { clips: [this.appearClip] }));
  }

  override onLoad(): void {
    this.clickBtn.addClick(this.onIconBtnClick, this);
  }

  // --- filling

  /** Shows an item without waiting until it is loaded. */
  show(entry: ItemEntry | null | undefined, config?: PropItemViewConfig): void {
    void this.setPropItemView(recordOf(entry), config);
  }
  /** Resolves when everything is loaded. The caller still owns the record. */
  async setPropItemView(record: BasePropData | null | undefined, config: PropItemViewConfig | null = null): Promise<void> {
    const fill = ++this.fills;
    this.record = record ?? null;
    this.config = config;
    const { showCompleteGreenMask = false, showNew, playAppearAnimation, initDisableContentNode, disableBtn, nodeScale } = config ?? {};
    this.parts.hideAll(Paths.PUB_NEW_TAG);
    this.activeContent(!initDisableContentNode && !playAppearAnimation);
    this.clickBtn.enabled = !disableBtn;
    if (nodeScale) this.setNodeScale(nodeScale);
    await Promise.all([
      this.activeGreenCompleteMask(showCompleteGreenMask),
      showNew && this.showNewTag(record?.isNew() ?? false),
      record ? this.showRecord(record, config ?? {}) : this.showNothing(),
    ]);
    if (fill !== this.fills || !this.isValid || !record) return;
    const mask = this.parts.get(Paths.COMPLETE_MASK_COMPONENT_PATH);
    if (mask) raise(mask);
    if (playAppearAnimation) {
      this.activeContent(true);
      this.playAppearAnimation();
    }
    if (config?.isGrey) this.setGray(true);
  }
  getPropData(): BasePropData | null {
    return this.record;
  }
  /** Empties the widget before it returns to the pool. */
  reset(): void {
    this.clearMarks();
    this.showNothing();
  }
  /** Removes the marks but keeps the picture. The next fill may show the same one, and would otherwise be empty for a frame. */
  clearMarks(): void {
    this.fills++;
    this.record = this.config = this.clickCallback = null;
    this.ignoresTip = false;
    this.parts.hideAll();
    this.activeQuailtyIcon(true);
    this.setPropCountNodeActive(false);
    this.setPropIconScale(1);
    this.showAsClip(false);
    if (this.isGreyed) this.setGray(false);
    this.isLucky(false);
    this.setTopParentActive(true);
    this.clickBtn.target = undefined;
    this.player?.off(ClipAnimationEvent.Finished);
    this.player?.stop();
    const { node } = this;
    for (const part of [node, this.content]) {
      part.scale = 1;
      part.opacity = 255;
    }
    this.setNodeScale(1);
    node.setPosition(0, 0);
    node.visible = node.active = true;
  }

  private showNothing(): void {
    this.propCountLabel.string = '';
    void this.setQualityBg(null);
    void this.setPropIconImage(null);
  }
  private showRecord(record: BasePropData, { disableQuailtBg, specifyQualityBgPath, disableCountNum }: PropItemViewConfig): unknown {
    this.propCountLabel.string = '';
    this.setPropCountNodeActive(!disableCountNum);
    this.setCountText(record.getPropCount());
    this.activeQuailtyIcon(!disableQuailtBg);
    const isClip = isHeroClip(record.getPropType());
    const isBareBust = isClip && !!disableQuailtBg;
    this.setPropIconScale(isBareBust ? BARE_BUST_SCALE : record.getPropIconScale());
    this.showAsClip(isClip, isBareBust);
    const frame = (record.isRune() && specifyQualityBgPath) || record.getQualityBgPath();
    return Promise.all([!disableQuailtBg && this.setQualityBg(frame), this.showIcon(record, isBareBust)]);
  }
  private showAsClip(isClip: boolean, isBareBust = false): void {
    if (isClip) this.clipNode ??= this.content.add(makeRow(this.clipMark));
    if (this.clipNode) this.clipNode.active = isClip;
    // Without a frame, the mark stands at the foot, where it doesn't cover the hero's horns.
    this.clipNode?.setPosition(isBareBust ? -44 : -31, isBareBust ? -30 : 31);
    // With a frame, the bust ends at the frame's edge.
    this.propIconSprite.node.y = isClip && !isBareBust ? -BUST_OFFSET : 0;
  }
  private showIcon(record: BasePropData, isBareBust: boolean): unknown {
    const { node } = this.propIconSprite;
    this.setPropIconEnable(!record.isRune() && !record.isGoddessClip());
    if (isRuneRecord(record))
      return this.parts.show(Paths.PROP_ITEM_RUNE_VIEW_PATH, node, undefined, part => part.need(PropItemRuneView).updateView(record));
    if (record instanceof GoddessBlessClipPropData)
      return this.parts.show(Paths.PROP_ITEM_BLESS_VIEW_PATH, node, undefined, part => part.need(PropItemBlessView).updateView(record));
    const { HERO_ICON_TEXTURE_PATH, HERO_BUST_TEXTURE_PATH } = ResourceConst;
    const path = record.getTexturePath();
    // Not awaited: the item is shown even if its picture is missing.
    this.setPropIconImage(isBareBust ? path?.replace(HERO_ICON_TEXTURE_PATH, HERO_BUST_TEXTURE_PATH) : path).catch(error =>
      this.logger.error(error),
    );
    const level = record.getPropType() === pb.PROP_TYPE.PROP_TYPE_CONSUME_DUNGEON_SCROLL && record.getPropShowCondition();
    return level && this.activeLevelLabel(true, level);
  }

  // --- clicks

  setClickCallBack(callback: ((this: PropItemView) => void) | null, ignoreTip = false): void {
    this.clickCallback = callback;
    this.ignoresTip = ignoreTip;
  }
  onIconBtnClick(): void {
    // Read before the callback, which may return this widget to the pool.
    const { ignoresTip } = this;
    this.clickCallback?.call(this);
    if (!ignoresTip) this.showDetailPanel();
  }
  showDetailPanel(): void {
    if (this.record) showTipOf(this.record, this.node, this.config);
  }
  /** Sets the node that shrinks while the button is pressed. */
  setButtonTarget(node: Node | null | undefined): void {
    if (node) this.clickBtn.target = node;
  }

  // --- looks

  /** Sets the text of the count. Null, an empty text and 0 are ignored. */
  setCountText(value: number | string | null | undefined): void {
    if (value) this.propCountLabel.string = String(value);
  }
  getPropCountLabel(): Label {
    return this.propCountLabel;
  }
  setPropCountNodeActive(show: boolean): void {
    this.propCountLabel.node.active = show;
  }
  setNodeActive(show: boolean): void {
    this.node.active = show;
  }
  /** Resizes the node and scales its body, since layouts ignore scales. */
  setNodeScale(scale: number): void {
    if (this.body.scale === scale) return;
    this.body.scale = scale;
    fixSize(this.node, ITEM_SIZE * scale, ITEM_SIZE * scale);
  }
  setNodePosition(x: number, y: number, z = 0): void {
    this.node.setPosition(x, y, z);
  }
  setNodeParent(parent: Node | null | undefined): void {
    parent?.add(this.node);
  }
  setGray(grey: boolean): void {
    this.isGreyed = grey;
    setNodeGray(this.node, grey);
  }
  activeContent(show: boolean): void {
    this.content.active = show;
  }
  playAppearAnimation(done?: () => void): void {
    this.contentAnimation.off(ClipAnimationEvent.Finished);
    this.contentAnimation.play(this.appearClip.name);
    if (done) this.contentAnimation.once(ClipAnimationEvent.Finished, () => done());
  }
  /** Fades in an item's name after the item has appeared. The delay doesn't depend on the item's animation, which may be interrupted. */
  fadeInAfterAppearing(name: Node): void {
    stopTweens(name);
    name.opacity = 0;
    tween(name).delay(this.appearClip.duration).to(NAME_FADE, { opacity: 255 }).start();
  }
  /** Shows or hides the mark of a lucky item. */
  isLucky(show: boolean): void {
    if (show) this.isLuckyNode ??= this.clickBtn.node.add(makeRow(this.luckyTag));
    if (this.isLuckyNode) this.isLuckyNode.active = show;
  }
  setTopParentActive(show: boolean): void {
    this.topParent.active = show;
  }
  activeQuailtyIcon(show: boolean): void {
    this.bgSprite.node.active = show;
  }
  setQualityBg(path: string | null | undefined): Promise<void> {
    return showPicture(this, this.bgSprite, path);
  }
  setPropIconImage(path: string | null | undefined): Promise<void> {
    return showPicture(this, this.propIconSprite, path);
  }
  setPropIconScale(scale: number): void {
    this.propIconSprite.node.scale = scale;
  }
  setPropIconEnable(on: boolean): void {
    this.propIconSprite.enabled = on;
  }

  // --- marks, which are loaded at first use and removed by the next fill

  activeGreenCompleteMask(show: boolean, token?: CancellationToken): Promise<void> {
    return this.mark(Paths.COMPLETE_MASK_COMPONENT_PATH, show, token, raise);
  }
  activeAppearEffect(show: boolean, token?: CancellationToken): Promise<void> {
    return this.mark(Paths.APPEAR_EFFECT_PATH, show, token, part => {
      raise(part);
      part.need(PropItemAppearEffectView).playAppearEffect(() => (part.active = false));
    });
  }
  /** Shows a bar with the owned and the needed number. */
  setNumSilder(have: number, need: number, token?: CancellationToken): Promise<void> {
    return this.mark(Paths.COUNT_PROGRESS_COMPONENT_PATH, true, token, part => part.need(PropItemCountProgressView).updateView(have, need));
  }
  getCountProgressView(): PropItemCountProgressView | null {
    return this.parts.get(Paths.COUNT_PROGRESS_COMPONENT_PATH)?.need(PropItemCountProgressView) ?? null;
  }
  activeEquipLevelUpGreenEffect(show: boolean, token?: CancellationToken): Promise<void> {
    return this.mark(Paths.EQUIP_LEVEL_UP_EFFECT_PATH, show, token);
  }
  activeEquipForbidWearEffect(show: boolean, token?: CancellationToken): Promise<void> {
    return this.mark(Paths.EQUIP_FORBIDE_WEAR_EFFECT_PATH, show, token);
  }
  activeLockEffect(show: boolean, token?: CancellationToken): Promise<void> {
    return this.mark(Paths.LOCK_EFFECT_PATH, show, token);
  }
  activeUnIdentifilyEffect(show: boolean, token?: CancellationToken): Promise<void> {
    return this.mark(Paths.EQUIP_UNIDENTIFILY__EFFECT_PATH, show, token);
  }
  activeYellowSelectEffect(show: boolean, token?: CancellationToken): Promise<void> {
    return this.mark(Paths.YELLOW_SELECT_EFFECT_PATH, show, token, lower, this.clickBtn.node);
  }
  activeCanReceiveEffect(show: boolean, token?: CancellationToken): Promise<void> {
    return this.mark(Paths.WHITE_CAN_RECEIVE_EFFECT_PATH, show, token);
  }
  /** Shows the "new" tag. It stays until `showNew` or another call changes it. */
  showNewTag(show: boolean): Promise<void> {
    return this.mark(Paths.PUB_NEW_TAG, show);
  }
  activeLevelLabel(show: boolean, level: number | string = 0, x = 0, y = 31, token?: CancellationToken): Promise<void> {
    return this.mark(Paths.PROP_LEVEL_VIEW_PATH, show, token, part => {
      part.setPosition(x, y);
      part.need(PropItemLevelView).updateView(show, level);
      raise(part);
    });
  }
  activeEquipLevelLabel(show: boolean, level: number | string = 0, token?: CancellationToken): Promise<void> {
    return this.activeLevelLabel(show, level, 16, -34, token);
  }
  async playRuneAppearEffect(): Promise<void> {
    if (this.record?.isRune()) await this.parts.get(Paths.PROP_ITEM_RUNE_VIEW_PATH)?.need(PropItemRuneView).playRuneAppearSpineEffect();
  }

  private async mark(
    path: string,
    show: boolean,
    token?: CancellationToken,
    setUp?: (part: Node) => void,
    parent: Node = this.topParent,
  ): Promise<void> {
    if (show) await this.parts.show(path, parent, token, setUp);
    else this.parts.hide(path);
  }
}

function lower(part: Node): void {
  part.siblingIndex = 0;
}
function raise(part: Node): void {
  part.siblingIndex = -1;
}
