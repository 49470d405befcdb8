import { TenThousand } from '#battle/units/attributes/AttributeData';

/** Returns true with a probability of `rate` / 10000. Certain and impossible outcomes use no random number. */
export const getRandomResult = (rate: number): boolean => rate >= TenThousand || (rate > 0 && rate > Math.random() * TenThousand);

/** Converts a change in ten thousandths to a factor: 2500 returns 1.25. */
export const plus = (rate: number): number => 1 + rate / TenThousand;

/** Rounds points of damage or healing down, to at least 0. */
export const whole = (points: number): number => Math.floor(Math.max(points, 0));
