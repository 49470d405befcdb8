/** The export of a `texts.ts` file: texts of the base language by key. "{0}" and so on are placeholders. */
export type Texts = Record<string, string>;

/** Makes texts whose keys consist of a common prefix and a number or name. */
export function family(prefix: string, texts: Record<string | number, string>): Texts {
  return Object.fromEntries(Object.entries(texts).map(([id, text]) => [prefix + id, text]));
}

/** Makes texts for an enumeration's members. They are written by name, while their keys end in the members' numbers. */
export function enumFamily<E extends object>(prefix: string, members: E, texts: { [M in keyof E]?: string }): Texts {
  return Object.fromEntries(
    Object.entries(texts).map(([name, text]) => {
      if (!(name in members)) throw new Error(`"${name}" of the texts "${prefix}…" is no member of its enumeration`);
      return [`${prefix}${members[name as keyof E]}`, text as string];
    }),
  );
}

/** Makes the name texts for a list of the sample world. */
export function named(prefix: string, list: Record<string, { id: number; name: string }>): Texts {
  return Object.fromEntries(Object.values(list).map(({ id, name }) => [prefix + id, name]));
}
