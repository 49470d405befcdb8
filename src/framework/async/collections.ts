/** Whether the list contains `value`. Always false for null and undefined. */
export function contains<T>(list: readonly T[], value: T | null | undefined): boolean {
  return value !== null && value !== undefined && list.includes(value);
}

/** Removes every element identical to `value`, and returns the number removed. Falsy values such as 0 and '' are not removed. */
export function remove<T>(list: T[], value: T | null | undefined): number {
  if (!value) return 0;
  let kept = 0;
  for (const element of list) if (element !== value) list[kept++] = element;
  const removed = list.length - kept;
  list.length = kept;
  return removed;
}

/** The elements of `list` that `other` doesn't contain. */
export function difference<T>(list: readonly T[], other: readonly T[]): T[] {
  return list.filter(element => !contains(other, element));
}

/** Appends the other lists' elements to `list` and returns it. */
export function concatIn<T>(list: T[], ...others: (readonly T[])[]): T[] {
  for (const other of others) {
    // The length is read first, since `list` may be one of the others, and grows in the loop.
    const { length } = other;
    for (let i = 0; i < length; i++) list.push(other[i]!);
  }
  return list;
}

export const isEmpty = (list: readonly unknown[]): boolean => list.length === 0;

export function containsAll<T>(list: readonly T[], other: readonly T[]): boolean {
  return other.every(element => contains(list, element));
}

export function findAllByProperty<T, K extends keyof T>(list: readonly T[], property: K, value: T[K]): T[] {
  return list.filter(element => element[property] === value);
}

export function findOneByProperty<T, K extends keyof T>(list: readonly T[], property: K, value: T[K]): T | undefined {
  return list.find(element => element[property] === value);
}

/** Returns a shuffled copy. All orders are equally likely. */
export function shuffle<T>(list: readonly T[]): T[] {
  const copy = [...list];
  for (let i = copy.length - 1; i > 0; i--) {
    const other = Math.floor(Math.random() * (i + 1));
    [copy[i], copy[other]] = [copy[other], copy[i]];
  }
  return copy;
}
