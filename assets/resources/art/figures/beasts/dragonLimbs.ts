/*
 * Draws the large parts of a dragon: two kinds of wing, the legs, the skull and the jaw. Each
 * exported function paints one part around a joint at 0, 0, and the order of its fills decides
 * what covers what. Placing, turning and stretching are left to `dragon`, whose numbers fit the
 * outlines here. The skull alone depends on the mood.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { limb, oval, polygon, soft } from '#art/brush/shapes';
import type { Mood } from '../puppet';
import { type DragonColours, scales, seam } from './dragonSpine';
import { ink, white } from './face';

/** Tips of the wing's fingers, each with the point its bone bends towards. */
const fingers = [
  [174, -140, 112, -146],
  [163, -64, 116, -104],
  [116, -9, 92, -74],
  [51, 22, 58, -50],
] as const;

export function drawWing(brush: Brush, { hide, web, horn }: DragonColours): void {
  // The outer corners, given twice, match `fingers`: 176, -142 lies just beyond the tip 174, -140.
  // If one is moved, the other must follow, or the bone no longer ends at the edge of the skin.
  const skin = soft([
    -4, 8, -4, 8, 6, -50, 48, -122, 48, -122, 110, -150, 176, -142, 176, -142, 158, -104, 166, -62, 166, -62, 132, -62, 118, -38, 118, -6,
    118, -6, 88, -16, 62, 0, 52, 26, 52, 26, 30, 16, 8, 24, 8, 24,
  ]);
  brush.fill(skin, web, { shade: 12, glint: 2 });
  const fold = mix(web, ink, 0.5);
  brush.line([50, -112, 100, -78, 116, -10], fold, 3);
  brush.line([56, -104, 60, -50, 52, 20], fold, 3);
  for (const [x, y, bendX, bendY] of fingers) {
    // Ink 12 wide under 8 of hide leaves a dark edge of 2 on each side. The thin light line is
    // shifted up and left to look like a lit edge.
    brush.line([48, -120, bendX, bendY, x, y], ink, 12);
    brush.line([48, -120, bendX, bendY, x, y], mix(hide, '#3a0a10', 0.15), 8);
    brush.line([47, -122, bendX - 1, bendY - 2, x - 2, y - 2], mix(hide, '#ffd9a0', 0.35), 2);
  }
  // The arm comes after the fingers because its end at 48, -120 hides where they start.
  brush.fill(limb(0, 4, 48, -120, 13, 9), hide, { shade: 5 });
  brush.fill(soft([38, -122, 38, -122, 38, -148, 38, -148, 56, -128, 56, -128]), horn, { shade: 3 });
}

/** A wing of long blades, each before the next. */
export function drawBlades(brush: Brush, { hide, web }: DragonColours): void {
  for (const [turn, length] of [
    [112, 96],
    [88, 138],
    [64, 172],
    [40, 194],
    [16, 176],
    [-6, 130],
  ])
    brush.at(0, -6, turn, 1, () => {
      // The widest points follow the length while the base stays 22 wide: a blade of 172 has them
      // at about -103 on the left and -95 on the right.
      brush.fill(polygon([-11, 0, -17, -length * 0.6, 0, -length, 17, -length * 0.55, 11, 0]), web, { shade: 0 });
      brush.mark(polygon([0, 0, 0, -length + 4, 15, -length * 0.55, 9, 0]), mix(web, hide, 0.7), 0.75);
      brush.mark(polygon([-8, -8, -13, -length * 0.58, -3, -length * 0.86, -4, -8]), white, 0.6);
    });
  // Covers the blunt ends of the blades, which meet around 0, -6.
  brush.fill(oval(0, 0, 24, 28), hide, { shade: 6 });
}

function claws(brush: Brush, horn: string, y: number, places: readonly number[]): void {
  // The point given twice is the sharp tip, 7 left of `x` and 4 below `y`: -28 and 101 put it at
  // -35, 105.
  for (const x of places) brush.fill(soft([x - 5, y - 9, x + 5, y - 9, x + 2, y, x - 7, y + 4, x - 7, y + 4]), horn, { shade: 2 });
}

export function drawForeLeg(brush: Brush, { hide, horn }: DragonColours): void {
  const leg = soft([-20, -22, 18, -24, 24, 6, 16, 44, 15, 78, 20, 100, 20, 100, -28, 101, -34, 92, -16, 82, -14, 44, -24, 8]);
  brush.fill(leg, hide, { shade: 8 });
  scales(brush, hide, [
    [2, 0, 7],
    [6, 20, 6],
    [0, 38, 6],
  ]);
  claws(brush, horn, 101, [-28, -14, 0]);
}

/**
 * `dragon` stretches this leg by 1.34 in height, so the sole at 55 comes to about 73.7 and meets
 * the root's level from a joint at -73. Changing the height of the foot means changing those
 * numbers too.
 */
export function drawHindLeg(brush: Brush, { hide, horn }: DragonColours): void {
  brush.fill(soft([-44, 6, -30, -34, 10, -44, 42, -20, 44, 20, 28, 40, 30, 54, 30, 54, -46, 55, -52, 45, -30, 34]), hide, { shade: 10 });
  brush.line([-30, 30, -6, 22, 2, -2], seam(hide), 2.4);
  scales(brush, hide, [
    [14, -18, 8],
    [26, 0, 8],
    [8, 6, 7],
  ]);
  claws(brush, horn, 55, [-46, -32, -18]);
}

const skull = soft([-8, -34, 14, -38, 38, -24, 40, 0, 26, 16, -4, 14, -40, 12, -70, 10, -84, -2, -80, -16, -62, -20, -36, -18, -22, -30]);

function eye(brush: Brush, iris: string, mood: Mood): void {
  // Both moods close the eye to one bent line, and nothing of the open eye may be painted after
  // it.
  if (mood === 'hurt' || mood === 'blink') {
    brush.line([-20, -11, -8, -5, 4, -12], ink, 4);
    return;
  }
  brush.mark(soft([-24, -13, -24, -13, -4, -22, 8, -14, -2, -4, -16, -5]), ink);
  brush.mark(oval(-8, -12, 7.5, 6.5), iris);
  brush.mark(oval(-8.5, -12, 2, 6), ink);
  brush.mark(oval(-11, -15, 1.8), '#fff');
}

export function drawSkull(brush: Brush, { hide, web, horn, eyes }: DragonColours, mood: Mood): void {
  // Horns and frill are painted before the skull so that it covers their roots.
  for (const [x, y, turn, size] of [
    [22, -24, 58, 1],
    [2, -32, 34, 0.8],
  ]) {
    brush.at(x, y, turn, size, () =>
      brush.fill(soft([-11, 6, -11, 6, -10, -26, 2, -52, 20, -66, 20, -66, 14, -36, 12, 4, 12, 4]), horn, { shade: 5 }),
    );
  }
  brush.fill(polygon([32, -10, 58, -18, 44, 0, 60, 8, 40, 14, 46, 28, 22, 18]), web, { shade: 4 });
  brush.fill(skull, hide, { shade: 8, glint: 2 });
  // This shading runs past the outline, to -90 and 30, and relies on `inside` to keep it on the
  // skull.
  brush.inside(skull, () => brush.mark(soft([-90, 4, -60, 0, -20, 6, 10, 4, 24, 20, -90, 30]), mix(hide, ink, 0.22), 0.7));
  brush.fill(soft([-34, -18, -24, -33, 2, -38, 14, -30, 0, -22, -18, -18]), mix(hide, '#ffb070', 0.18), { shade: 4 });
  eye(brush, eyes, mood);
  brush.mark(oval(-73, -9, 4.6, 3.2, -0.5), ink);
  brush.line([-60, -16, -50, -12, -40, -14], seam(hide), 2);
  scales(brush, hide, [
    [22, -14, 6],
    [26, 2, 6],
    [12, 2, 5],
  ]);
  // `dragon` sets the jaw at 6, 10 on the skull, so its teeth at -64, -50 and -36 line up with the
  // upper ones at -58, -44 and -30.
  for (const x of [-72, -58, -44, -30]) brush.fill(polygon([x - 4.6, 9, x, 22, x + 4.6, 9]), white, { shade: 0, line: 1.4 });
}

/**
 * The hinge is at 0, 0 near the right end and the tip is at -76, so a small turn moves the front a
 * long way.
 */
export function drawJaw(brush: Brush, { hide }: DragonColours): void {
  brush.fill(soft([8, -6, 8, -6, -30, 0, -66, -2, -76, 2, -70, 12, -40, 18, -4, 16, 12, 6]), mix(hide, '#2a0a1c', 0.1), { shade: 5 });
  brush.mark(soft([2, -4, -30, 1, -66, 0, -60, 6, -30, 7, 0, 4]), '#8a1f2c');
  for (const x of [-64, -50, -36]) brush.fill(polygon([x - 4, 2, x, -9, x + 4, 2]), white, { shade: 0, line: 1.4 });
}
