export type Rule<T> = (thing: T) => boolean | number;

/** Creates a comparator from several rules, the most important first. True and higher values come first. */
export const rankedBy =
  <T>(...rules: Rule<T>[]) =>
  (a: T, b: T): number => {
    for (const rule of rules) {
      const difference = Number(rule(b)) - Number(rule(a));
      if (difference) return difference;
    }
    return 0;
  };
