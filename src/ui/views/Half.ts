import { fixSize, flexOf } from '#engine/layout/flex';
import { Layout } from '#engine/layout/layout';
import { loose, Pin, type PinEdges, pin } from '#engine/layout/pin';
import { NodeEvent } from '#engine/node';
import { screen } from '#engine/screen';
import { enlarge } from './enlarge';
import { FitsScreen } from './FitsScreen';
import { DoublePage, pageEdge, pageRoom } from './PageWidth';

/** Of a stage, as on a phone above its panel. */
const stageHeight = 528;
const largest = 1.2;

/** By which a stage beside its panel is as large as its half allows, within a page that is larger itself. */
export const stageScale = (): number => Math.min(largest, (screen.width / DoublePage.scale / 2 - pageEdge) / pageRoom);

/** Of a stage and its panel. */
const bothWidths = (): number => stageScale() * pageRoom + pageEdge + pageRoom;
/** A banner's part of them beside a list, which more room serves better than a larger picture. */
const posterShare = 0.38;
/** What such a banner is laid out for, before it is enlarged by `stageScale`. */
export const posterRoom = (): number => (posterShare * bothWidths()) / stageScale();

/** From the middle of a wide screen to that of the stage at its left. */
export const stageMiddle = (): number => ((pageRoom + pageEdge) / 2) * DoublePage.scale;

/** A stage or the panel below it. On a page with room for two they stand beside each other, the stage larger. */
export abstract class Half extends FitsScreen {
  /** As it is pinned on a phone; absent where a layout places it. */
  private onPhone: PinEdges | undefined;
  private ownSize!: readonly [w: number | null, h: number | null];
  /** The panel is longer than the screen, and has the larger part. */
  isLong = false;
  /** Not in a window, which is no wider than on a phone. */
  private isOnPage = false;
  protected isBeside = false;

  protected abstract standBeside(): void;

  /** What the page's edges take. */
  protected get pads(): Pick<Required<PinEdges>, 'top' | 'bottom'> {
    const layout = this.node.parent?.getComponent(Layout);
    return { top: layout?.padTop ?? 0, bottom: layout?.padBottom ?? 0 };
  }
  /** Of the room that they leave, from the page's own middle. */
  protected get middle(): number {
    return (this.pads.bottom - this.pads.top) / 2;
  }
  protected get scale(): number {
    return stageScale();
  }
  /** So far both stand to the right, so that the larger stage leaves as much free at its side as the panel does. */
  protected get shift(): number {
    return ((this.scale - 1) * pageRoom - pageEdge) / 2;
  }

  /** Widths of both on the page, and how far their middles stand from its own. */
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

/** The stage, or a part of what stands in its place. */
export class StageHalf extends Half {
  /** From the stage's upper edge down to this part, and its height. */
  top = 0;
  height = stageHeight;
  /** On a phone the panel has the page to itself. */
  isExtra = false;
  /** Takes the page's whole height, as its panel does. */
  isTall = false;

  override onLoad(): void {
    super.onLoad();
    if (this.isTall) this.node.parent!.on(NodeEvent.SizeChanged, this.fit, this);
  }
  protected override fit(): void {
    super.fit();
    // An inactive node wouldn't hear of the next size.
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
  /** Takes the page's whole height. */
  isTall = false;
  /** Its own, where it has more to show than a phone has room for. */
  height: number | undefined;
  /** So far it stands below the middle. */
  below = 0;

  protected standBeside(): void {
    const [width, x] = this.places.panel;
    fixSize(this.node, width, this.height);
    pin(this.node, { ...loose, x, y: this.middle - this.below, ...(this.isTall && this.pads) });
  }
}
