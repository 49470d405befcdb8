/** The names of one of the protocol's enumerations by number, without their `prefix`: 3 → "MEAT". */
export function memberNames(enumeration: object, prefix: string): ReadonlyMap<number, string> {
  return new Map(Object.entries(enumeration).map(([name, number]) => [number as number, name.replace(prefix, '')]));
}

/** The last whole number in a picture's name; undefined for names without one. */
export function numberIn(name: string): number | undefined {
  const digits = name.match(/\d+(?!.*\d)/);
  return digits ? Number(digits[0]) : undefined;
}

/** The entry for the number in a picture's name. 1 is the first, and after the last they begin anew. */
export const pickByNumber = <T>(list: readonly T[], name: string): T => list[((numberIn(name) ?? 1) + list.length - 1) % list.length];
