export type Rule<T> = (thing: T) => boolean | number;

/** Makes a sort by several rules. The first one that tells two things apart decides; true and high values come first. */
export const rankedBy =
  <T>(...rules: Rule<T>[]) =>
  (a: T, b: T): number => {
    for (const rule of rules) {
      const difference = Number(rule(b)) - Number(rule(a));
      if (difference) return difference;
    }
    return 0;
  };
