import type { Ctx } from '#engine/picture';
import type { Brush, Look } from './brush';
import { INK, material, mix } from './colours';
import { edgesOf } from './edges';
import { Band } from './onCanvas';
import { ellipse, radial } from './pen';
import type { Points, Shape } from './shapes';

/** How far the ink reaches outside the shapes. */
export const inkWidth = 1.9;

/** Shapes with less shade than this, such as buckles and rivets, are too small for more tones. */
const minMouldedShade = 2;

/** Base class of painters that need only the solid shapes. Marks, lines and light do nothing here. */
abstract class ShapePainter implements Brush {
  protected readonly c: Ctx;

  constructor(c: Ctx) {
    this.c = c;
  }

  abstract fill(shape: Shape, colour: string): void;
  at(x: number, y: number, turn: number, scale: number | readonly [number, number], draw: () => void): void {
    placed(this.c, x, y, turn, scale, draw);
  }
  mark(_shape: Shape, _colour: string, _alpha?: number): void {}
  inside(): void {}
  line(): void {}
  ground(): void {}
  glow(): void {}
  ring(): void {}
  reach(): void {}
  fine(): void {}
}

/** Lays the ink below everything: each solid shape flat and a little too large. */
export class InkPainter extends ShapePainter {
  private readonly rim: number;
  private readonly band: Band | null;

  constructor(c: Ctx, rim: number, inBands = false) {
    super(c);
    this.rim = rim;
    this.band = inBands ? new Band(c) : null;
  }

  fill(shape: Shape): void {
    const { c } = this;
    if (this.band?.shows(shape, this.rim + 1) === false) return;
    c.lineJoin = c.lineCap = 'round';
    c.fillStyle = c.strokeStyle = INK;
    c.lineWidth = this.rim * 2;
    c.stroke(shape.path);
    c.fill(shape.path);
  }
  override at(x: number, y: number, turn: number, scale: number | readonly [number, number], draw: () => void): void {
    super.at(x, y, turn, scale, this.band ? () => this.band!.moved(draw) : draw);
  }
}

/** Paints the colours over the ink. */
export class Painter implements Brush {
  protected readonly c: Ctx;
  private readonly isDetailed: boolean;
  private readonly band: Band | null;

  /** `isDetailed` adds tones and finer lines. `inBands` skips shapes that lie on other bands of the picture. */
  constructor(c: Ctx, isDetailed = false, inBands = false) {
    this.c = c;
    this.isDetailed = isDetailed;
    this.band = inBands ? new Band(c) : null;
  }
  private shows(shape: Shape): boolean {
    return this.band?.shows(shape) ?? true;
  }

  fill(shape: Shape, colour: string, { line = 1.3, shade = 3, glint = 1.1 }: Look = {}): void {
    if (!this.shows(shape)) return;
    const { c } = this;
    const { path } = shape;
    const { light, dark, line: rim } = material(colour);
    const body = this.body(shape, colour);
    c.lineJoin = c.lineCap = 'round';
    c.save();
    c.clip(path);
    c.fillStyle = shade ? dark : body;
    c.fill(path);
    if (shade) {
      // The lit body lies a little up and left of the dark one.
      c.translate(-shade, -shade * 0.7);
      c.fillStyle = body;
      c.fill(path);
      c.translate(shade, shade * 0.7);
    }
    const edge = edgesOf(c, path);
    if (this.isDetailed && shade >= minMouldedShade) this.moulded(edge, shade, dark);
    if (glint) edge(glint, glint * 1.2, light);
    c.restore();
    if (!line) return;
    c.strokeStyle = rim;
    c.lineWidth = line;
    c.stroke(path);
  }

  protected body({ top, bottom }: Shape, colour: string): CanvasGradient {
    const { base, light, dark } = material(colour);
    const body = this.c.createLinearGradient(0, top, 0, bottom);
    body.addColorStop(0, mix(base, light, 0.28));
    body.addColorStop(0.55, base);
    body.addColorStop(1, mix(base, dark, 0.25));
    return body;
  }

  /** Adds a half tone before the shade, a deeper one within it, and the light of the sky along the far rim. */
  private moulded(edge: ReturnType<typeof edgesOf>, shade: number, dark: string): void {
    const { c } = this;
    c.globalAlpha = 0.3;
    edge(-shade * 1.9, -shade * 1.35, dark);
    c.globalAlpha = 0.5;
    edge(-shade * 0.5, -shade * 0.42, mix(dark, '#120a30', 0.45));
    c.globalAlpha = 0.75;
    edge(-Math.min(1.1, shade * 0.3), -0.2, mix(dark, '#bfe0ff', 0.62));
    c.globalAlpha = 1;
  }
  mark(shape: Shape, colour: string, alpha = 1): void {
    if (!this.shows(shape)) return;
    const { c } = this;
    c.globalAlpha = alpha;
    c.fillStyle = colour;
    shape.lay(c);
    c.fill();
    c.globalAlpha = 1;
  }
  inside(shape: Shape, draw: () => void): void {
    if (!this.shows(shape)) return;
    this.c.save();
    shape.lay(this.c);
    this.c.clip();
    draw();
    this.c.restore();
  }
  line(points: Points, colour: string, width: number, straight = false): void {
    const { c } = this;
    c.strokeStyle = colour;
    c.lineWidth = width;
    c.lineCap = c.lineJoin = 'round';
    c.beginPath();
    c.moveTo(points[0], points[1]);
    if (!straight && points.length === 6) c.quadraticCurveTo(points[2], points[3], points[4], points[5]);
    else for (let i = 2; i < points.length; i += 2) c.lineTo(points[i], points[i + 1]);
    c.stroke();
  }
  ground(x: number, y: number, radius: number): void {
    ellipse(this.c, x, y, radius, radius * 0.42, { fill: '#14301a70' });
  }
  glow(x: number, y: number, radius: number, colour: string, alpha = 1): void {
    const { c } = this;
    c.globalAlpha = alpha;
    const light = radial(c, x, y, radius, [colour, `${colour}a0`, `${colour}48`, `${colour}00`]);
    ellipse(c, x, y, radius, radius, { fill: light });
    c.globalAlpha = 1;
  }
  ring(x: number, y: number, radius: number, colour: string, width: number): void {
    ellipse(this.c, x, y, radius, radius, { line: colour, width });
  }
  at(x: number, y: number, turn: number, scale: number | readonly [number, number], draw: () => void): void {
    placed(this.c, x, y, turn, scale, this.band ? () => this.band!.moved(draw) : draw);
  }
  fine(draw: () => void): void {
    if (this.isDetailed) draw();
  }
  reach(): void {}
}

/** Paints without the lit and the dark edges, which take most of the time. In a building the size of an icon each is less than a pixel. */
export class SmallPainter extends Painter {
  override fill(shape: Shape, colour: string, { line = 1.3 }: Look = {}): void {
    const { c } = this;
    c.fillStyle = this.body(shape, colour);
    c.fill(shape.path);
    if (!line) return;
    c.strokeStyle = material(colour).line;
    c.lineWidth = line;
    c.stroke(shape.path);
  }
}

/** The smallest side of a mark that is painted, in units of the drawing. Smaller ones are lost in a picture of so few pixels. */
const minRoughSize = 24;

/** Paints flat colours alone. For a picture of a handful of pixels that is enough, and a fraction of the work. */
export class RoughPainter extends ShapePainter {
  fill(shape: Shape, colour: string): void {
    const { c } = this;
    c.fillStyle = colour;
    shape.lay(c);
    c.fill();
  }
  override mark(shape: Shape, colour: string, alpha = 1): void {
    if (shape.right - shape.left < minRoughSize || shape.bottom - shape.top < minRoughSize) return;
    this.c.globalAlpha = alpha;
    this.fill(shape, colour);
    this.c.globalAlpha = 1;
  }
}

function placed(c: Ctx, x: number, y: number, turn: number, scale: number | readonly [number, number], draw: () => void): void {
  const [scaleX, scaleY] = typeof scale === 'number' ? [scale, scale] : scale;
  c.save();
  c.translate(x, y);
  c.rotate((turn * Math.PI) / 180);
  c.scale(scaleX, scaleY);
  draw();
  c.restore();
}
