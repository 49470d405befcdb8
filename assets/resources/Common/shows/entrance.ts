import { Clip, WrapMode } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import type { Node } from '#engine/node';
import { type Child, nodeOf } from '#kit/node';

type Piece = Child & object;

/** The path by which a track finds a node. Gives unnamed and duplicate nodes on the way a unique name. */
function pathTo(root: Node, node: Node): string {
  if (node === root) return '';
  const { parent } = node;
  if (!parent) throw new Error(`node "${node.name}" doesn't lie below the animated one`);
  if (!node.name || parent.child(node.name) !== node) node.name = `${node.name}#${node.siblingIndex}`;
  return parent === root ? node.name : `${pathTo(root, parent)}/${node.name}`;
}

function addClip(root: Node, clip: Clip): ClipAnimation {
  const player = root.getOrAdd(ClipAnimation);
  player.addClip(clip);
  player.defaultClip ??= clip;
  return player;
}

export interface AppearTiming {
  /** Seconds until the first piece comes. */
  delay?: number;
  /** Seconds from one piece to the next. */
  step?: number;
  /** The clip's events by name, each with the number of pieces that appear before it. */
  events?: Readonly<Record<string, number>>;
}

/**
 * Adds a clip to the root in which the pieces pop in one after the other, and returns the root's player. Positions stay as the layout set
 * them.
 */
export function appearClip(
  root: Piece,
  name: string,
  pieces: readonly Piece[],
  { delay = 0, step = 0.1, events = {} }: AppearTiming = {},
): ClipAnimation {
  const tracks = pieces.map(nodeOf).flatMap((node, i) => {
    const path = pathTo(nodeOf(root), node);
    const time = delay + i * step;
    return [
      track(path, 'scale', [time, node.scaleY * 0.6], [time + 0.28, node.scaleY, 'backOut']),
      track(path, 'opacity', [time, 0], [time + 0.14, 255]),
    ];
  });
  const moments = Object.entries(events).map(([func, before]) => ({ func, time: delay + before * step + 0.05 }));
  return addClip(nodeOf(root), new Clip({ name, tracks, events: moments }));
}

/** Adds a looping clip to the root in which a piece, or the root itself, swells and shrinks to draw the eye. */
export function pulse(root: Piece, name: string, piece: Piece = root, by = 1.08): ClipAnimation {
  const { scaleY: scale } = nodeOf(piece);
  const beat = track(pathTo(nodeOf(root), nodeOf(piece)), 'scale', [0, scale], [0.6, scale * by, 'sineInOut'], [1.2, scale, 'sineInOut']);
  return addClip(nodeOf(root), new Clip({ name, tracks: [beat], wrapMode: WrapMode.Loop }));
}
