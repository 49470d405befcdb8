import { TenThousand } from '#battle/units/attributes/AttributeData';

/** A chance on 10000. What is certain or impossible draws no number. */
export const getRandomResult = (rate: number): boolean => rate >= TenThousand || (rate > 0 && rate > Math.random() * TenThousand);

/** The factor of a rate that raises or lowers: 2500 gives 1.25. */
export const plus = (rate: number): number => 1 + rate / TenThousand;

/** Points of damage or healing. */
export const whole = (points: number): number => Math.floor(Math.max(points, 0));
