import type { Painter, PictureLook, Shape, TextRun, View } from '../backend';
import type { SpriteFrame } from '../picture';
import type { Tone } from './batch';
import { flashOf, liftOf, noFlash, noLift, premultiplied, white } from './colours';
import { layPicture, wholePicture } from './layPicture';
import { layStreak } from './layStreak';
import { layText } from './letters';
import type { Pictures } from './pictures';
import { Quads } from './quads';
import { layShapes } from './shapes';

/** State that all views of a window share. */
export interface Window {
  readonly pictures: Pictures;
  /** The number of the last frame that was drawn. */
  readonly frame: number;
  /** Whether something has changed since that frame. */
  stale: boolean;
}

export interface Box {
  left: number;
  bottom: number;
  width: number;
  height: number;
}

/** The empty list shared by all views without children. */
const none: PixiView[] = [];
const plain: Tone = { colour: white, flash: noFlash, lift: noLift, grey: false };

/** A node's content and transform, as PixiJS draws them. Fields that `Drawer` reads come first, to lie close together in memory. */
export class PixiView implements View {
  x = 0;
  y = 0;
  visible = true;
  alpha = 1;
  /** True for a view that is neither turned nor scaled, as most are. */
  isOnlyMoved = true;
  isGrey = false;
  isRaised = false;
  /** How many times larger the subtree is shown, so that it is painted finer. */
  detail = 1;
  clipBox: Box | null = null;
  quads: Quads | null = null;
  frame: SpriteFrame | null = null;
  /** Where a shared figure is placed: its foot, and how far it is stretched. */
  figureAt: Box | null = null;
  /** The figure's last complete picture, shown until the next one is painted. */
  completeQuads: Quads | null = null;
  /** The colours set by `tint` and `glow`. The drawer adds the opacity. */
  tone: Tone = plain;
  draw: ((painter: Painter) => void) | null = null;
  /** The last frame that showed something of the view. */
  shownAt = 0;
  /** The children that have something to show, as `updateShown` last found them. */
  private shownChildren: PixiView[] = none;
  private isShownValid = true;
  /** Turn and scale: the matrix entries a, b, c, d. */
  a = 1;
  b = 0;
  c = 0;
  d = 1;
  rgb = 0xffffff;
  ownAlpha = 1;
  private parent: PixiView | null = null;
  private children: PixiView[] = none;
  /** True until the view gets a picture or a child. Until then its node only marks a place. */
  private isEmpty = true;
  private ownQuads: Quads | null = null;
  private angle = 0;
  private scaleX = 1;
  private scaleY = 1;
  /** Whether a camera shows the view, as the root of a stage. */
  isOnStage = false;

  private readonly window: Window;

  constructor(window: Window) {
    this.window = window;
  }

  /**
   * The children that have something to show. Cached, since most children of a map unit are empty or hidden, and checking them each frame
   * is slow.
   */
  get shown(): readonly PixiView[] {
    if (!this.isShownValid) this.updateShown();
    return this.shownChildren;
  }
  private updateShown(): void {
    if (this.shownChildren === none) this.shownChildren = [];
    let count = 0;
    for (const child of this.children) if (child.visible && !child.isEmpty) this.shownChildren[count++] = child;
    this.shownChildren.length = count;
    this.isShownValid = true;
  }
  get isFullyShown(): boolean {
    return this.alpha === 1 && this.shownAt === this.window.frame;
  }
  /** Marks the subtree as not yet shown, after the drawer has withdrawn it. */
  forgetShown(): void {
    this.shownAt = 0;
    for (const child of this.shown) child.forgetShown();
  }

  /**
   * Has the next frame drawn if the view is in sight. Whatever changes the picture calls it; what may hide the view calls it before, too.
   * It costs next to nothing once something is known to have changed, as in a fight.
   */
  private changed(): void {
    if (!this.window.stale && this.isInSight) this.window.stale = true;
  }
  /** Whether all views from this one up to the root of a stage are visible. Only then the drawer reaches it. */
  get isInSight(): boolean {
    let view: PixiView | null = this;
    while (view?.visible && view.alpha !== 0) {
      if (view.isOnStage) return true;
      view = view.parent;
    }
    return false;
  }
  private markFilled(): void {
    this.changed();
    if (this.isEmpty && this.parent) this.parent.isShownValid = false;
    this.isEmpty = false;
  }

  place(x: number, y: number): void {
    this.x = x;
    this.y = y;
    this.changed();
  }
  turn(degrees: number): void {
    this.angle = (degrees * Math.PI) / 180;
    this.updateMatrix();
  }
  scaleTo(x: number, y: number): void {
    this.scaleX = x;
    this.scaleY = y;
    this.updateMatrix();
  }
  private updateMatrix(): void {
    const cos = this.angle ? Math.cos(this.angle) : 1;
    const sin = this.angle ? Math.sin(this.angle) : 0;
    this.a = cos * this.scaleX;
    this.b = sin * this.scaleX;
    this.c = -sin * this.scaleY;
    this.d = cos * this.scaleY;
    this.isOnlyMoved = this.a === 1 && this.d === 1 && this.b === 0;
    this.changed();
  }
  fade(alpha: number): void {
    this.changed();
    this.alpha = alpha;
    this.changed();
  }
  show(visible: boolean): void {
    this.changed();
    this.visible = visible;
    if (this.parent) this.parent.isShownValid = false;
    this.changed();
  }
  sharpen(times: number): void {
    this.detail = times;
    this.changed();
  }
  insert(child: View, index: number): void {
    const view = child as PixiView;
    if (this.children === none) this.children = [];
    this.children.splice(index, 0, view);
    view.parent = this;
    this.isShownValid = false;
    this.markFilled();
  }
  remove(child: View): void {
    const at = this.children.indexOf(child as PixiView);
    if (at < 0) return;
    this.children[at].parent = null;
    this.children.splice(at, 1);
    this.isShownValid = false;
    this.changed();
  }

  picture(look: PictureLook): void {
    const { frame } = look;
    const { pictures } = this.window;
    this.changed();
    this.frame = frame;
    this.quads = null;
    if (look.grey !== this.tone.grey) this.ownTone().grey = look.grey;
    if (!frame?.isValid || look.width === 0 || look.height === 0) return;
    this.markFilled();
    if (frame.quads) {
      this.quads = pictures.figure(frame);
      // Reused, since figures change their picture many times a second.
      const at = (this.figureAt ??= { left: 0, bottom: 0, width: 1, height: 1 });
      at.left = look.left + look.width / 2;
      at.bottom = look.bottom;
      at.width = frame.width ? look.width / frame.width : 1;
      at.height = frame.height ? look.height / frame.height : 1;
      return;
    }
    this.figureAt = null;
    const drawing = pictures.drawing(frame);
    if (!drawing) return;
    if (look.fill === 'whole') this.quads = wholePicture(look, drawing, pictures);
    else layPicture((this.quads = this.ownQuads ??= new Quads()), look, drawing, pictures);
  }
  text(runs: readonly TextRun[]): void {
    layText(this.startQuads(), runs);
  }
  shapes(shapes: readonly Shape[]): void {
    layShapes(this.startQuads(), shapes, this.window.pictures);
  }
  streak(points: Float32Array, count: number, width: number, rgb: number): void {
    layStreak(this.startQuads(), points, count, width, rgb);
  }
  private startQuads(): Quads {
    this.markFilled();
    this.frame = null;
    this.figureAt = null;
    this.quads = this.ownQuads ??= new Quads();
    return this.quads;
  }

  tint(rgb: number, alpha = 1): void {
    this.rgb = rgb;
    this.ownAlpha = Math.min(1, Math.max(0, alpha));
    this.ownTone().colour = premultiplied(rgb, this.ownAlpha);
    this.changed();
  }
  glow(red: number, green: number, blue: number): void {
    const tone = this.ownTone();
    tone.flash = flashOf(red, green, blue);
    tone.lift = liftOf(red, green, blue);
    this.changed();
  }
  private ownTone(): Tone {
    if (this.tone === plain) this.tone = { ...plain };
    return this.tone;
  }
  grey(on: boolean): void {
    this.isGrey = on;
    this.changed();
  }
  raise(on = true): void {
    this.isRaised = on;
    this.changed();
  }
  clip(left: number, bottom: number, width: number, height: number): void {
    this.clipBox = { left, bottom, width, height };
    this.changed();
  }
  unclip(): void {
    this.clipBox = null;
    this.changed();
  }
  compose(draw: ((painter: Painter) => void) | null): void {
    this.draw = draw;
    this.markFilled();
  }
  destroy(): void {
    this.changed();
    this.children = this.shownChildren = none;
    this.parent = null;
    this.quads = this.ownQuads = this.completeQuads = null;
    this.frame = null;
    this.draw = null;
  }
}
