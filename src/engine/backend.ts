import type { SpriteFrame } from './picture';

/** How letters are drawn. `styleOf` keeps one object for equal styles, so that they share their letters. */
export interface TextStyle {
  readonly size: number;
  readonly face: 'body' | 'title' | 'number';
  readonly weight: number;
  /** The share of their usual width that letters have. */
  readonly widthRatio?: number;
  /** The outline. Its width is given for size 24 and grows with the letters. */
  readonly rim?: { readonly colour: string; readonly width: number };
  /** A light line between rim and letter, for letters of a deep colour: a dark rim alone would swallow them. */
  readonly lining?: { readonly colour: string; readonly width: number };
  /** The colours from top to bottom, multiplied by the label's own. */
  readonly fill?: readonly string[];
  /** The letter that is drawn as a burst. */
  readonly burst?: string;
  readonly shadow?: { readonly colour: string; readonly x: number; readonly y: number };
}

export interface Font {
  readonly style: TextStyle;
  readonly lineHeight: number;
  advance(char: string): number;
}

/** A piece of one line of text; `y` is the middle of the line. Coordinates are the node's, y up. */
export interface TextRun {
  text: string;
  x: number;
  y: number;
  font: Font;
  colour: number;
}

/** How a sprite shows its picture. The sprite reuses the object, so copy what you keep. */
export interface PictureLook {
  frame: SpriteFrame | null;
  left: number;
  bottom: number;
  width: number;
  height: number;
  fill: 'whole' | 'horizontal' | 'vertical' | 'radial';
  /**
   * Where the visible part begins: it is [start, start + range] cut to [0, 1]. Radial fills count turns, counter-clockwise from the right.
   */
  fillStart: number;
  fillRange: number;
  grey: boolean;
}

export type Shape =
  | {
      kind: 'rect';
      x: number;
      y: number;
      width: number;
      height: number;
      radius?: number;
      fill?: number;
      line?: number;
      lineWidth?: number;
      alpha?: number;
    }
  | { kind: 'circle'; x: number; y: number; radius: number; fill?: number; line?: number; lineWidth?: number; alpha?: number }
  | { kind: 'line'; points: readonly number[]; line: number; lineWidth: number; alpha?: number };

/** Draws the parts of a composed view by hand, back to front. Coordinates are the composed view's. */
export interface Painter {
  /** Draws a child of the composed view, with all below it. */
  view(child: View): void;
  /** Draws a picture, stretched into the box. */
  picture(frame: SpriteFrame, left: number, bottom: number, width: number, height: number, mirrorX: boolean, mirrorY: boolean): void;
  /** Multiplies the opacity of everything that is drawn next. */
  fade(share: number): void;
  /** Draws the raised views inside everything drawn so far. */
  raised(): void;
}

/** The drawn side of a node. Setters write to it at once. Coordinates are y up from the parent's anchor; angles are counter-clockwise. */
export interface View {
  /** Whether the last frame showed the view, complete and with full opacity. Always true without a window. */
  readonly isFullyShown: boolean;
  place(x: number, y: number): void;
  turn(degrees: number): void;
  scaleTo(x: number, y: number): void;
  /** Sets the opacity from 0 to 1, which is multiplied down the subtree. */
  fade(alpha: number): void;
  show(visible: boolean): void;
  /** Tells that the subtree is permanently enlarged, this many times. Its pictures and letters are then painted with more detail. */
  sharpen(times: number): void;
  insert(child: View, index: number): void;
  remove(child: View): void;
  picture(look: PictureLook): void;
  text(runs: readonly TextRun[]): void;
  shapes(shapes: readonly Shape[]): void;
  /** Draws a band of light along `count` points (x, y, x, y …). It narrows and fades from the first to the last. */
  streak(points: Float32Array, count: number, width: number, rgb: number): void;
  /** Multiplies the colour of the node's own pictures, without its children. `alpha` is from 0 to 1. */
  tint(rgb: number, alpha?: number): void;
  /**
   * Sets flash and brightness of the node's own pictures, except for pieces that lie on the ground. Each channel is 256 × flash (whole, 0
   * to 255) + multiplier (0 to 255; 1 changes nothing). It costs no more than a plain picture.
   */
  glow(red: number, green: number, blue: number): void;
  /** Draws the subtree without colour, or with it again. */
  grey(on: boolean): void;
  /** Clips the subtree to the box, until `unclip`. */
  clip(left: number, bottom: number, width: number, height: number): void;
  unclip(): void;
  /**
   * Draws this view above the rest of its composed view, when the painter calls `raised`. A raised view inside another raised one is drawn
   * last.
   */
  raise(on?: boolean): void;
  /**
   * Lets `draw` draw the children, at every frame and in its own order; null ends this. Reordering hundreds of children then costs nothing.
   */
  compose(draw: ((painter: Painter) => void) | null): void;
  destroy(): void;
}

export interface Backend {
  createView(): View;
  /** Makes a new font at each call. `fontOf` caches them. */
  font(style: TextStyle): Font;
  /** Adds the root of what a camera shows. Stages with a higher order are drawn on top. */
  addStage(view: View, order: number): void;
  placeStage(view: View, x: number, y: number, scale: number): void;
  removeStage(view: View): void;
  /** Draws a frame, unless nothing has changed. */
  render(): void;
  /** Called when a sprite frame was released. Other pictures may take its place on the sheets. */
  release(frame: SpriteFrame): void;
  /**
   * Announces a picture that will be shown soon, in its own size or the one given, with the `detail` that `sharpen` will ask for. It is
   * painted as soon as a frame has time to spare.
   */
  foresee(frame: SpriteFrame, width?: number, height?: number, detail?: number): void;
  /** Announces letters that will be written soon. */
  foreseeText(font: Font, text: string): void;
  /** Paints everything in the next frame, however long that takes, since the player is waiting to tap something new in it. */
  hurry(): void;
  /** Called when the first screen closes. Its painting time tells how slow the device is. The next frame is painted as a whole. */
  endLaunch(): void;
  /** Called when a page was opened. A slow device paints it in one long frame instead of bit by bit. */
  openPage(): void;
  /** The bytes taken by pictures and letters in use. */
  readonly textureBytes: number;
  readonly textureUnits: number;
}

const nothing = (): void => {};
const nullView: View = {
  isFullyShown: true,
  place: nothing,
  turn: nothing,
  scaleTo: nothing,
  fade: nothing,
  show: nothing,
  sharpen: nothing,
  insert: nothing,
  remove: nothing,
  picture: nothing,
  text: nothing,
  shapes: nothing,
  streak: nothing,
  tint: nothing,
  glow: nothing,
  grey: nothing,
  clip: nothing,
  unclip: nothing,
  raise: nothing,
  compose: nothing,
  destroy: nothing,
};

/** A backend that draws nothing. Its letters have fixed widths, so that layouts come out the same on every machine. */
export const nullBackend: Backend = {
  createView: () => nullView,
  font: style => ({
    style,
    lineHeight: style.size * 1.26,
    advance: char => style.size * ((char.codePointAt(0) ?? 0) > 0x2e7f ? 1 : 0.56),
  }),
  addStage: nothing,
  placeStage: nothing,
  removeStage: nothing,
  render: nothing,
  release: nothing,
  foresee: nothing,
  foreseeText: nothing,
  hurry: nothing,
  endLaunch: nothing,
  openPage: nothing,
  textureBytes: 0,
  textureUnits: 16,
};

/** The backend in use. It has to be chosen before the first node is made. */
export let backend: Backend = nullBackend;
export function useBackend(b: Backend): void {
  backend = b;
}
