import { afterEach, expect, it } from 'vitest';
import { endGame } from '../play/Game';
import { Monkey } from './Monkey';

afterEach(endGame);

/** A long run by hand: `ACTS=100000 SEED=7 npx vitest run tests/monkey -t faults`. */
const [acts, seed] = [Number(process.env.ACTS ?? 500), Number(process.env.SEED ?? 1)];

it.each([
  ['on a sound network', false],
  ['with faults', true],
])(
  'senseless play %s breaks nothing',
  async (_, hasFaults) => {
    const monkey = new Monkey(seed, hasFaults);
    await monkey.play(acts);
    // The client has silenced the console.
    if (process.env.ACTS)
      process.stdout.write(`${acts} acts, ${monkey.viewsSeen.size} views, ${monkey.requestsSent.size} kinds of request\n`);
    expect([...monkey.findings].map(([what, how]) => `${what}\n    ${how}`)).toEqual([]);
  },
  600_000 + 200 * acts,
);
