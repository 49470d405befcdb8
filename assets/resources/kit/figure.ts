import { AnimationEx } from '#battle/animation/AnimationEx';
import { HeroFigure } from '#battle/display/HeroFigure';
import { fixSize } from '#engine/layout/flex';
import { attach, type Box, free, node } from './node';
import { sprite } from './show';

/** The height of a hero on the map, hat included. */
const heroHeight = 132;
/** The size from which a hero is shown in his own stance. */
const largeFrom = 180;

/** The nodes that the animation records of heroes and monsters play on, in the order that the records expect. */
export const recordPlayer = (): AnimationEx =>
  node({ name: 'Animation' }, [sprite(null, 0, 0, { name: 'Sprite' }), node({ name: 'BulletNode' })]).addComponent(AnimationEx);

/**
 * A hero or monster that stands on the lower edge of a box, sharp at any size. A hero is about `size` high, monsters are in proportion to
 * him. With `id` 0 the view chooses the figure later by `show(id)`.
 */
export function figure(id: number, size = heroHeight, box: Box = {}): HeroFigure {
  const animation = recordPlayer();
  const made = attach(free(box, [node({ name: 'foot' }, [animation])]), HeroFigure, { animation, resID: id });
  resize(made, size);
  return made;
}
/** Shows a figure at another size than it was made for. */
export function resize(shown: HeroFigure, size: number): void {
  const foot = shown.animation.node.parent!;
  foot.scale = size / heroHeight;
  foot.y = -size * 0.44;
  fixSize(shown.node, Math.round(size * 0.8), size);
  shown.pose = size >= largeFrom ? 'Stance' : null;
}
