/** Collects the content's mistakes, so that one run shows them all. */
export class Problems {
  readonly list: string[] = [];

  add(place: string, what: string): void {
    this.list.push(`${place}: ${what}`);
  }

  throwIfAny(): void {
    if (this.list.length > 0) throw new ContentError(this.list);
  }
}

/** The most mistakes to print. A wrong column repeats in every row. */
const SHOWN = 25;

export class ContentError extends Error {
  readonly problems: readonly string[];

  constructor(problems: readonly string[], options?: ErrorOptions) {
    const more = problems.length > SHOWN ? `\n  and ${problems.length - SHOWN} more` : '';
    super(
      `The content has ${problems.length === 1 ? 'a mistake' : `${problems.length} mistakes`}:\n  ${problems.slice(0, SHOWN).join('\n  ')}${more}`,
      options,
    );
    this.name = 'ContentError';
    this.problems = problems;
  }
}
