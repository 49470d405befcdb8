import { director } from '#engine/director';
import { settleAround } from '#engine/layout/layout';
import { type Node, NodeEvent, type Point } from '#engine/node';
import type { ListView } from '#engine/widgets/listView';
import { Mask } from '#engine/widgets/mask';
import { ScrollView } from '#engine/widgets/scrollView';
import { nameClass } from '#framework/base/classNames';
import { PNComponent } from '#framework/base/PNComponent';
import { Logger } from '#framework/log/Logger';

type Items = readonly Node[];
/** Pixels beyond an item's own size by which it may be outside the visible area and still be drawn. */
const MARGIN = 2;
const MAX_LEVELS = 3;
const logger = new Logger('AutoCropComp');

/**
 * Hides the items of a scroll view that are outside its visible area, to save drawing. Hidden items stay active. With `optimise`, scrolling
 * is disabled if all items fit.
 */
export class AutoCropComp extends PNComponent {
  private _content: Node | null = null;
  private _getItems: () => Items = () => [];
  /** Whether the items are an array. Scrolling then updates only the two ends of the visible range. */
  private isList = false;
  private _isHorizontal = false;
  private _isOptimize = false;
  private _itemSize = 0;
  private _minPos = 0;
  private _maxPos = 0;
  private _cutPos = 0;
  private _minIndex = 0;
  private _maxIndex = 0;
  private _currPos = 0;
  /** Distance that the content can be scrolled before another item becomes visible. */
  private _minDis = 0;
  private queued = false;

  /** Attaches the component to the scroll view on the node, or up to three levels above it. */
  static attachScrollView(node: Node | null | undefined, items?: Items | (() => Items) | null, reset = true): AutoCropComp | undefined {
    if (!node?.isValid) return undefined;
    const view = scrollViewAbove(node);
    if (!view) {
      logger.warn('attachScrollView not find!');
      return undefined;
    }
    if (reset) view.scrollToOffset(0, 0);
    const cropper = view.node.getOrAdd(AutoCropComp);
    cropper.setContent(view.content, view.horizontal, items, reset);
    return cropper;
  }
  static attachScrollAdapter(
    list: ListView<never> | ListView | null | undefined,
    items?: Items | (() => Items) | null,
  ): AutoCropComp | undefined {
    if (!list?.isValid) return undefined;
    const cropper = list.node.getOrAdd(AutoCropComp);
    cropper.setContent(list.content, list.horizontal, items, false);
    return cropper;
  }
  /** Enables or disables scrolling and clipping. */
  static optimize(view: ScrollView | null | undefined, on: boolean): void {
    if (!view) return;
    view.enabled = on;
    const mask = view.content.parent?.getComponent(Mask);
    if (mask) mask.enabled = on;
  }

  setContent(content: Node, horizontal: boolean, items: Items | (() => Items) | null | undefined, optimise: boolean): void {
    this.stopListening();
    this._minDis = this._minIndex = this._maxIndex = this._itemSize = 0;
    this._isHorizontal = horizontal;
    this._isOptimize = optimise;
    this.isList = typeof items !== 'function';
    const list = typeof items === 'function' ? null : (items ?? content.children);
    this._getItems = list ? () => list : (items as () => Items);
    this._content = content;
    if (optimise && !this._getItems().length) {
      AutoCropComp.optimize(this.node.getComponent(ScrollView), false);
      return;
    }
    this.onSizeChange();
    this.node.on(NodeEvent.SizeChanged, this.queue, this);
    content.on(NodeEvent.SizeChanged, this.queue, this);
    content.on(NodeEvent.TransformChanged, this.onMove, this);
  }
  override onDestroy(): void {
    this.stopListening();
  }
  private stopListening(): void {
    this.node.off(NodeEvent.SizeChanged, this.queue, this);
    this._content?.offTarget(this);
  }

  // --- sizes

  /** Schedules a new measurement after the layouts are done. */
  private queue(): void {
    if (this.queued) return;
    this.queued = true;
    director.unsettled.push(this);
  }
  /** @internal */
  settle(): void {
    this.queued = false;
    if (this.isValid && this._content?.isValid) this.onSizeChange();
  }
  private onSizeChange(): void {
    settleAround(this._content!);
    const items = this._getItems();
    let last: number | null = null;
    if (items.length) {
      if (this._itemSize <= 0) this._itemSize = this.measure(items);
      this.updateCulling();
      this._minDis = 0;
      last = this.onPosChange();
    }
    if (!this._isOptimize) return;
    const isBeyond = last === null || (this._isHorizontal ? last > this._cutPos : last < this._cutPos);
    AutoCropComp.optimize(this.node.getComponent(ScrollView), items.length > 0 && isBeyond);
  }
  private measure(items: Items): number {
    const last = items[items.length - 1];
    let size = 0;
    for (const item of items) size = Math.max(size, this._isHorizontal ? item.width : item.height);
    const [scale, anchor] = this._isHorizontal ? [last.scaleX, last.anchorX] : [last.scaleY, last.anchorY];
    return size * scale * (anchor === 0.5 ? 0.5 : 1);
  }
  private updateCulling(): void {
    const { node, _itemSize: size } = this;
    const low = this._isHorizontal ? node.left : node.bottom;
    const high = low + (this._isHorizontal ? node.width : node.height);
    this._minPos = this.worldOf(node, low - size - MARGIN);
    this._maxPos = this.worldOf(node, high + size + MARGIN);
    this._cutPos = this.worldOf(node, this._isHorizontal ? high - size : low + size);
  }
  private worldOf(node: Node, along = 0): number {
    const p = this._isHorizontal ? node.toWorld(along, 0, scratch) : node.toWorld(0, along, scratch);
    return this._isHorizontal ? p.x : p.y;
  }

  // --- scrolling

  private onMove(): void {
    if (this.isList) this.updateEnds();
    else this.onPosChange();
  }
  /** Updates the visibility of all items. Returns the last item's position, or null if items after the visible ones are hidden. */
  private onPosChange(): number | null {
    const { x, y } = this._content!.position;
    const position = this._isHorizontal ? x : y;
    if (this._minDis > 0 && Math.abs(position - this._currPos) < this._minDis) return null;
    this._currPos = position;
    this._maxIndex = 0;
    const items = this._getItems();
    let distance = this._itemSize;
    let first = -1;
    let closed = false;
    let last = 0;
    items.forEach((item, i) => {
      if (!item.active) return;
      last = this.worldOf(item);
      const outside = Math.max(this._minPos - last, last - this._maxPos);
      item.visible = outside <= 0;
      if (outside > 0) {
        distance = Math.min(distance, outside);
        if (first >= 0) closed = true;
      } else {
        if (first < 0) this._minIndex = first = i;
        if (!closed) this._maxIndex = i;
      }
    });
    this._minDis = distance;
    return closed ? null : last;
  }
  /** Updates the visibility at both ends of the visible range only. */
  private updateEnds(): void {
    const items = this._getItems();
    const last = items.length - 1;
    while (this._maxIndex > 0 && this.isPast(this._maxIndex)) items[this._maxIndex--].visible = false;
    while (this._maxIndex < last && !this.isPast(this._maxIndex + 1)) items[++this._maxIndex].visible = true;
    // After a jump back, the items between the new and the old range stay hidden.
    while (this._minIndex > 0 && !this.isAhead(this._minIndex - 1)) items[--this._minIndex].visible = !this.isPast(this._minIndex);
    while (this._minIndex < last && this.isAhead(this._minIndex)) items[this._minIndex++].visible = false;
  }
  /** Whether an item is above the visible area, or to its left. */
  private isAhead(index: number): boolean {
    const at = this.worldOf(this._getItems()[index]);
    return this._isHorizontal ? at < this._minPos : at > this._maxPos;
  }
  private isPast(index: number): boolean {
    const at = this.worldOf(this._getItems()[index]);
    return this._isHorizontal ? at > this._maxPos : at < this._minPos;
  }
}
nameClass('AutoCropComp', AutoCropComp);

const scratch: Point = { x: 0, y: 0 };

function scrollViewAbove(node: Node): ScrollView | null {
  let at: Node | null = node;
  for (let level = 0; at && level <= MAX_LEVELS; level++, at = at.parent) {
    const view = at.getComponent(ScrollView);
    if (view) return view;
  }
  return null;
}
