import type { SpriteFrame } from './picture';

/** How letters are drawn. `styleOf` keeps one object for equal styles, so that they share their letters. */
export interface TextStyle {
  readonly size: number;
  readonly face: 'body' | 'title' | 'number';
  readonly weight: number;
  /** Width of the letters relative to normal: 0.8 is condensed. */
  readonly widthRatio?: number;
  /** The outline. Its width is given for size 24 and grows with the letters. */
  readonly rim?: { readonly colour: string; readonly width: number };
  /** A second outline between rim and letter. Drawn only for dark text, which the rim alone would swallow. */
  readonly lining?: { readonly colour: string; readonly width: number };
  /** Vertical gradient, from top to bottom. Multiplied by the label's colour. */
  readonly fill?: readonly string[];
  /** A character that is drawn as a jagged star instead of its letter. Damage numbers use it. */
  readonly burst?: string;
  readonly shadow?: { readonly colour: string; readonly x: number; readonly y: number };
}

export interface Font {
  readonly style: TextStyle;
  /** Distance between two lines of text, in design units. */
  readonly lineHeight: number;
  /** How far a character moves the next one to the right. */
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
   * Start of the visible part, as a share of the picture. The part ends at `fillStart + fillRange`; what lies outside 0 to 1 is cut off.
   * Radial fills count in turns, counter-clockwise from the right, and aren't cut off.
   */
  fillStart: number;
  /** May be negative: the visible part then lies before `fillStart`. */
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
  /** Draws the views held back by `View.raise`, on top of everything drawn so far. */
  drawRaised(): void;
}

/** The drawn side of a node. Setters write to it at once. Coordinates are y up from the parent's anchor; angles are counter-clockwise. */
export interface View {
  /**
   * Whether the last frame showed the view, with its own opacity at 1. A new view counts once all of it is painted. Always true in
   * `nullBackend`.
   */
  readonly isFullyShown: boolean;
  place(x: number, y: number): void;
  turn(degrees: number): void;
  scaleTo(x: number, y: number): void;
  /** Sets the opacity from 0 to 1, which is multiplied down the subtree. */
  fade(alpha: number): void;
  show(visible: boolean): void;
  /** Paints the subtree's pictures and letters `times` finer. For subtrees that stay enlarged. */
  sharpen(times: number): void;
  insert(child: View, index: number): void;
  remove(child: View): void;
  picture(look: PictureLook): void;
  text(runs: readonly TextRun[]): void;
  shapes(shapes: readonly Shape[]): void;
  /** Draws a band of light along `count` points (x, y, x, y …). It narrows and fades from the first point to the last. */
  streak(points: Float32Array, count: number, width: number, rgb: number): void;
  /** Multiplies the colour of the node's own pictures, without its children. `alpha` is from 0 to 1. */
  tint(rgb: number, alpha?: number): void;
  /**
   * Brightens the node's own pictures, except for pieces on the ground, such as shadows. Each channel packs two values: 256 × flash +
   * multiplier. Flash is a whole number from 0 to 255. The multiplier is below 256; 1 changes nothing.
   */
  glow(red: number, green: number, blue: number): void;
  /** Draws the subtree without colour, or with it again. */
  grey(on: boolean): void;
  /** Clips the subtree to the box, until `unclip`. */
  clip(left: number, bottom: number, width: number, height: number): void;
  unclip(): void;
  /** Holds this view back until the painter calls `drawRaised`, so that it appears above the rest of the composed view. */
  raise(on?: boolean): void;
  /**
   * Replaces the normal drawing of children: `draw` is called in every frame and chooses their order. Null restores the normal drawing.
   * With hundreds of children, this is cheaper than reordering them.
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
  /** Frees the painted picture of a released sprite frame. Other pictures may take its place. */
  release(frame: SpriteFrame): void;
  /**
   * Paints a picture that will be shown soon, once a frame has time to spare. The size is the frame's own unless given. `detail` is the
   * factor that `View.sharpen` will set.
   */
  prepaint(frame: SpriteFrame, width?: number, height?: number, detail?: number): void;
  /** Paints letters that will be written soon, once a frame has time to spare. */
  prepaintText(font: Font, text: string): void;
  /** Paints everything in the next frame, however long that takes. For moments when the player is waiting for the screen. */
  hurry(): void;
  /** Ends the launch. Judges the device's speed by the painting time so far, and paints the next frame as a whole. */
  endLaunch(): void;
  /** Announces a new page. A slow device paints it in one long frame instead of bit by bit. */
  openPage(): void;
  /** The bytes taken by pictures and letters in use. */
  readonly textureBytes: number;
  /** The number of textures that one draw call can use. */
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
  prepaint: nothing,
  prepaintText: nothing,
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
