import { fixSize, flexOf } from '#engine/layout/flex';
import { Pin, type PinEdges, pin } from '#engine/layout/pin';
import { screen } from '#engine/screen';
import { FitsScreen } from './FitsScreen';
import { DoublePage, pageRoom } from './PageWidth';

const loose = { left: undefined, right: undefined, top: undefined, bottom: undefined } satisfies PinEdges;
/** Of a stage, as on a phone above its panel. */
const stageHeight = 528;
const largest = 1.3;

/** A stage or the panel below it. On a page with room for two they stand beside each other, the stage larger. */
export abstract class Half extends FitsScreen {
  /** As it is pinned on a phone; absent where a layout places it. */
  private onPhone: PinEdges | undefined;
  private ownSize!: readonly [w: number | null, h: number | null];
  private isBeside = false;

  protected abstract standBeside(): void;

  override onLoad(): void {
    const { node } = this;
    const { fixedWidth, fixedHeight } = flexOf(node);
    this.onPhone = node.getComponent(Pin)?.edges;
    this.ownSize = [fixedWidth ? node.width : null, fixedHeight ? node.height : null];
  }
  protected fit(): void {
    const { node, onPhone } = this;
    if (DoublePage.isOpen) this.standBeside();
    else if (this.isBeside) {
      node.scale = 1;
      fixSize(node, ...this.ownSize);
      if (onPhone) pin(node, { ...loose, x: 0, ...onPhone });
      else node.getComponent(Pin)!.destroy();
      node.parent?.layout?.invalidate();
    }
    this.isBeside = DoublePage.isOpen;
  }
}

export class StageHalf extends Half {
  protected standBeside(): void {
    const scale = Math.min(largest, screen.width / 2 / pageRoom);
    fixSize(this.node, pageRoom, stageHeight);
    this.node.scale = scale;
    pin(this.node, { ...loose, x: (-scale * pageRoom) / 2 });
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
    fixSize(this.node, pageRoom, this.height);
    pin(this.node, { ...loose, right: 0, y: -this.below, ...(this.isTall && { top: 0, bottom: 0 }) });
  }
}
