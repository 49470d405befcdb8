import { fixSize, flexOf } from '#engine/layout/flex';
import { Layout } from '#engine/layout/layout';
import { loose, Pin, type PinEdges, pin } from '#engine/layout/pin';
import { NodeEvent } from '#engine/node';
import { screen } from '#engine/screen';
import { enlarge } from './enlarge';
import { FitsScreen } from './FitsScreen';
import { DoublePage, pageEdge, pageRoom } from './PageWidth';

/** The height of a stage, as on a phone above its panel. */
const stageHeight = 528;
/** How many times as large as on a phone a stage gets at most. */
const largest = 1.2;

/**
 * How many times as large as on a phone a stage is beside its panel: as large as its half of the page allows. The page itself may be
 * enlarged as well.
 */
export const stageScale = (): number => Math.min(largest, (screen.width / DoublePage.scale / 2 - pageEdge) / pageRoom);

/** The width of a stage and its panel together. */
const bothWidths = (): number => stageScale() * pageRoom + pageEdge + pageRoom;
/** The share of both widths that a banner has beside a list. More room serves the list better than a larger picture. */
const posterShare = 0.38;
/** The width that such a banner is laid out for, before `stageScale` enlarges it. */
export const posterRoom = (): number => (posterShare * bothWidths()) / stageScale();

/** How far the middle of the stage lies to the left of a wide screen's middle. */
export const stageMiddle = (): number => ((pageRoom + pageEdge) / 2) * DoublePage.scale;

/** A stage or the panel below it. On a page with room for two they stand beside each other, the stage larger. */
export abstract class Half extends FitsScreen {
  /** The node's pinned edges on a phone. Undefined where a layout places it. */
  private onPhone: PinEdges | undefined;
  private ownSize!: readonly [w: number | null, h: number | null];
  /** True for a panel that is longer than the screen, and for its stage. The panel then has the larger part of the width. */
  isLong = false;
  /** False in a window, which is no wider than on a phone, so that its halves always stand below each other. */
  private isOnPage = false;
  protected isBeside = false;

  protected abstract standBeside(): void;

  /** The page's padding above and below. */
  protected get pads(): Pick<Required<PinEdges>, 'top' | 'bottom'> {
    const layout = this.node.parent?.getComponent(Layout);
    return { top: layout?.padTop ?? 0, bottom: layout?.padBottom ?? 0 };
  }
  /** How far the middle of the room between the pads lies above the page's own middle. */
  protected get middle(): number {
    return (this.pads.bottom - this.pads.top) / 2;
  }
  protected get scale(): number {
    return stageScale();
  }
  /** How far both halves move to the right, so that the larger stage leaves as much free at its side as the panel does. */
  protected get shift(): number {
    return ((this.scale - 1) * pageRoom - pageEdge) / 2;
  }

  /** The widths of stage and panel on the page, and how far their middles stand from the page's own. */
  protected get places(): Record<'stage' | 'panel', readonly [width: number, x: number]> {
    const { scale, shift, isLong } = this;
    const stage = scale * (isLong ? posterRoom() : pageRoom);
    const panel = bothWidths() - pageEdge - stage;
    const left = shift - scale * pageRoom;
    return { stage: [stage, left + stage / 2], panel: [panel, left + stage + pageEdge + panel / 2] };
  }

  override onLoad(): void {
    const { node } = this;
    for (let around = node.parent; around; around = around.parent) {
      if (around.getComponent(Half)) throw new Error(`"${node.name}" is a half within a half: the page has no room for it`);
      this.isOnPage ||= around.getComponent(DoublePage) !== null;
    }
    const { fixedWidth, fixedHeight } = flexOf(node);
    this.onPhone = node.getComponent(Pin)?.edges;
    this.ownSize = [fixedWidth ? node.width : null, fixedHeight ? node.height : null];
  }
  protected fit(): void {
    const { node, onPhone } = this;
    const isBeside = this.isOnPage && DoublePage.isOpen;
    if (isBeside) this.standBeside();
    else if (this.isBeside) {
      enlarge(node, 1);
      fixSize(node, ...this.ownSize);
      if (onPhone) pin(node, { ...loose, x: 0, ...onPhone });
      else node.getComponent(Pin)!.destroy();
      node.parent?.layout?.invalidate();
    }
    this.isBeside = isBeside;
  }
}

/** The stage, or one of several parts that stand in its place. */
export class StageHalf extends Half {
  /** How far below the stage's upper edge this part begins. */
  top = 0;
  height = stageHeight;
  /** True for a part that shows only beside the panel. On a phone the panel has the page to itself. */
  isExtra = false;
  /** True for a part that takes the page's whole height, as its panel does. */
  isTall = false;

  override onLoad(): void {
    super.onLoad();
    if (this.isTall) this.node.parent!.on(NodeEvent.SizeChanged, this.fit, this);
  }
  protected override fit(): void {
    super.fit();
    // Hidden but active: an inactive node wouldn't hear of the next size.
    if (this.isExtra) this.node.visible = this.isBeside;
  }
  protected standBeside(): void {
    const { scale, top, pads, isTall, node } = this;
    const [width, x] = this.places.stage;
    const height = isTall ? Math.max(0, node.parent!.height - pads.top - pads.bottom) / scale : this.height;
    fixSize(node, width / scale, height);
    enlarge(node, scale);
    const up = isTall ? 0 : scale * ((stageHeight - height) / 2 - top);
    pin(node, { ...loose, x, y: this.middle + up });
  }
}

export class PanelHalf extends Half {
  /** True for a panel that takes the page's whole height. */
  isTall = false;
  /** The panel's height beside the stage, where it has more to show than a phone has room for. */
  height: number | undefined;
  /** How far the panel stands below the middle. */
  below = 0;

  protected standBeside(): void {
    const [width, x] = this.places.panel;
    fixSize(this.node, width, this.height);
    pin(this.node, { ...loose, x, y: this.middle - this.below, ...(this.isTall && this.pads) });
  }
}
