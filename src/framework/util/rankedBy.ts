export type Rule<T> = (thing: T) => boolean | number;

/** For a sort in which the first rule that tells two things apart decides: true and high come first. */
export const rankedBy =
  <T>(...rules: Rule<T>[]) =>
  (a: T, b: T): number => {
    for (const rule of rules) {
      const difference = Number(rule(b)) - Number(rule(a));
      if (difference) return difference;
    }
    return 0;
  };
