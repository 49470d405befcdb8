import { readdirSync, readFileSync } from 'node:fs';
import { answeredIn } from '../play/watch/answered';

/** Tests that are long, or about the connection itself. What they send is sent by others, too. */
const passedOver = /^tests\/(browser|monkey|journey|network|play|battle|replies|tour)\/|soak|mishaps|sellers/i;

/** Files of tests that play the game. */
export const played = readdirSync('tests', { recursive: true, encoding: 'utf8' })
  .map(file => `tests/${file}`)
  .filter(file => file.endsWith('.test.ts') && !passedOver.test(file) && readFileSync(file, 'utf8').includes('endGame'));
/** The file whose tests are called by what they send. */
export const seldom = 'tests/replies/seldom.ts';

export const fileOf = (test: string): string => test.split(' > ')[0];

/** Finds a few tests that together send all these kinds, as far as `npm test` has noted who does. */
export function roadsTo(kinds: readonly string[], isOpen: (test: string) => boolean): string[] {
  const answered = answeredIn();
  const isRoad = (test: string) => played.includes(fileOf(test)) && isOpen(test);
  const roads = new Map(kinds.map(kind => [kind, [...(answered.get(kind) ?? [])].filter(isRoad)]));
  for (const [kind, tests] of roads) if (!tests.length) tests.push(...[`${seldom} > ${kind}`].filter(isOpen));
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
