/*
 * Folds and unfolds the strip by flipping `isFloder`, then moving the button and resizing three
 * nodes to match. The folded geometry is read from the prefab, while the open geometry is
 * constant, so the prefab has to be saved in its folded form.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { BaseButton } from '../views/BaseButton';
import { BaseMenuIconListView } from './BaseMenuIconListView';

const openSize = { width: 381, height: 61 } as const;
const openButton = { x: 362, y: 0 } as const;

/** A strip of icons that unfolds to the side. */
export class TopMenuIconListView extends BaseMenuIconListView {
  scrollView!: Part<Node>;
  viewPortTrans!: Part<Node>;
  nodeTrans!: Part<Node>;
  /** The button that folds the strip. Part of the prefab, not created by `createMoreButton`. */
  stripBtn!: Part<BaseButton>;
  private folded!: { x: number; y: number; node: Size; scrollView: Size };

  override onLoad(): void {
    super.onLoad();
    const { scrollView, nodeTrans, stripBtn } = this;
    this.moreBtn = stripBtn;
    this.moreNode = stripBtn.node;
    // Must be measured before the first toggle below, which can already move the button and resize
    // the nodes.
    this.folded = { x: stripBtn.node.x, y: stripBtn.node.y, node: sizeOf(nodeTrans), scrollView: sizeOf(scrollView) };
    stripBtn.addClick(() => this.onMoreBtnClickHandle());
    this.onMoreBtnClickHandle();
  }
  override createMoreButton(): void {
    this.onMoreBtnClickHandle();
  }
  override onMoreBtnClickHandle(): void {
    this.isFloder = !this.isFloder;
    const { folded, isFloder, stripBtn } = this;
    const place = isFloder ? folded : openButton;
    stripBtn.node.setPosition(place.x, place.y);
    // A negative x scale mirrors the button while the strip is open.
    stripBtn.node.setScale(isFloder ? 1 : -1, 1);
    resize(this.scrollView, isFloder ? folded.scrollView : openSize);
    resize(this.viewPortTrans, isFloder ? folded.scrollView : openSize);
    resize(this.nodeTrans, isFloder ? folded.node : openSize);
    this.menuIconVisibleHandle();
  }
}

interface Size {
  readonly width: number;
  readonly height: number;
}
/**
 * Copies the numbers, so a saved size doesn't change when its node is resized.
 */
const sizeOf = ({ width, height }: Node): Size => ({ width, height });
const resize = (node: Node, { width, height }: Size): void => node.setSize(width, height);
