import type { Brush, Draw } from '../brush/brush';

/** A piece of a figure. It turns about its own origin, which sits at x, y of the piece it hangs on. Here y grows downwards. */
export interface Piece {
  name: string;
  /** The piece it hangs on. */
  on?: string;
  x?: number;
  y?: number;
  /** In degrees, clockwise. */
  turn?: number;
  /** The scale of the piece and of all that hangs on it. */
  size?: number;
  /**
   * Pieces of one layer share one outline; the next layer lies on top with an outline of its own. By default it is the layer of the piece
   * before.
   */
  layer?: number;
  draw?: Draw;
  /** Other pictures of the same piece: closed eyes, an open mouth. */
  faces?: Readonly<Record<string, Draw>>;
  /** `light` adds to what is behind, `flat` covers it; both have no outline. */
  kind?: 'light' | 'flat';
  /** True if the piece only shows when a clip says so. */
  hidden?: boolean;
  /** True for what lies beneath everything else and never flashes. */
  ground?: boolean;
  /** The pieces through whose origins this one is bent, such as a neck or a tail. It is painted straight upwards from 0, 0. */
  through?: readonly string[];
  /** How it moves by itself in every clip, by the share of the clip that has passed: sparks, flames, all that circles. */
  move?: (share: number) => Pose;
}

/** frame, value, frame, value ...; between two keys a movement starts and ends at rest. Texts name faces and switch at once. */
export type Keys = readonly (number | string)[];

/** What a track moves: x, y, r (degrees, clockwise), sx, sy, a (opacity) or face. */
export type Channel = 'x' | 'y' | 'r' | 'sx' | 'sy' | 'a' | 'face';

/** How a piece differs from its place at rest at one moment. */
export type Pose = Partial<Record<Exclude<Channel, 'face'>, number>> & { face?: string };

/** A motion of a puppet, counted in frames of a sixtieth of a second. */
export interface Clip {
  readonly frames: number;
  readonly loop?: boolean;
  /** Keys by "piece.channel". Several pieces that move alike share a line: "cape.r locks.r". */
  readonly tracks: Readonly<Record<string, Keys>>;
  /** The frame at which a blow lands. */
  readonly hit?: number;
  /** The frame at which the blow is wound up, where a charge waits. By default it is shortly before the hit. */
  readonly ready?: number;
  /** Two frames that look alike. The frames between them can repeat any number of times. */
  readonly repeat?: readonly [from: number, to: number];
}
export type Clips = Readonly<Record<string, Clip>>;

/** All that is needed to show somebody or something that moves. */
export interface Puppet {
  readonly pieces: () => readonly Piece[];
  readonly clips: Clips;
  readonly scale: number;
  /** The box that the figure stands in; what it swings may reach beyond. */
  readonly width: number;
  readonly height: number;
  /** Drawn around the middle of its box in place of standing on the lower edge. */
  readonly centred?: boolean;
  /** Bosses are painted in detail at any size but an icon's. */
  readonly isBoss?: boolean;
}

/** How somebody stands where he is shown large: in his own stance, if he has one. */
export const standingClip = ({ clips }: Puppet): string => (clips.Stance ? 'Stance' : 'Idle');

/** A shadow, which lies on the ground whatever the figure does. */
export const shadow = (radius: number, x = 2): Piece => ({
  name: 'shadow',
  kind: 'flat',
  ground: true,
  draw: brush => brush.ground(x, 0, radius),
});

/** The expressions of a face. */
export type Mood = '' | 'blink' | 'hurt' | 'shout' | 'cheer';

/** A piece's picture in all moods. */
export const moods = (draw: (brush: Brush, mood: Mood) => void): Pick<Piece, 'draw' | 'faces'> => {
  const drawn = (mood: Mood) => (brush: Brush) => draw(brush, mood);
  return { draw: drawn(''), faces: { blink: drawn('blink'), hurt: drawn('hurt'), shout: drawn('shout'), cheer: drawn('cheer') } };
};
