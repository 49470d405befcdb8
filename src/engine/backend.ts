import type { SpriteFrame } from './picture';

/** How letters are drawn. Equal ones share their letters: `styleOf` keeps them. */
export interface TextStyle {
  readonly size: number;
  readonly face: 'body' | 'title' | 'number';
  readonly weight: number;
  /** Letters have this share of their usual width. */
  readonly narrow?: number;
  /** Width at size 24; it grows with the letters. */
  readonly rim?: { readonly colour: string; readonly width: number };
  /** Between rim and letter, about letters of a deep colour only: a dark rim alone swallows them. */
  readonly lining?: { readonly colour: string; readonly width: number };
  /** Colours from top to bottom, multiplied by the label's own. */
  readonly fill?: readonly string[];
  /** A letter that is drawn as a burst. */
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

/** What a sprite asks for; the object is the sprite's own and read at once. */
export interface PictureLook {
  frame: SpriteFrame | null;
  left: number;
  bottom: number;
  width: number;
  height: number;
  fill: 'whole' | 'horizontal' | 'vertical' | 'radial';
  /** The visible part is [start, start + range] cut to [0, 1]; radial: turns, counter-clockwise from the right. */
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

/** Draws by hand what a composed view shows, back to front. Coordinates are the composed view's. */
export interface Painter {
  /** A child of the composed view, with all below it. */
  view(child: View): void;
  /** A picture, stretched into the box. */
  picture(frame: SpriteFrame, left: number, bottom: number, width: number, height: number, mirrorX: boolean, mirrorY: boolean): void;
  /** Multiplies the opacity of what follows. */
  fade(share: number): void;
  /** All that is raised in what was drawn so far. */
  raised(): void;
}

/** The drawn side of a node. Setters write to it at once. Coordinates: y up, from the parent's anchor; angles counter-clockwise. */
export interface View {
  /** The last picture showed it as a whole and not faded. Without a window it always is. */
  readonly isFullyShown: boolean;
  place(x: number, y: number): void;
  turn(degrees: number): void;
  scaleTo(x: number, y: number): void;
  /** 0 to 1, multiplied down the subtree. */
  fade(alpha: number): void;
  show(visible: boolean): void;
  /** The subtree is shown so many times as large as what is around it, and not only for a moment: its pictures and letters are painted for it. */
  sharpen(times: number): void;
  insert(child: View, index: number): void;
  remove(child: View): void;
  picture(look: PictureLook): void;
  text(runs: readonly TextRun[]): void;
  shapes(shapes: readonly Shape[]): void;
  /** A band of light along so many points (x, y, x, y …), which narrows and fades from the first to the last. */
  streak(points: Float32Array, count: number, width: number, rgb: number): void;
  /** Multiplies what the node itself draws; `alpha` is from 0 to 1. */
  tint(rgb: number, alpha?: number): void;
  /**
   * Flash and brightness of what the node itself draws, but for what lies on the ground. For each channel 256 × flash (whole, 0 to 255)
   * + multiplier (0 to 255, 1 changes nothing). Costs no more than a plain picture.
   */
  glow(red: number, green: number, blue: number): void;
  /** Draws the subtree without colour. */
  grey(on: boolean): void;
  /** Shows of the subtree only what lies in the box, until `unclip`. */
  clip(left: number, bottom: number, width: number, height: number): void;
  unclip(): void;
  /** Where an ancestor is composed, it is drawn when that one asks for what is `raised`; within another that is raised, after all of them. */
  raise(on?: boolean): void;
  /** Children are then drawn only where `draw` says so, at every frame: hundreds of them in an order that changes cost nothing extra. */
  compose(draw: ((painter: Painter) => void) | null): void;
  destroy(): void;
}

export interface Backend {
  createView(): View;
  /** New letters at each call: `fontOf` keeps them. */
  font(style: TextStyle): Font;
  /** Draws the view as a picture of its own, above all with a lower order. The transform is camera to window. */
  addStage(view: View, order: number): void;
  placeStage(view: View, x: number, y: number, scale: number): void;
  removeStage(view: View): void;
  /** Called at the end of a frame. Nothing is drawn when nothing has changed. */
  render(): void;
  /** The frame was released: others may have the place of its picture. */
  release(frame: SpriteFrame): void;
  /** It will be shown soon, in its own size or this, where `sharpen` asks for this `detail`: it is painted as soon as a frame has time to spare. */
  foresee(frame: SpriteFrame, width?: number, height?: number, detail?: number): void;
  /** The same for what will be written. */
  foreseeText(font: Font, text: string): void;
  /** The next picture waits for nothing, however long it takes: what is new in it is there to be tapped, and comes as a whole. */
  hurry(): void;
  /** The first screen goes: the next picture waits for nothing. How long that screen took tells how slow the device is. */
  endLaunch(): void;
  /** A page has been opened: a slow device shows it as a whole rather than smoothly. */
  openPage(): void;
  /** Bytes that pictures and letters in use take. */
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

/** Draws nothing. Widths of letters are fixed fractions of the size, so that layouts come out the same on every machine. */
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

/** The backend in use. It is chosen before the first node is made. */
export let backend: Backend = nullBackend;
export function useBackend(b: Backend): void {
  backend = b;
}
