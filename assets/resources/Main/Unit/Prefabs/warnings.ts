import { AnimationEx } from '#battle/animation/AnimationEx';
import { Clip } from '#engine/animation/clip';
import { type Track, track } from '#engine/animation/track';
import type { PrefabFunction } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import type { Sprite } from '#engine/widgets/sprite';
import { attach, type Box, edges, node, type Picture } from '#kit/node';
import { sprite } from '#kit/show';

/**
 * Scale of round warnings. They are 100 pixels wide and grow with the skill's range, so they are painted five times as large to stay sharp.
 */
const shrunk = 0.2;
const across = 100 / shrunk;

function warning(id: number, root: Node, filling: Track): AnimationEx {
  const blink = track('', 'opacity', [0, 0], [0.08, 255], [0.7, 255], [0.78, 170], [0.86, 255], [0.93, 170], [1, 255]);
  const clip = new Clip({ name: `SkillAnimation_${id}`, tracks: [filling, blink] });
  return attach(root, AnimationEx, { clips: [clip], defaultClip: clip });
}

const disc = (name: string, look: Picture): Sprite => sprite(look, across, across, { name, scale: shrunk });
const sector = (name: string, look: Picture): Sprite => Object.assign(disc(name, look), { fill: 'radial' });
const spreading = track('Fill', 'scale', [0, 0], [1, shrunk]);

function anchored(x: number, box: Box, children: Node[] = []): Node {
  const made = node(box, children);
  made.setAnchor(x, 0.5);
  return made;
}
const side = (name: string): Node => anchored(0, { name, w: across / 2, h: 8, bg: 'warningLine', scale: shrunk });

/** Shows where a charged blow will land. The ground turns red and fills up, and the blow comes when it is full. */
export const warnings: Readonly<Record<string, PrefabFunction | undefined>> = {
  1001: () => warning(1001, node({}, [disc('Frame', 'warningDisc'), disc('Fill', 'warningDiscFill')]), spreading),
  // The box reaches from its origin to the left.
  1002: () =>
    warning(
      1002,
      anchored(1, { w: 100, h: 100, bg: 'warningBox' }, [anchored(1, { name: 'Fill', bg: 'warningBoxFill', pin: edges })]),
      track('Fill', 'scaleX', [0, 0], [1, 1]),
    ),
  1003: () =>
    warning(
      1003,
      node({}, [sector('Frame', 'warningDisc'), sector('Fill', 'warningDiscFill'), side('StartLine'), side('EndLine')]),
      spreading,
    ),
};
