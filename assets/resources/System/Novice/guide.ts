/*
 * Paints a spirit and its mirror in code, registers them as pictures and animates them as two
 * named layers. One picture folder serves the mirror and three faces; the spirit's body is the
 * same for each face, so that swapping the sprite's frame changes only eyes and mouth. Both
 * animations share the hovering tracks and differ in their face keys. The player starts hidden and
 * no animation is chosen here.
 */
import type { Brush, Draw } from '#art/brush/brush';
import { starPoints } from '#art/brush/pen';
import { limb, oval, polygon, soft } from '#art/brush/shapes';
import { standing } from '#art/land/solid';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { track, trackOf } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import { registerPictures } from '#engine/picture';
import { Sprite } from '#engine/widgets/sprite';
import { free } from '#kit/node';
import { sprite } from '#kit/show';
import { playerOn } from '#resources/Common/shows/show';

/** The tutorial's guide: a small spirit that leans out of an old bronze mirror. */

const ink = '#2a1a12';
const skin = '#ffeedd';
const hair = '#9fe4f2';
const robe = '#f4fbff';
const bronze = '#e0a63c';
const sides = [-1, 1];

const mirror: Draw = b => {
  // Eight knobs, 45° apart, reach 42 + 13 = 55 from the centre. The disc of radius 47 painted next
  // leaves 8 of each showing. With the centre at -56 the whole mirror just fits the 112 box.
  for (let i = 0; i < 8; i++)
    b.fill(oval(Math.cos((i * Math.PI) / 4) * 42, -56 + Math.sin((i * Math.PI) / 4) * 42, 13), bronze, { shade: 3 });
  b.fill(oval(0, -56, 47), bronze, { shade: 4 });
  b.fill(oval(0, -56, 39), '#3f7fd0', { shade: 0 });
  b.glow(0, -56, 38, '#c8f6ff');
};

type Face = 'smile' | 'talk' | 'blink';

/**
 * The eyes depend only on "blink" and the mouth only on "talk", so a blinking face still smiles,
 * and a name that is neither gets open eyes and a smile.
 */
function paintFace(b: Brush, face: Face): void {
  for (const side of sides) {
    b.mark(oval(side * 15.5, -46, 4.4, 2.6), '#ff9c9c', 0.7);
    if (face === 'blink') b.line([side * 9.5 - 4, -52, side * 9.5, -49, side * 9.5 + 4, -52], ink, 1.6);
    else {
      b.mark(oval(side * 9.5, -52, 4, 5.2), '#1c3c78');
      b.mark(oval(side * 9.5, -50, 2.6, 2.6), '#3fb4ec');
      // The highlight is shifted left in both eyes instead of being mirrored, as if the light came
      // from one side.
      b.mark(oval(side * 9.5 - 1.2, -54.2, 1.6), '#ffffff');
    }
  }
  if (face === 'talk') b.mark(oval(0, -43, 3, 3.2), '#b8323c');
  else b.line([-3.4, -44.6, 0, -41.4, 3.4, -44.6], ink, 1.3);
}

const spirit =
  (face: Face): Draw =>
  b => {
    b.fill(soft([-12, -38, 12, -38, 15, -22, 6, -10, -16, -4, -8, -14, -15, -24]), robe, { shade: 4 });
    b.fill(limb(-11, -32, -21, -23, 4.4, 5.4), robe, { shade: 2 });
    b.fill(limb(11, -32, 25, -37, 4.4, 5.4), robe, { shade: 2 });
    b.fill(oval(30, -40, 3.6), skin, { shade: 1 });
    b.fill(oval(0, -29, 4), '#ff6a5a', { shade: 1 });
    // The order makes the head: side buns, back hair, face, then the fringe over the forehead. The
    // features come last, or the skin would cover them.
    for (const side of sides) b.fill(oval(side * 21, -78, 10), hair, { shade: 3 });
    b.fill(oval(0, -60, 27, 24), hair, { shade: 4 });
    b.fill(oval(0, -54, 22.5, 18), skin, { shade: 2 });
    b.fill(soft([-25, -56, -21, -76, 0, -83, 21, -76, 25, -56, 16, -65, 9, -61, 2, -69, -7, -61, -15, -65]), hair, { shade: 2 });
    b.at(15, -75, 0, 1, () => b.fill(polygon(starPoints(5, 7.5, 3.8)), '#ffd85a', { shade: 1 }));
    paintFace(b, face);
  };

const size = 112;
const enlarged = 2.1;
// The drawings keep their 112-unit coordinates and are scaled by 2.1 while painting, so the
// picture is 235.2 wide, the size at which the layers show it.
registerPictures('System/Novice/Guide', name => {
  const draw = name === 'mirror' ? mirror : spirit(name as Face);
  return standing(size * enlarged, size * enlarged, b => b.at(0, 0, 0, enlarged, () => draw(b)));
});
const picture = (name: Face | 'mirror') => pictureAt(`System/Novice/Guide/${name}`);

/**
 * Each key swaps the spirit's whole frame at its time.
 */
const faces = (...keys: (readonly [time: number, Face])[]) =>
  trackOf(Sprite, 'spirit', 'frame', ...keys.map(([time, face]) => [time, picture(face)] as const));
/**
 * Both tracks end at 2 seconds with their starting values, which lets the loop close smoothly. The
 * names must match those given to the layers.
 */
const hovering = [
  track('spirit', 'y', [0, 0], [1, 8, 'sineInOut'], [2, 0, 'sineInOut']),
  track('mirror', 'angle', [0, -4], [1, 4, 'sineInOut'], [2, -4, 'sineInOut']),
];

export function guide(): SkeletonPlayer {
  const layer = (name: string, shown: Face | 'mirror') => sprite(picture(shown), size * enlarged, undefined, { name });
  // Twelve keys, 1/6 second apart, open the mouth on even indexes and close it on odd ones. The
  // last key, at 11/6 ≈ 1.83, is a smile, so the restart at 2 opens the mouth again.
  const chatter = Array.from({ length: 12 }, (_, i) => [i / 6, i % 2 ? 'smile' : 'talk'] as const);
  return playerOn(free({ w: 0, h: 0, hidden: true }, [layer('mirror', 'mirror'), layer('spirit', 'smile')]), {
    talk: { tracks: [...hovering, faces(...chatter)] },
    idle: { tracks: [...hovering, faces([0, 'smile'], [1.6, 'blink'], [1.75, 'smile'])] },
  });
}
