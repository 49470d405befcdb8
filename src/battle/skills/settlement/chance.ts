import { TenThousand } from '#battle/units/attributes/AttributeData';

/** Draws a chance, in ten thousandths. One that is certain or impossible draws no random number. */
export const getRandomResult = (rate: number): boolean => rate >= TenThousand || (rate > 0 && rate > Math.random() * TenThousand);

/** The factor of a rate that raises or lowers: 2500 gives 1.25. */
export const plus = (rate: number): number => 1 + rate / TenThousand;

/** Rounds points of damage or healing down, and to 0 at least. */
export const whole = (points: number): number => Math.floor(Math.max(points, 0));
