/** Reports faults that the game survives, such as a missing clip or a picture that had to be guessed. Tests replace `report`. */
export const flaws = { report: (what: string): void => console.warn(what) };

const reported = new Set<string>();

/** Reports a flaw, each text only once. */
export function reportFlaw(what: string): void {
  if (reported.has(what)) return;
  reported.add(what);
  flaws.report(what);
}
