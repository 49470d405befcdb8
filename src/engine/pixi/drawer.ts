import type { Painter, View } from '../backend';
import type { SpriteFrame } from '../picture';
import type { Batch, Tone } from './batch';
import { narrow } from './clip';
import { noFlash, noLift, premultiplied, white } from './colours';
import { maxStretch, type Pictures } from './pictures';
import type { Box, PixiView } from './pixiView';
import { Quads } from './quads';

/** The numbers of a level: the transform a, b, c, d, e, f, and the opacity. */
const stride = 7;

/** Rounds off the last digits, which depend on the order of multiplication, so that equal sizes are painted once. */
const roundDetail = (detail: number): number => Math.round(detail * 1e8) / 1e8;

/** Walks over the views, back to front, and adds their quads to the batch. */
export class Drawer implements Painter {
  /** Each tree level's transform to device pixels, and its opacity. */
  private levels = new Float64Array(64 * stride);
  /** The index in `levels` at which the current level begins. */
  private at = 0;
  private grey = false;
  /** The number of views drawn so far that the last frame showed too. */
  repeatedCount = 0;
  private readonly tone: Tone = { colour: white, flash: noFlash, lift: noLift, grey: false };
  private readonly singleQuad = new Quads();
  private readonly box: Box = { left: 0, bottom: 0, width: 1, height: 1 };

  private readonly raisedViews: PixiView[] = [];
  /** The transforms of the raised views' parents, copied from `levels`. */
  private raisedFrom = new Float64Array(64 * stride);
  private raisedCount = 0;

  private readonly batch: Batch;
  private readonly pictures: Pictures;

  constructor(batch: Batch, pictures: Pictures) {
    this.batch = batch;
    this.pictures = pictures;
    this.singleQuad.crisp = 'together';
    this.singleQuad.isPlain = true;
  }

  /** Draws a stage. `scale`, x and y take the space of the view's parent to device pixels. */
  stage(view: PixiView, x: number, y: number, scale: number): void {
    this.at = 0;
    this.grey = false;
    this.raisedCount = 0;
    this.batch.clip = null;
    const t = this.levels;
    t[0] = t[3] = scale;
    t[1] = t[2] = 0;
    t[4] = x;
    t[5] = y;
    t[6] = 1;
    this.view(view);
  }

  view(child: View): void {
    const view = child as PixiView;
    if (!view.visible) return;
    if (view.isRaised) this.deferRaised(view);
    else this.drawView(view);
  }
  private deferRaised(view: PixiView): void {
    const from = this.raisedCount * stride;
    if (from === this.raisedFrom.length) this.raisedFrom = doubled(this.raisedFrom);
    for (let i = 0; i < stride; i++) this.raisedFrom[from + i] = this.levels[this.at + i];
    this.raisedViews[this.raisedCount++] = view;
  }
  /** Draws the views that were raised so far. Those that are raised within them come last of all. */
  drawRaised(): void {
    const { at } = this;
    for (let i = 0; i < this.raisedCount; i++) {
      this.at = at + stride;
      for (let k = 0; k < stride; k++) this.levels[this.at + k] = this.raisedFrom[i * stride + k];
      this.drawView(this.raisedViews[i]);
    }
    this.at = at;
    this.raisedCount = 0;
  }

  private drawView(view: PixiView): void {
    const up = this.at;
    const m = up + stride;
    if (m + 2 * stride > this.levels.length) this.growLevels();
    const t = this.levels;
    const alpha = t[up + 6] * view.alpha;
    if (alpha < 0.002) return;
    const a = t[up];
    const b = t[up + 1];
    const c = t[up + 2];
    const d = t[up + 3];
    if (view.isOnlyMoved) {
      t[m] = a;
      t[m + 1] = b;
      t[m + 2] = c;
      t[m + 3] = d;
    } else {
      t[m] = a * view.a + c * view.b;
      t[m + 1] = b * view.a + d * view.b;
      t[m + 2] = a * view.c + c * view.d;
      t[m + 3] = b * view.c + d * view.d;
    }
    t[m + 4] = a * view.x + c * view.y + t[up + 4];
    t[m + 5] = b * view.x + d * view.y + t[up + 5];
    t[m + 6] = alpha;
    this.at = m;
    const { grey, batch } = this;
    const { clip, urgency, size, detail } = batch;
    const { postponed } = batch.sheets.budget;
    const { repeatedCount } = this;
    const isNew = view.shownAt < batch.frame - 1;
    if (isNew) {
      batch.urgency = 'soon';
      view.completeQuads = null;
    }
    if (view.detail !== 1) batch.detail = roundDetail(detail * view.detail);
    if (view.isGrey) this.grey = true;
    if (view.clipBox) this.clip(view.clipBox);
    if (view.quads !== null) this.drawOwn(view, alpha);
    if (view.draw !== null) view.draw(this);
    else for (let i = 0, { shown } = view; i < shown.length; i++) this.view(shown[i]);
    this.grey = grey;
    batch.clip = clip;
    batch.urgency = urgency;
    batch.detail = detail;
    this.at = up;
    if (batch.size === size) return;
    view.shownAt = batch.frame;
    if (!isNew) this.repeatedCount++;
    // A new view is drawn only when all of it is painted: a window that fills up bit by bit would flicker.
    else if (batch.sheets.budget.postponed > postponed && this.repeatedCount === repeatedCount) {
      batch.removeFrom(size);
      view.forgetShown();
    }
  }

  private drawOwn(view: PixiView, alpha: number): void {
    const { batch } = this;
    const isFigure = view.figureAt !== null;
    const from = isFigure ? this.placeFigure(view.figureAt!) : this.at;
    const quads = isFigure ? this.figureQuads(view, from) : view.quads!;
    const { detail } = batch;
    if (isFigure) batch.detail = 1;
    const isReady = view.frame === null || (view.frame.isValid && !(batch.urgency === 'soon' && batch.postpone(quads.spots)));
    if (isReady) {
      const { size, missingCount } = batch;
      const tone = alpha === 1 && !this.grey ? view.tone : this.combineTone(view, alpha);
      batch.add(quads, this.levels, from, tone);
      if (isFigure && batch.missingCount === missingCount) view.completeQuads = quads;
      else if (isFigure && view.completeQuads !== null && view.completeQuads !== quads) {
        // The figure stays as it was until all its pieces are painted: else its ink would come before its face.
        batch.size = size;
        batch.add(view.completeQuads, this.levels, from, tone);
      }
    }
    batch.detail = detail;
  }

  /** The pieces of a figure, painted with more detail where it is shown enlarged. */
  private figureQuads(view: PixiView, level: number): Quads {
    const t = this.levels;
    const zoom = Math.sqrt(Math.abs(t[level] * t[level + 3] - t[level + 1] * t[level + 2])) / this.batch.sheets.scale;
    return zoom <= maxStretch ? view.quads! : this.pictures.figure(view.frame!, zoom);
  }

  /** The colours of a view's own pictures, combined with the opacity and grey of its parents. */
  private combineTone(view: PixiView, alpha: number): Tone {
    const { tone } = this;
    tone.colour = premultiplied(view.rgb, alpha * view.ownAlpha);
    tone.flash = view.tone.flash;
    tone.lift = view.tone.lift;
    tone.grey = this.grey || view.tone.grey;
    return tone;
  }

  /** Writes a figure's transform to the next level. Returns its index. */
  private placeFigure(box: Box): number {
    const t = this.levels;
    const m = this.at;
    const to = m + stride;
    t[to] = t[m] * box.width;
    t[to + 1] = t[m + 1] * box.width;
    t[to + 2] = t[m + 2] * box.height;
    t[to + 3] = t[m + 3] * box.height;
    t[to + 4] = t[m] * box.left + t[m + 2] * box.bottom + t[m + 4];
    t[to + 5] = t[m + 1] * box.left + t[m + 3] * box.bottom + t[m + 5];
    return to;
  }

  private clip({ left, bottom, width, height }: Box): void {
    const t = this.levels;
    const m = this.at;
    const corners: number[] = [];
    for (const [x, y] of [
      [left, bottom],
      [left + width, bottom],
      [left + width, bottom + height],
      [left, bottom + height],
    ])
      corners.push(t[m] * x + t[m + 2] * y + t[m + 4], t[m + 1] * x + t[m + 3] * y + t[m + 5]);
    this.batch.clip = narrow(this.batch.clip, corners);
  }

  picture(frame: SpriteFrame, left: number, bottom: number, width: number, height: number, mirrorX: boolean, mirrorY: boolean): void {
    if (!frame.isValid) return;
    const { tone } = this;
    tone.colour = premultiplied(0xffffff, this.levels[this.at + 6]);
    tone.flash = noFlash;
    tone.lift = noLift;
    tone.grey = this.grey;
    const { box } = this;
    box.left = left + width / 2;
    box.bottom = mirrorY ? bottom + height : bottom;
    box.width = mirrorX ? -1 : 1;
    box.height = mirrorY ? -1 : 1;
    if (frame.quads) {
      box.width *= width / frame.width;
      box.height *= height / frame.height;
      this.batch.add(this.pictures.figure(frame), this.levels, this.snapToPixels(this.placeFigure(box)), tone);
      return;
    }
    const drawing = this.pictures.drawing(frame);
    if (!drawing) return;
    const { singleQuad } = this;
    const outX = ((drawing.bleed ?? 0) * width) / drawing.width;
    const outY = ((drawing.bleed ?? 0) * height) / drawing.height;
    singleQuad.count = 0;
    singleQuad.box(this.pictures.spot(drawing, width, height), -width / 2 - outX, -outY, width / 2 + outX, height + outY);
    this.batch.add(singleQuad, this.levels, this.snapToPixels(this.placeFigure(box)), tone);
  }

  fade(share: number): void {
    this.levels[this.at + 6] *= share;
  }

  /** Moves a shifted view by whole pixels, as the ground moves. Otherwise every blade of grass would shimmer while the map scrolls. */
  private snapToPixels(at: number): number {
    const t = this.levels;
    const m = this.at;
    t[at + 4] += Math.round(t[m + 4]) - t[m + 4];
    t[at + 5] += Math.round(t[m + 5]) - t[m + 5];
    return at;
  }

  private growLevels(): void {
    this.levels = doubled(this.levels);
  }
}

function doubled(numbers: Float64Array<ArrayBuffer>): Float64Array<ArrayBuffer> {
  const longer = new Float64Array(numbers.length * 2);
  longer.set(numbers);
  return longer;
}
