/*
 * Builds a golem of stone, ice or lava as a list of pieces that hang on each other by name.
 * `golem` gathers the colours and the kind into one object, which its callbacks pass on to the
 * painters; near and far limbs share a callback and differ in where their pieces stand. Within a
 * painter the order of calls matters, since later paint covers earlier paint. The kind adds or
 * swaps details on arms, shoulder and head, and only the head depends on the mood.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { box, oval, type Points, polygon, soft } from '#art/brush/shapes';
import { type Mood, moods, type Piece, shadow } from '../puppet';
import { ink } from './face';

interface GolemColours {
  readonly rock: string;
  readonly moss: string;
  /** The colour of eyes, heart and crystals. */
  readonly magic: string;
  /**
   * Left out for plain stone, which then gets crystals on the shoulder but no horns, icicles or
   * glowing seam.
   */
  readonly kind?: Kind;
}
/** Materials of golems besides stone. */
type Kind = 'ice' | 'lava';

const crack = (brush: Brush, rock: string, points: Points) => brush.line(points, mix(rock, ink, 0.6), 1.6, true);
/** A face of the stone that catches the light. */
const facet = (brush: Brush, points: Points) => brush.mark(polygon(points), '#fff', 0.22);

function drawArm(brush: Brush, { rock, magic, kind }: GolemColours): void {
  // The icicles come first so that the fist, which reaches down to about y 43, hides their flat
  // tops at y 38. A length of 22 puts the tip at y 64.
  if (kind === 'ice')
    for (const [x, length] of [
      [-11, 15],
      [-2, 22],
      [8, 16],
    ])
      brush.fill(polygon([x - 5, 38, x + 5, 38, x, 42 + length]), mix(rock, '#ffffff', 0.6), { shade: 1.5 });
  brush.fill(polygon([-10, -9, 3, -12, 12, -3, 9, 12, -7, 13, -13, 3]), rock, { shade: 4 });
  facet(brush, [-9, -8, 3, -11, 1, -3, -10, 1]);
  brush.fill(polygon([-13, 17, -2, 12, 13, 15, 18, 29, 12, 42, -9, 43, -18, 31]), rock, { shade: 6 });
  facet(brush, [-12, 18, -2, 13, 3, 21, -13, 27]);
  crack(brush, rock, [5, 20, 9, 28, 4, 33]);
  // Three short cuts at the lower edge part the fist into four fingers.
  for (const x of [-8, 0, 8]) crack(brush, rock, [x, 37, x, 42]);
  if (kind === 'lava') brush.line([-12, 30, -3, 26, 2, 32, 13, 27], magic, 2.6, true);
}

function drawLeg(brush: Brush, { rock }: GolemColours): void {
  brush.fill(polygon([-10, -5, 9, -6, 12, 8, 13, 19, -13, 19, -12, 8]), rock, { shade: 4 });
  crack(brush, rock, [-5, 3, -1, 8]);
}

/** Draws the crystals on the shoulder, or chimneys if the golem is made of lava. */
function drawCrystals(brush: Brush, { rock, magic, kind }: GolemColours): void {
  // The lava and ice branches return early, so a golem gets exactly one set of growths.
  if (kind === 'lava') {
    for (const [x, turn, size] of [
      [-8, -10, 0.95],
      [12, 24, 0.75],
    ])
      brush.at(x, 2, turn, size, () => {
        brush.fill(polygon([-13, 8, -8, -24, 8, -26, 14, 8]), rock, { shade: 4 });
        brush.fill(oval(0, -25, 8.5, 3.6), magic, { shade: 0, line: 1.2 });
      });
    return;
  }
  if (kind === 'ice') {
    for (const [x, turn, size] of [
      [-20, -34, 0.9],
      [16, 52, 1],
      [-9, -12, 1.25],
      [8, 26, 1.4],
    ])
      brush.at(x, 4, turn, size, () => {
        brush.fill(polygon([-6, 6, -5, -14, 0, -38, 5, -14, 6, 6]), mix(magic, '#ffffff', 0.35), { shade: 0 });
        // Darkens just the half right of the middle line, so the flat shape seems to have an edge
        // facing the viewer.
        brush.mark(polygon([0, 6, 0, -38, 5, -14, 6, 6]), mix(magic, '#1c50a0', 0.4));
      });
    return;
  }
  // The largest crystal, at size 1.15, is listed last and so overlaps the two smaller ones.
  for (const [x, y, turn, size] of [
    [14, 4, 42, 0.85],
    [-6, -2, -8, 0.8],
    [3, 0, 18, 1.15],
  ]) {
    brush.at(x, y, turn, size, () => {
      brush.fill(polygon([-7, 6, -8, -16, 0, -28, 8, -16, 7, 6]), magic, { shade: 0 });
      brush.mark(polygon([0, 6, 0, -28, 8, -16, 7, 6]), mix(magic, '#1c1040', 0.35));
      brush.mark(polygon([-5, 0, -5.5, -15, -2, -20, -2, 0]), '#fff', 0.65);
    });
  }
}

function drawTrunk(brush: Brush, { rock, moss, magic }: GolemColours): void {
  const trunk = polygon([-30, -44, -14, -56, 12, -58, 33, -44, 36, -20, 24, 2, -4, 8, -26, 0, -36, -20]);
  brush.fill(trunk, rock, { shade: 8 });
  facet(brush, [-29, -43, -13, -55, -6, -36, -28, -24]);
  crack(brush, rock, [8, -14, 14, -6, 10, 2]);
  crack(brush, rock, [22, -30, 15, -27, 17, -20]);
  // The moss outline runs out to y -62 and x 40, past the rock's -58 and 36, so the clip gives it
  // the rock's own edge.
  brush.inside(trunk, () => {
    brush.mark(soft([-2, -62, 16, -62, 40, -46, 40, -30, 30, -34, 26, -42, 17, -40, 12, -49, 4, -46]), moss);
    brush.mark(soft([4, -59, 16, -59, 26, -50, 16, -50]), mix(moss, '#fff7b0', 0.4));
  });
  // Three ovals from large to small make the heart: a dark hollow, the glow in it and a glint.
  // Another order would bury the smaller ones.
  brush.mark(oval(-11, -18, 8.5, 9.5), mix(rock, ink, 0.7));
  brush.mark(oval(-11, -18, 6, 7), magic);
  brush.mark(oval(-12.5, -20.5, 2.4, 3), '#fff', 0.9);
}

function drawHead(brush: Brush, { rock, magic, kind }: GolemColours, mood: Mood): void {
  // The horns are painted before the skull, which hides their roots. The shift by -1 puts the pair
  // at x -15 and 13, even around the middle of the skull.
  if (kind === 'lava')
    for (const side of [-1, 1])
      brush.at(side * 14 - 1, -15, 0, [side, 1], () =>
        brush.fill(soft([-4, 6, -4, 6, 4, -2, 9, -9, 8, -22, 8, -22, 19, -10, 14, 2, 3, 9]), '#e8d8b8', { shade: 2.5 }),
      );
  brush.fill(polygon([-20, -7, -17, -21, 0, -26, 16, -19, 18, -4, 9, 6, -13, 6]), rock, { shade: 4.5 });
  facet(brush, [-16, -20, 0, -25, 3, -17, -14, -12]);
  brush.fill(polygon([-21, -13, -2, -16, 16, -13, 16, -9, -2, -10.5, -21, -8]), mix(rock, ink, 0.22), { shade: 0, line: 1.1 });
  for (const x of [-12, 3]) {
    if (mood === 'hurt' || mood === 'blink') {
      brush.line([x - 3.5, -6, x + 3.5, -6], magic, 2);
      continue;
    }
    brush.mark(oval(x, -5.6, 4.2, 3.4), ink);
    brush.mark(oval(x, -5.6, 2.8, 2.3), magic);
    brush.mark(oval(x - 0.7, -6.3, 1), '#fff');
  }
  // The mouth opens only for a shout; the other moods keep the closed line.
  if (mood === 'shout') brush.mark(box(-11, 0, 14, 4.5, 1), ink);
  else brush.line([-11, 2, 4, 2], mix(rock, ink, 0.7), 1.8);
}

export function golem(rock: string, moss: string, magic: string, kind?: Kind): Piece[] {
  const colours = { rock, moss, magic, kind };
  const arm = (brush: Brush) => drawArm(brush, colours);
  const leg = (brush: Brush) => drawLeg(brush, colours);
  // The legs stand at y -19 and their outlines end at y 19, so the soles meet the ground at y 0.
  // They hang on `root`, so moving `body` leaves them in place. `back` hangs on the near arm and
  // goes along with it.
  return [
    shadow(42),
    { name: 'root' },
    { name: 'body', on: 'root', y: -24 },
    { name: 'neck', on: 'body', x: -12, y: -50 },
    { name: 'crystal', on: 'body', x: 18, y: -54, layer: 0, draw: brush => drawCrystals(brush, colours) },
    { name: 'farArm', on: 'body', x: -30, y: -38, turn: 10, draw: arm },
    { name: 'farLeg', on: 'root', x: -13, y: -19, draw: leg },
    { name: 'nearLeg', on: 'root', x: 15, y: -19, draw: leg },
    { name: 'trunk', on: 'body', draw: brush => drawTrunk(brush, colours) },
    { name: 'brow', on: 'neck', x: -1, y: -18, layer: 1 },
    { name: 'head', on: 'neck', ...moods((brush, mood) => drawHead(brush, colours, mood)) },
    { name: 'nearArm', on: 'body', x: 34, y: -38, turn: -10, layer: 2, draw: arm },
    { name: 'back', on: 'nearArm', x: 1, y: -6, turn: 24, layer: 3 },
  ];
}
