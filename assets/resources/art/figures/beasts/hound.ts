/*
 * Builds wolves, foxes and dogs from one set of outlines, with an optional coat that changes tail,
 * back and head. `hound` bundles the colours and hands them to the painters of tail, trunk and
 * head, while the legs are closures that need only the fur colour. Markings are clipped to the
 * outline they lie on. `moods` passes the mood to the head, where it picks the eyes, the mouth and
 * the teeth.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { starPoints } from '#art/brush/pen';
import { oval, polygon, soft } from '#art/brush/shapes';
import { type Mood, moods, type Piece, shadow } from '../puppet';
import { eye, ink, tooth, white } from './face';

interface HoundColours {
  readonly fur: string;
  readonly belly: string;
  readonly eyes: string;
  /**
   * Without a coat the hound gets the slim tail and neither spines nor ruff.
   */
  readonly coat?: Coat;
}
/** The coat, by which kinds differ: spines along the back and a tufted tail, or a ruff and a bushy tail. */
type Coat = 'spines' | 'ruff';

/**
 * A point given twice, such as 35, -30, marks a tip of the outline; move both copies together.
 */
const tail = soft([-4, -5, 8, -14, 22, -18, 35, -30, 35, -30, 36, -12, 26, 0, 10, 6, -2, 5]);
const tuftedTail = soft([-4, -4, 10, -8, 24, -20, 22, -30, 30, -42, 30, -42, 34, -32, 44, -34, 44, -34, 38, -22, 28, -14, 14, 0, -2, 5]);
const bushyTail = soft([
  -4, -6, 6, -22, 14, -24, 18, -38, 30, -36, 46, -46, 46, -46, 46, -30, 52, -20, 40, -12, 38, 0, 24, 2, 14, 10, -2, 6,
]);
const trunk = soft([
  -30, -10, -20, -17, -2, -14, 14, -17, 27, -10, 30, 2, 20, 10, 4, 7, -8, 12, -8, 12, -12, 16, -12, 16, -17, 11, -22, 15, -22, 15, -27, 6,
]);
const head = soft([
  -3, -26, 10, -23, 20, -10, 20, -10, 16, -5, 19, 2, 19, 2, 12, 4, 10, 11, 10, 11, -2, 9, -16, 8, -28, 5, -33, -2, -28, -8, -18, -11, -13,
  -22,
]);
const foreLeg = soft([-6, -4, 6, -5, 5, 8, 3.5, 15, 4.5, 21, 4.5, 21, -8, 21, -8, 21, -7.5, 16.5, -3.5, 14, -4.5, 6]);
const hindLeg = soft([-8, -8, 5, -10, 9, 0, 5, 8, 7, 14, 5, 21, 5, 21, -7, 21, -7, 21, -6.5, 16.5, -1, 15, -2, 9, -9, 3]);

function drawTail(brush: Brush, { fur, belly, eyes, coat }: HoundColours): void {
  if (coat) {
    const shape = coat === 'ruff' ? bushyTail : tuftedTail;
    brush.fill(shape, fur, { shade: 4 });
    // Both coats share one marking at the tip of the tail: a ruff takes the belly colour for it,
    // spines take the eye colour.
    brush.inside(shape, () => brush.mark(soft([22, -20, 30, -50, 56, -50, 54, -8, 34, -10]), coat === 'ruff' ? belly : eyes));
    return;
  }
  brush.fill(tail, fur, { shade: 4 });
  brush.inside(tail, () => brush.mark(soft([26, -14, 35, -32, 40, -10, 30, -2]), belly));
  brush.line([26, -15, 29, -10, 27, -5], mix(fur, ink, 0.5), 1.1);
}

function drawTrunk(brush: Brush, { fur, belly, eyes, coat }: HoundColours): void {
  // The spines come before the trunk so that the fur covers their bases.
  if (coat === 'spines')
    for (const [x, size] of [
      [-12, 1.1],
      [-2, 1.25],
      [8, 1.1],
      [17, 0.9],
    ])
      brush.at(x, -12, 24, size, () => brush.fill(polygon([-6, 4, -1, -19, 7, 4]), mix(fur, eyes, 0.55), { shade: 2 }));
  brush.fill(trunk, fur, { shade: 5 });
  brush.inside(trunk, () => brush.mark(soft([-34, 0, -22, 2, -10, 8, 4, 5, 4, 16, -30, 20]), belly));
  brush.line([-1, -11, 4, -8, 3, -4], mix(fur, ink, 0.45), 1.2);
  brush.line([8, -12, 13, -9, 12, -5], mix(fur, ink, 0.45), 1.2);
}

function drawEye(brush: Brush, iris: string, mood: Mood): void {
  // Closed eyes are left to the shared `eye`. An open one is a slanted almond with an upright
  // pupil, which the round shared eye does not offer.
  if (mood === 'hurt' || mood === 'blink') {
    eye(brush, -9, -10, 4, iris, mood);
    return;
  }
  brush.mark(soft([-15, -12, -15, -12, -4, -14, -3, -9, -9, -6, -14, -8]), ink);
  brush.mark(oval(-9.5, -10, 2.9, 2.6), iris);
  brush.mark(oval(-9.8, -10, 1, 2.2), ink);
  brush.mark(oval(-10.8, -11.2, 0.9), '#fff');
}

/** The lower jaw, which only a snarl shows. */
function drawJaw(brush: Brush): void {
  brush.fill(soft([-25, 3, -6, 3, 4, 4, -2, 15, -15, 17, -25, 12]), '#6a1a22', { shade: 0, glint: 0 });
  brush.mark(oval(-13, 12, 7, 3), '#f0727a');
  // These teeth point up, from y 12.5 to y 6.5, unlike those of `tooth`, whose tip lies `length`
  // below the base.
  for (const x of [-21, -10]) brush.fill(polygon([x - 2.2, 12.5, x, 6.5, x + 2.2, 12.5]), white, { shade: 0, line: 0.9 });
}

function drawHead(brush: Brush, { fur, belly, eyes, coat }: HoundColours, mood: Mood): void {
  // Painted first, so that the ears and the skull lie on top of the ruff.
  if (coat === 'ruff') brush.at(9, 1, 8, [0.95, 1.15], () => brush.fill(polygon(starPoints(11, 27, 19)), belly, { shade: 4.5 }));
  for (const [x, y, turn] of [
    [10, -22, 16],
    [-5, -24, -6],
  ]) {
    brush.at(x, y, turn, 1, () => {
      brush.fill(soft([-8, 5, -8, 5, -4, -17, -4, -17, 9, 5, 9, 5]), fur, { shade: 2.5 });
      brush.mark(polygon([-3.5, 3, -3, -9, 4, 3]), '#e59a92');
    });
  }
  const snarls = mood === 'shout';
  // The jaw has to come before the head, whose muzzle then covers its upper edge at y 3.
  if (snarls) drawJaw(brush);
  brush.fill(head, fur, { shade: 4.5 });
  brush.inside(head, () => brush.mark(soft([-36, 0, -22, -1, -8, 1, 6, -3, 16, 2, 12, 14, -36, 14]), belly));
  brush.fill(soft([-34, -5, -29, -9, -25, -6, -28, -1, -33, -1]), '#3a2a2e', { shade: 1.5, line: 1 });
  if (!snarls) brush.line([-29, 3.5, -20, 5.5, -11, 2], ink, 1.5);
  // A snarl shows two upper teeth, at x -24 and -12, and a closed mouth a single one at x -21.
  // They come after the head so that they hang over the lip.
  for (const x of snarls ? [-24, -12] : [-21]) tooth(brush, x, snarls ? 5 : 4.4, 2, 5.5);
  drawEye(brush, eyes, mood);
  brush.line([-17, -14, -9, -17, -2, -16], mix(fur, ink, 0.65), 2.4);
}

/** Wolves, foxes and dogs. */
export function hound(fur: string, belly: string, eyes: string, coat?: Coat): Piece[] {
  const colours = { fur, belly, eyes, coat };
  const fore = (brush: Brush) => {
    brush.fill(foreLeg, fur, { shade: 2.6 });
    // The sole is at y 21, so this short line just above it parts the toes.
    brush.line([-5, 20.4, -5, 18], ink, 1.1);
  };
  const hind = (brush: Brush) => {
    brush.fill(hindLeg, fur, { shade: 3 });
    brush.line([-4, 20.4, -4, 18], ink, 1.1);
  };
  // The far legs stand at y -21 and their outlines end at y 21, so their soles are at y 0; the
  // near foreleg stands at y -20 and ends one unit lower, which makes it look closer. The four
  // legs hang on `root`, so the body can bob without lifting them.
  return [
    shadow(34, 0),
    { name: 'root' },
    { name: 'body', on: 'root', y: -29 },
    { name: 'tail', on: 'body', x: 26, y: -6, layer: 0, draw: brush => drawTail(brush, colours) },
    { name: 'farLeg', on: 'root', x: -19, y: -21, draw: fore },
    { name: 'farLeg2', on: 'root', x: 15, y: -21, draw: hind },
    { name: 'trunk', on: 'body', draw: brush => drawTrunk(brush, colours) },
    { name: 'nearLeg', on: 'root', x: -11, y: -20, draw: fore },
    { name: 'nearLeg2', on: 'root', x: 22, y: -21, draw: hind },
    { name: 'back', on: 'body', x: 10, y: -12, layer: 1 },
    { name: 'neck', on: 'body', x: -22, y: -10 },
    { name: 'brow', on: 'neck', x: 2, y: -20, layer: 2 },
    { name: 'head', on: 'neck', ...moods((brush, mood) => drawHead(brush, colours, mood)) },
  ];
}
