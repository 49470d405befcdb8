import type { Clip, Keys, Piece, Puppet } from '../puppet';

interface Effect {
  frames: number;
  loop?: boolean;
  tracks?: Readonly<Record<string, Keys>>;
  /** Edge of the square that it fills. */
  size: number;
  pieces: () => readonly Piece[];
}

/** Effects are figures without a body; their one clip is called Play. */
export function effect({ frames, loop, tracks = {}, size, pieces }: Effect): Puppet {
  const clip: Clip = { frames, tracks, ...(loop && { loop }) };
  return { pieces, clips: { Play: clip }, scale: 1, width: size, height: size, centred: true };
}
