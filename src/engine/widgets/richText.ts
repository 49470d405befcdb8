/*
 * Turns a marked-up string into styled spans, then adds underlines and links that react to
 * touches. Each marked section gives one span, so a piece's span number finds both its style and
 * its mark. Every draw rebuilds the underlines and link areas from the placed pieces, and a touch
 * is compared with the areas of the latest draw before a handler on the same node is called.
 */
import type { Font, Shape } from '../backend';
import type { NodeTouchEvent } from '../input/touch';
import { Node, NodeEvent } from '../node';
import { fontOf } from '../text/fonts';
import type { Line, Span } from '../text/lines';
import { type Mark, type Marked, parseMarkup } from '../text/markup';
import { TextWidget } from './textWidget';

/** Functions that links in a component's texts may call, by name. Links can't call anything else. */
export interface TextHandlers {
  readonly textHandlers: Readonly<Record<string, (parameter: string) => void>>;
}
interface LinkArea {
  left: number;
  bottom: number;
  width: number;
  height: number;
  click: NonNullable<Mark['click']>;
}

/** The share of a line by which a block of text is higher than its lines alone. */
const extraLines = 0.26;

/** Text with marks inside, see `markup.ts`. */
export class RichText extends TextWidget {
  /**
   * Parallel to the spans from `makeSpans`: `draw` uses one index for both, so neither may be
   * filtered or reordered alone.
   */
  private marked: Marked[] = [];
  private links: LinkArea[] = [];
  private underlines: Node | null = null;

  protected override makeSpans(): Span[] {
    this.marked = parseMarkup(this.string);
    return this.marked.map(({ text, mark }) => ({
      text,
      font: this.fontFor(mark),
      colour: mark.colour ?? this.colour,
    }));
  }
  private fontFor(mark: Mark): Font {
    if (!mark.bold && !mark.outline) return this.font;
    const { look } = this;
    // The width shrinks as the font grows: a mark's width of 2 gives 4 at size 24, but 2 at size
    // 48.
    const outline = mark.outline && { colour: mark.outline.colour, width: (mark.outline.width * 2 * 24) / this.fontSize };
    return fontOf(
      this.style(this.fontSize, { ...look, weight: mark.bold ? Math.max(700, look.weight) : look.weight, rim: outline ?? look.rim }),
    );
  }
  /** Leaves out the lines that don't fit. */
  protected override fitLines(limit: number): Line[] {
    const lines = super.fitLines(limit);
    // The half unit absorbs rounding: a height of 99.6 with lines of 50 still keeps two. One line
    // stays however low the box is.
    return this.overflow === 'clamp' ? lines.slice(0, Math.max(1, Math.floor((this.node.height + 0.5) / this.lineHeight))) : lines;
  }
  protected override blockHeight(lines: number): number {
    // Three lines of 40 take 130.4.
    return this.hasOwnLineHeight ? (lines + extraLines) * this.lineHeight : super.blockHeight(lines);
  }

  protected override draw(): void {
    super.draw();
    const shapes: Shape[] = [];
    this.links = [];
    this.eachPiece((piece, x, y) => {
      const { mark } = this.marked[piece.span];
      const { colour } = this.spans[piece.span];
      const low = y - this.fontSize * 0.56;
      if (mark.underline)
        shapes.push({ kind: 'line', points: [x, low, x + piece.width, low], line: colour, lineWidth: Math.max(1, this.fontSize / 16) });
      if (mark.click)
        this.links.push({ left: x, bottom: y - this.lineHeight / 2, width: piece.width, height: this.lineHeight, click: mark.click });
    });
    // Underlines have a node of their own, since a view shows either text or shapes.
    if (shapes.length) this.underlines ??= this.node.add(new Node('underlines'));
    // Runs without shapes too, or underlines of an earlier text could stay.
    this.underlines?.view.shapes(shapes);
    // A text without links takes no touches.
    if (this.links.length) this.node.on(NodeEvent.TouchEnd, this.touched, this);
    else this.node.off(NodeEvent.TouchEnd, this.touched, this);
  }
  private touched(event: NodeTouchEvent): void {
    const { x, y } = event.pointIn(this.node);
    const link = this.links.find(
      area => x >= area.left && x <= area.left + area.width && y >= area.bottom && y <= area.bottom + area.height,
    );
    // A touch beside the links isn't stopped.
    if (!link) return;
    event.stop();
    this.callHandler(link.click.handler, link.click.parameter);
  }
  private callHandler(handler: string, parameter: string): void {
    for (const component of this.node.components) {
      const handlers = (component as Partial<TextHandlers>).textHandlers;
      // Own properties only, or a link could call inherited functions such as `toString`. The
      // first component with the name gets the call; without one, nothing happens.
      if (!handlers || !Object.hasOwn(handlers, handler)) continue;
      handlers[handler](parameter);
      return;
    }
  }
}
