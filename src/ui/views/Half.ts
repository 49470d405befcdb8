import { fixSize, flexOf } from '#engine/layout/flex';
import { Layout } from '#engine/layout/layout';
import { noEdges, Pin, type PinEdges, pin } from '#engine/layout/pin';
import { NodeEvent } from '#engine/node';
import { screen } from '#engine/screen';
import { enlarge } from './enlarge';
import { FitsScreen } from './FitsScreen';
import { DoublePage, pageContentWidth, pageEdge } from './PageWidth';

/** Height of a stage on a phone, in pixels. */
const stageHeight = 528;
/** Maximum scale of a stage on wide screens. */
const maxScale = 1.2;

/** Scale of a stage beside its panel, so that it fills its half of the page. The page's own scale is applied in addition. */
export const stageScale = (): number => Math.min(maxScale, (screen.width / DoublePage.scale / 2 - pageEdge) / pageContentWidth);

/** Total width of stage and panel. */
const bothWidths = (): number => stageScale() * pageContentWidth + pageEdge + pageContentWidth;
/** Width of a banner beside a list, as a fraction of the total width. The list gets the larger part. */
const posterShare = 0.38;
/** Width of that banner's layout, before it is scaled by `stageScale`. */
export const posterWidth = (): number => (posterShare * bothWidths()) / stageScale();

/** Distance of the stage's centre from the middle of a wide screen, to the left. */
export const stageMiddle = (): number => ((pageContentWidth + pageEdge) / 2) * DoublePage.scale;

/** Base class of a page's two halves: a stage and a panel. On phones the panel is below the stage, on wide pages beside it. */
export abstract class Half extends FitsScreen {
  /** The node's pinned edges on a phone; undefined if a layout places the node. */
  private phoneEdges: PinEdges | undefined;
  private phoneSize!: readonly [w: number | null, h: number | null];
  /** Whether the panel is longer than the screen. It then gets the larger part of the width. Set this on the stage as well. */
  isLong = false;
  /** Whether the node is on a full page. Windows are no wider than on phones, so their halves stay below each other. */
  private isOnPage = false;
  protected isBeside = false;

  protected abstract standBeside(): void;

  /** The page's padding at top and bottom. */
  protected get pads(): Pick<Required<PinEdges>, 'top' | 'bottom'> {
    const layout = this.node.parent?.getComponent(Layout);
    return { top: layout?.padTop ?? 0, bottom: layout?.padBottom ?? 0 };
  }
  /** Distance from the page's centre up to the centre of the padded area. */
  protected get middle(): number {
    return (this.pads.bottom - this.pads.top) / 2;
  }
  protected get scale(): number {
    return stageScale();
  }
  /** Horizontal offset of both halves, which centres them although the stage is enlarged. */
  protected get shift(): number {
    return ((this.scale - 1) * pageContentWidth - pageEdge) / 2;
  }

  /** Width of stage and panel, and the x of their centres. */
  protected get places(): Record<'stage' | 'panel', readonly [width: number, x: number]> {
    const { scale, shift, isLong } = this;
    const stage = scale * (isLong ? posterWidth() : pageContentWidth);
    const panel = bothWidths() - pageEdge - stage;
    const left = shift - scale * pageContentWidth;
    return { stage: [stage, left + stage / 2], panel: [panel, left + stage + pageEdge + panel / 2] };
  }

  override onLoad(): void {
    const { node } = this;
    for (let ancestor = node.parent; ancestor; ancestor = ancestor.parent) {
      if (ancestor.getComponent(Half)) throw new Error(`"${node.name}" is a half within a half: the page has no room for it`);
      this.isOnPage ||= ancestor.getComponent(DoublePage) !== null;
    }
    const { fixedWidth, fixedHeight } = flexOf(node);
    this.phoneEdges = node.getComponent(Pin)?.edges;
    this.phoneSize = [fixedWidth ? node.width : null, fixedHeight ? node.height : null];
  }
  protected fit(): void {
    const { node, phoneEdges } = this;
    const isBeside = this.isOnPage && DoublePage.isOpen;
    if (isBeside) this.standBeside();
    else if (this.isBeside) {
      enlarge(node, 1);
      fixSize(node, ...this.phoneSize);
      if (phoneEdges) pin(node, { ...noEdges, x: 0, ...phoneEdges });
      else node.getComponent(Pin)!.destroy();
      node.parent?.layout?.invalidate();
    }
    this.isBeside = isBeside;
  }
}

/** The stage, or one of several parts that form it. */
export class StageHalf extends Half {
  /** Distance from the stage's upper edge to this part. */
  top = 0;
  height = stageHeight;
  /** Whether the part is hidden on phones. */
  isExtra = false;
  /** Whether the part takes the page's full height. */
  isTall = false;

  override onLoad(): void {
    super.onLoad();
    if (this.isTall) this.node.parent!.on(NodeEvent.SizeChanged, this.fit, this);
  }
  protected override fit(): void {
    super.fit();
    // Hidden by `visible`, since inactive nodes don't receive resize events.
    if (this.isExtra) this.node.visible = this.isBeside;
  }
  protected standBeside(): void {
    const { scale, top, pads, isTall, node } = this;
    const [width, x] = this.places.stage;
    const height = isTall ? Math.max(0, node.parent!.height - pads.top - pads.bottom) / scale : this.height;
    fixSize(node, width / scale, height);
    enlarge(node, scale);
    const up = isTall ? 0 : scale * ((stageHeight - height) / 2 - top);
    pin(node, { ...noEdges, x, y: this.middle + up });
  }
}

/** The panel below or beside the stage. */
export class PanelHalf extends Half {
  /** Whether the panel takes the page's full height. */
  isTall = false;
  /** Height of the panel beside the stage, if it shows more than on a phone. */
  height: number | undefined;
  /** Distance from the middle down to the panel's centre. */
  below = 0;

  protected standBeside(): void {
    const [width, x] = this.places.panel;
    fixSize(this.node, width, this.height);
    pin(this.node, { ...noEdges, x, y: this.middle - this.below, ...(this.isTall && this.pads) });
  }
}
