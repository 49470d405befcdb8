/** Maps elapsed time to progress along the way, both as fractions. */
export type Easing = (t: number) => number;

const power =
  (n: number): Easing =>
  t =>
    t ** n;
const out =
  (ease: Easing): Easing =>
  t =>
    1 - ease(1 - t);
const inOut =
  (ease: Easing): Easing =>
  t =>
    t < 0.5 ? ease(2 * t) / 2 : 1 - ease(2 - 2 * t) / 2;
/** Draws back by a tenth of the way before it moves forward. */
const back =
  (pull: number): Easing =>
  t =>
    t * t * ((pull + 1) * t - pull);
const sine: Easing = t => 1 - Math.cos((t * Math.PI) / 2);
const tenth = 1.70158;

export const easings = {
  linear: (t: number) => t,
  sineIn: sine,
  sineOut: (t: number) => Math.sin((t * Math.PI) / 2),
  sineInOut: (t: number) => (1 - Math.cos(t * Math.PI)) / 2,
  quadIn: power(2),
  quadOut: out(power(2)),
  quadInOut: inOut(power(2)),
  cubicIn: power(3),
  cubicOut: out(power(3)),
  cubicInOut: inOut(power(3)),
  quartIn: power(4),
  quartOut: out(power(4)),
  backOut: out(back(tenth)),
  // Each half covers half the way, so the pull is stronger to reach as far.
  backInOut: inOut(back(tenth * 1.525)),
} as const satisfies Record<string, Easing>;
export type EasingName = keyof typeof easings;
