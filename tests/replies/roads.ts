import { readFileSync } from 'node:fs';
import { filesBelow } from '#scripts/filesBelow';
import { answeredIn } from '../play/watch/answered';

/** Tests that are left out, because they are long or test the connection itself. Other tests send the same requests. */
const excluded = /^tests\/(browser|monkey|journey|network|play|battle|replies|tour)\/|soak|mishaps|sellers/i;

/** Files of tests that play the game. */
export const played = filesBelow('tests')
  .map(file => `tests/${file}`)
  .filter(file => file.endsWith('.test.ts') && !excluded.test(file) && readFileSync(file, 'utf8').includes('endGame'));
/** The file in which each test is named after the request that it sends. */
export const seldom = 'tests/replies/seldom.ts';

export const fileOf = (test: string): string => test.split(' > ')[0];

/** Chooses a few tests that together send all these requests, by the notes of the last `npm test`. */
export function roadsTo(kinds: readonly string[], isAvailable: (test: string) => boolean): string[] {
  const answered = answeredIn();
  const isRoad = (test: string) => played.includes(fileOf(test)) && isAvailable(test);
  const roads = new Map(kinds.map(kind => [kind, [...(answered.get(kind) ?? [])].filter(isRoad)]));
  for (const [kind, tests] of roads) if (!tests.length) tests.push(...[`${seldom} > ${kind}`].filter(isAvailable));
  const chosen: string[] = [];
  for (;;) {
    const gains = new Map<string, number>();
    for (const test of [...roads.values()].flat()) gains.set(test, (gains.get(test) ?? 0) + 1);
    const [best] = [...gains].reduce((one, other) => (other[1] > one[1] ? other : one), ['', 0]);
    if (!best) return chosen;
    chosen.push(best);
    for (const [kind, tests] of roads) if (tests.includes(best)) roads.delete(kind);
  }
}
