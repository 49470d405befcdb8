/** What a `texts.ts` file exports: key → text of the base language, "{0}" and so on for what the code fills in. */
export type Texts = Record<string, string>;

/** Texts whose keys are a common beginning followed by a number or name. */
export function family(prefix: string, texts: Record<string | number, string>): Texts {
  return Object.fromEntries(Object.entries(texts).map(([id, text]) => [prefix + id, text]));
}

/** Texts for the members of an enumeration, written by name. Their keys end in the members' numbers. */
export function enumFamily<E extends object>(prefix: string, members: E, texts: { [M in keyof E]?: string }): Texts {
  return Object.fromEntries(
    Object.entries(texts).map(([name, text]) => {
      if (!(name in members)) throw new Error(`"${name}" of the texts "${prefix}…" is no member of its enumeration`);
      return [`${prefix}${members[name as keyof E]}`, text as string];
    }),
  );
}

/** Texts of everything in a list of the sample world. */
export function named(prefix: string, list: Record<string, { id: number; name: string }>): Texts {
  return Object.fromEntries(Object.values(list).map(({ id, name }) => [prefix + id, name]));
}
