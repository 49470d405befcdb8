/*
 * Paints the parts of a backdrop, such as sky, clouds, mountains, ground, trees and lights,
 * straight onto a canvas. No depth is kept, so a scene has to call these from the farthest to the
 * nearest, and later paint covers earlier paint. Shapes that repeat get their places from along,
 * which works outwards from the middle, or from scatter, which fills a band of heights. Both hand
 * on a luck number, from which size, height or colour is varied. Several helpers append two alpha
 * digits to a colour, so they need it as six-digit hex.
 */
import type { Ctx } from '#engine/picture';
import { chance } from '../brush/chance';
import { mix } from '../brush/colours';
import { circle, down, ellipse, type Fill, polygon, radial, roundBox, starPoints, stroke } from '../brush/pen';

/** The canvas for a scenery. x counts from the middle and y from the horizon, so that every shape of picture shows the same place. */
export interface Stage {
  readonly c: Ctx;
  readonly half: number;
  /**
   * Negative, since y grows downwards from the horizon; sky uses -top as a height.
   */
  readonly top: number;
  readonly bottom: number;
  /** A colour of the scenery, turned towards the theme's by a share. */
  tint(colour: string, share?: number): string;
}

/** Calls `place` at uneven steps from the middle outwards, each time with a random number from 0 to 1. */
export function along({ half }: Stage, seed: number, step: number, place: (x: number, luck: number) => void, from = 0): void {
  const random = chance(seed);
  // Each step is 0.7 to 1.3 times the given one, and both sides draw their own shift and luck, so
  // the halves don't mirror each other. With a step of 100 the first pair stands 30 to 60 from the
  // middle. The loop runs 1.5 steps past the edge, so that wide shapes centred outside still reach
  // in. The step must be above 0, or the loop never ends.
  for (let x = from + step * 0.3; x < half + step * 1.5; x += step * (0.7 + random() * 0.6))
    for (const side of [-1, 1]) place(side * (x + random() * step * 0.3), random());
}

/** Calls `place` at random spots between two heights, `density` times for each square of 100. */
export function scatter(stage: Stage, seed: number, [from, to]: readonly [number, number], density: number, place: Place): void {
  const random = chance(seed);
  // With a half of 200, heights 0 to 100 and a density of 2 this makes 8 spots. A fraction rounds
  // up to one more, and a band whose end lies above its start gives a negative count and draws
  // nothing.
  const count = (density * 2 * stage.half * (to - from)) / 10_000;
  for (let i = 0; i < count; i++) place((random() * 2 - 1) * stage.half, from + random() * (to - from), random());
}
type Place = (x: number, y: number, luck: number) => void;

/** Height by which a plain colour overlaps the gradient that it continues, so that no gap shows. */
const seam = 4;

export function sky({ c, half, top, bottom, tint }: Stage, stops: readonly string[], share = 0.3): void {
  // The theme's share shrinks down the sky: four stops at 0.3 get 0.3, 0.255, 0.21 and 0.165, so
  // the horizon keeps more of its own colour.
  const tinted = stops.map((stop, i) => tint(stop, share * (1 - (0.6 * i) / stops.length)));
  // The plain colour continues the gradient below the horizon, since a gradient takes many times longer to paint.
  c.fillStyle = tinted[tinted.length - 1];
  c.fillRect(-half, -seam, 2 * half, bottom + seam);
  c.fillStyle = down(c, tinted, top, 0);
  // Comes after the plain colour, so that it covers the strip of overlap above the horizon.
  c.fillRect(-half, top, 2 * half, -top);
}

/**
 * A glow that fades out in four steps of alpha. The colour must be six-digit hex, since the alpha
 * digits are appended to it.
 */
export function light({ c }: Stage, x: number, y: number, radius: number, colour: string): void {
  circle(c, x, y, radius, { fill: radial(c, x, y, radius, [`${colour}e0`, `${colour}70`, `${colour}24`, `${colour}00`]) });
}

export function beams({ c }: Stage, x: number, y: number, reach: number, colour: string): void {
  c.save();
  c.translate(x, y);
  // One gradient serves all 16 wedges, because it is centred on the point they turn about and so
  // looks the same after each turn.
  const fill = radial(c, 0, 0, reach, [`${colour}78`, `${colour}28`, `${colour}00`]);
  for (let i = 0; i < 16; i++) {
    c.rotate(Math.PI / 8);
    polygon(c, [0, 0, -reach * (i % 2 ? 0.05 : 0.1), -reach, reach * (i % 2 ? 0.05 : 0.1), -reach], { fill });
  }
  c.restore();
}

export function clouds(stage: Stage, lit: string, shaded: string): void {
  const { c, top } = stage;
  along(stage, 4, 190, (x, luck) => {
    const y = -95 + (top + 120) * luck;
    const size = 0.55 + luck * 0.5;
    // The shaded copy lies 4 lower and is painted first, so that only its lower rim shows under
    // the lit one.
    for (const [fill, drop] of [
      [shaded, 4],
      [lit, 0],
    ] as const) {
      c.beginPath();
      for (const [dx, dy, radius] of [
        [-48, 6, 22],
        [-18, -6, 28],
        [18, -10, 30],
        [50, 4, 22],
        [0, 8, 32],
      ]) {
        // Moves to the ellipse's starting point at its right end. Without this the path would draw
        // a line across from the previous puff.
        c.moveTo(x + (dx + radius) * size, y + dy * size + drop);
        c.ellipse(x + dx * size, y + dy * size + drop, radius * size, radius * size * 0.55, 0, 0, Math.PI * 2);
      }
      c.fillStyle = fill;
      c.fill();
    }
  });
}

export function stars(stage: Stage): void {
  const { c } = stage;
  scatter(stage, 9, [stage.top, -30], 7, (x, y, luck) => {
    if (luck < 0.88) circle(c, x, y, 0.5 + luck, { fill: '#fff8e0c0' });
    else sparkle(c, x, y, 6, '#fff8e0');
  });
}

export function sparkle(c: Ctx, x: number, y: number, size: number, fill: string): void {
  // The points come as a flat list of x, y, x, y, so even places are moved by x and odd ones by y.
  const points = starPoints(4, size, size * 0.22).map((value, i) => value + (i % 2 ? y : x));
  polygon(c, points, { fill });
}

/** Snow, embers, fireflies, dust in the light. */
export function motes(stage: Stage, colour: string, density = 2): void {
  scatter(stage, 13, [stage.top, stage.bottom], density, (x, y, luck) => {
    circle(stage.c, x, y, 3 + luck * 4, { fill: `${colour}28` });
    circle(stage.c, x, y, 0.9 + luck * 1.5, { fill: `${colour}e0` });
  });
}

/** Mountains that are lit from the left and fade into haze at their foot. */
export function peaks(stage: Stage, seed: number, rise: number, [lit, shaded, haze]: readonly string[], cap?: string): void {
  const { c } = stage;
  along(stage, seed, rise * 1.05, (x, luck) => {
    // One luck sets both height and width: a rise of 120 gives summits 66 to 120 high and feet 96
    // to 132 to either side.
    const top = -rise * (0.55 + luck * 0.45);
    const width = rise * (0.8 + luck * 0.3);
    polygon(c, [x - width, 6, x - width * 0.4, top * 0.5, x, top, x + width * 0.5, top * 0.55, x + width, 6], {
      fill: down(c, [lit, haze], top, 6),
    });
    polygon(c, [x, top, x + width * 0.5, top * 0.55, x + width, 6, x + width * 0.2, 6, x - 8, top * 0.55], {
      fill: down(c, [shaded, haze], top, 6),
    });
    // The cap is drawn for a rise of 150 and scaled from there. It follows the rise, not the
    // single mountain's height, so low summits carry as much snow as high ones.
    const k = rise / 150;
    if (cap)
      polygon(c, [x, top, x + 28 * k, top + 25 * k, x + 9 * k, top + 21 * k, x - 3 * k, top + 34 * k, x - 19 * k, top + 26 * k], {
        fill: cap,
      });
  });
}

/** The y below which the nearest land hides all that lies farther. */
export const covered = 40;

/** Land from a wavy line down to the picture's end, or to where nearer land will cover it. */
export function land({ c, half, bottom }: Stage, y: number, wave: number, stops: readonly string[], until = bottom): void {
  // The gradient spans at most 220, and plain colour fills the rest. Land at 12 in a picture that
  // ends at 600 fades until 232 and is plain from 228 on. When `until` is smaller, the shape is
  // cut there but the gradient keeps its full span.
  const faded = Math.min(bottom, y + 220);
  if (until > faded) {
    c.fillStyle = stops[stops.length - 1];
    c.fillRect(-half, faded - seam, 2 * half, until - faded + seam);
  }
  c.beginPath();
  // The height also shifts the phase of both sines, so that lands at different heights don't run
  // parallel. The line strays up to 1.35 times the wave, so land at 22 with a wave of 8 stays
  // between 11.2 and 32.8. Land in front of a piece cut at `covered` must stay above that height
  // everywhere.
  for (let x = -half; x <= half + 10; x += 10) c.lineTo(x, y + Math.sin(x / 83 + y) * wave + Math.sin(x / 37 + y * 2) * wave * 0.35);
  c.lineTo(half + 10, Math.min(faded, until));
  c.lineTo(-half, Math.min(faded, until));
  c.fillStyle = down(c, stops, y, faded);
  c.fill();
}

export function water({ c, half, bottom }: Stage, stops: readonly string[]): void {
  c.fillStyle = down(c, stops, 0, Math.min(bottom, 200));
  c.fillRect(-half, 0, 2 * half, bottom);
}
export function ripples(stage: Stage, fill: string, range: readonly [number, number] = [6, Math.min(stage.bottom, 160)]): void {
  // Ripples grow towards the viewer: the width factor is 0.6 at the horizon and 1.6 at a y of 120.
  scatter(stage, 3, range, 5, (x, y, luck) => ellipse(stage.c, x, y, (6 + luck * 12) * (0.6 + y / 120), 0.7 + y / 130, { fill }));
}

export function fir(c: Ctx, x: number, foot: number, size: number, colour: string, snow?: string): void {
  c.fillStyle = mix(colour, '#2a1a12', 0.6);
  c.fillRect(x - 3 * size, foot - 12 * size, 6 * size, 12 * size);
  // Tiers go from the lowest up, each 22 higher and narrower, so each covers the tip of the one
  // below. The whole tree is 94 high at size 1.
  for (let tier = 0; tier < 3; tier++) {
    const low = foot - (10 + 22 * tier) * size;
    const high = foot - (50 + 22 * tier) * size;
    const width = (27 - 5.5 * tier) * size;
    polygon(c, [x - width, low, x, low + 5 * size, x + width, low, x, high], { fill: colour });
    polygon(c, [x, low + 5 * size, x + width, low, x, high], { fill: mix(colour, '#10203a', 0.3) });
    if (snow)
      polygon(c, [x - width * 0.62, low - 15 * size, x - 2 * size, low - 19 * size, x + width * 0.5, low - 20 * size, x, high], {
        fill: snow,
      });
  }
}

export function leafTree(c: Ctx, x: number, foot: number, size: number, colour: string): void {
  c.fillStyle = mix(colour, '#4a2c18', 0.75);
  c.fillRect(x - 4 * size, foot - 34 * size, 8 * size, 34 * size);
  // Crowns go from dark to light. A negative share mixes towards dark blue and a positive one
  // towards pale yellow, and the small bright one comes last as the highlight.
  for (const [dx, dy, radius, share] of [
    [16, -42, 21, -0.28],
    [-17, -42, 20, -0.14],
    [0, -58, 25, 0],
    [-8, -66, 13, 0.22],
  ])
    circle(c, x + dx * size, foot + dy * size, radius * size, { fill: mix(colour, share < 0 ? '#10203a' : '#fff6b0', Math.abs(share)) });
}

/** A castle far away: towers with pointed roofs and lit windows. */
export function skyline(c: Ctx, x: number, foot: number, size: number, wall: string, roof: string): void {
  c.save();
  c.translate(x, foot);
  c.scale(size, size);
  roundBox(c, -52, -34, 104, 36, 0, { fill: mix(wall, '#1c1040', 0.15) });
  for (const [at, width, height] of [
    [-22, 16, 66],
    [24, 16, 74],
    [0, 24, 92],
    [-52, 18, 48],
    [52, 18, 48],
  ]) {
    roundBox(c, at - width / 2, -height, width, height + 2, 0, { fill: wall });
    roundBox(c, at + width * 0.15, -height, width * 0.35, height + 2, 0, { fill: mix(wall, '#1c1040', 0.25) });
    polygon(c, [at - width * 0.72, -height, at, -height - width * 1.5, at + width * 0.72, -height], { fill: roof });
    roundBox(c, at - 2.5, 9 - height, 5, 9, [2.5, 2.5, 0, 0], { fill: '#ffe9a0' });
  }
  c.restore();
}

/** Flagstones that run towards the horizon. */
export function floor({ c, half, bottom }: Stage, stops: readonly string[], joint: string): void {
  c.fillStyle = down(c, stops, 0, Math.min(bottom, 260));
  c.fillRect(-half, 0, 2 * half, bottom);
  // Rows lie at about 7, 17, 31 and 51, each gap wider than the last, which gives the depth.
  for (let y = 7; y < bottom; y = y * 1.42 + 7) stroke(c, [-half, y, half, y], joint, 1.2);
  // Joints are 44 apart at the horizon and fan out below: with a bottom of 140 they end three
  // times as far from the middle. Starting at a multiple of 44 keeps one joint at 0.
  for (let x = -Math.ceil(half / 44) * 44; x <= half; x += 44) stroke(c, [x, 0, x * (1 + bottom / 70), bottom], joint, 1.2);
}

export function arch(c: Ctx, x: number, foot: number, width: number, height: number, fill: Fill, line?: string): void {
  roundBox(c, x - width / 2, foot - height, width, height, [width / 2, width / 2, 0, 0], { fill, line, width: 3 });
}

/** Cords across the picture, with something hanging at even steps. */
export function garland({ c, half }: Stage, y: number, span: number, hang: (x: number, y: number, index: number) => void): void {
  // The cord is fixed at half a span on either side of the middle, where the cosine is 0, and
  // hangs lowest at 0 and at whole spans, by 0.16 of the span.
  const heightAt = (x: number): number => y + Math.abs(Math.cos((x / span) * Math.PI)) * span * 0.16;
  const points: number[] = [];
  for (let x = -half; x <= half + 8; x += 8) points.push(x, heightAt(x));
  stroke(c, points, '#2a1a12a0', 1.4);
  const step = span / 5;
  // The index counts outwards from the middle, so a caller that alternates by it gets a
  // symmetrical row.
  for (let i = -Math.ceil(half / step); i * step <= half; i++) hang(i * step, heightAt(i * step), Math.abs(i));
}

export function firework(c: Ctx, x: number, y: number, radius: number, colour: string): void {
  for (let i = 0; i < 18; i++) {
    const [dx, dy] = [Math.cos((i * Math.PI) / 9) * radius, Math.sin((i * Math.PI) / 9) * radius];
    // Every other ray is shorter. With a radius of 30 the sparks end at 30 and 21, and each line
    // stops at 85 percent of that, just short of its spark.
    const reach = i % 2 ? 0.7 : 1;
    stroke(c, [x + dx * 0.35, y + dy * 0.35, x + dx * reach * 0.85, y + dy * reach * 0.85], `${colour}b0`, 1.6);
    circle(c, x + dx * reach, y + dy * reach, 1.8, { fill: colour });
  }
}

/** The y at which grass ends. In the foreground, under texts and buttons, it would look like scratches. */
const maxGrassY = 120;

export function grass(stage: Stage, blade: string, blossoms: readonly string[]): void {
  const { c } = stage;
  const until = Math.min(stage.bottom, maxGrassY);
  c.save();
  scatter(stage, 11, [26, until], 4, (x, y, luck) => {
    const size = 0.7 + Math.min(y, 60) / 170;
    // Fades from the horizon on: half strength at 60 and nothing at 120. The cap on `until` keeps
    // this from going below 0.
    c.globalAlpha = 1 - y / maxGrassY;
    // The same luck picks the blossom, so the list must not be empty. With three colours, 0.75
    // gives 75 and the first, 0.8 gives 80 and the third.
    if (luck < 0.65) stroke(c, [x - 3 * size, y - 5 * size, x, y, x + 3 * size, y - 6 * size], blade, 1.3 * size);
    else ellipse(c, x, y, 2.2 * size, 1.7 * size, { fill: blossoms[Math.floor(luck * 100) % blossoms.length] });
  });
  c.restore();
}
