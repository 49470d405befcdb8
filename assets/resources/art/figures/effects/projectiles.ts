import type { Brush, Draw } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { limb, oval, polygon, soft } from '#art/brush/shapes';
import type { Piece, Puppet } from '../puppet';
import { effect } from './effect';

/** What flies. All point to the left and play in a loop. */

const trail: Piece = {
  name: 'trail',
  kind: 'light',
  draw: brush => {
    brush.reach(30, 0, 32);
    brush.mark(soft([2, -2.2, 60, 0, 2, 2.2]), '#ffffff', 0.5);
  },
};

const shot = (draw: Draw): Puppet => effect({ frames: 2, loop: true, size: 48, pieces: () => [trail, { name: 'shot', layer: 0, draw }] });

/** Turns over and over while it flies. */
const thrown = (draw: Draw): Puppet =>
  effect({ frames: 24, loop: true, size: 48, tracks: { 'shot.r': [0, 0, 24, -360] }, pieces: () => [{ name: 'shot', layer: 0, draw }] });

const arrow: Draw = brush => {
  brush.fill(limb(-14, 0, 20, 0, 1.5), '#caa06a', { shade: 0 });
  brush.fill(polygon([-12, -4.6, -25, 0, -12, 4.6]), '#e8eff7', { shade: 1.4, line: 1 });
  brush.fill(polygon([12, 0, 17, -5.5, 27, -5.5, 22, 0, 27, 5.5, 17, 5.5]), '#e2493b', { shade: 1.4, line: 1 });
};

const icicle: Draw = brush => {
  brush.fill(polygon([-28, 0, -6, -7, 16, -4, 20, 0, 16, 4, -6, 7]), '#8fdcf7', { shade: 0 });
  brush.mark(polygon([-28, 0, -6, 0, 20, 0, 16, 4, -6, 7]), '#4a9fd8');
  brush.mark(polygon([-20, -1.5, -6, -5, 4, -3.6, -6, -1.5]), '#ffffff', 0.8);
};

const stone: Draw = brush => {
  brush.fill(polygon([-13, -4, -6, -13, 6, -12, 13, -2, 9, 10, -4, 13, -12, 7]), '#9a978f', { shade: 5 });
  brush.mark(polygon([-12, -4, -6, -12, 3, -10, -4, -2]), '#fff', 0.3);
};

const axe: Draw = brush => {
  brush.fill(limb(0, 16, 0, -14, 2.4), '#9a6536', { shade: 1.5 });
  brush.fill(soft([2, -14, 2, -14, -8, -16, -17, -22, -17, -22, -19, -10, -15, 1, -15, 1, -7, -5, 2, -5, 2, -5]), '#aab6c6', {
    shade: 2.5,
  });
};

const dagger: Draw = brush => {
  brush.fill(polygon([-22, 0, -12, -4, 6, -3.4, 6, 3.4, -12, 4]), '#dfe8f2', { shade: 0 });
  brush.mark(polygon([-22, 0, 6, 0, 6, 3.4, -12, 4]), '#8fa3bd');
  brush.fill(limb(8, 0, 17, 0, 2.6), '#3d2c4c', { shade: 1 });
};

const flames = soft([
  -17, 0, -12, -12, 0, -14, 14, -13, 30, -16, 30, -16, 22, -7, 44, -3, 44, -3, 24, 4, 33, 13, 33, 13, 14, 13, 0, 14, -12, 12,
]);
const core = soft([-14, 0, -9, -9, 1, -10, 13, -8, 24, -2, 24, -2, 13, 7, 1, 10, -9, 9]);

/** A ball of magic with a tail that licks up and down. */
const fireball = (colour: string, heart: string): Puppet => {
  const paint = (brush: Brush) => {
    brush.fill(flames, colour, { shade: 0, glint: 0 });
    brush.mark(core, heart);
    brush.mark(oval(-3, 0, 8.5, 6.6), mix(heart, '#ffffff', 0.75));
  };
  const upsideDown: Draw = brush => brush.at(0, 0, 0, [1.04, -1], () => paint(brush));
  return effect({
    frames: 12,
    loop: true,
    size: 64,
    tracks: { 'fire.face': [0, '', 6, 'other'], 'halo.sx halo.sy': [0, 1, 6, 1.14, 12, 1], 'fire.sx': [0, 1, 6, 1.08, 12, 1] },
    pieces: () => [
      { name: 'halo', kind: 'light', draw: brush => brush.glow(2, 0, 38, colour, 0.6) },
      { name: 'fire', layer: 0, draw: paint, faces: { other: upsideDown } },
    ],
  });
};

export const projectiles = {
  arrow: shot(arrow),
  icicle: shot(icicle),
  dagger: shot(dagger),
  stone: thrown(stone),
  axe: thrown(axe),
  fireball: fireball('#f2622a', '#ffb53c'),
  frostball: fireball('#3f9fe0', '#a5e4fb'),
  poisonball: fireball('#6fbf2e', '#d8ee5a'),
  stormball: fireball('#8f6bf0', '#d8c4ff'),
  holyball: fireball('#f0b93c', '#fff0a0'),
  shadowball: fireball('#5b2f8a', '#b06be8'),
} satisfies Record<string, Puppet>;
