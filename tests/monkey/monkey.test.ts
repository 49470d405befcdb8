import { afterEach, expect, it } from 'vitest';
import { patience } from '#scripts/patience';
import { endGame } from '../play/Game';
import { Monkey } from './Monkey';

afterEach(endGame);

/**
 * The number of acts. For a long run by hand: `ACTS=100000 SEED=7 npx vitest run tests/monkey -t faults`. Node keeps the modules of every
 * start of the game, so give it room: `NODE_OPTIONS=--max-old-space-size=12000`.
 */
const acts = Number(process.env.ACTS ?? 500);
const seed = Number(process.env.SEED ?? 1);

it.each([
  ['on a sound network', false],
  ['with faults', true],
])(
  'senseless play %s breaks nothing',
  async (_, hasFaults) => {
    const monkey = new Monkey(seed, hasFaults);
    // Written past the console, since Vitest holds back the logs of a test until it has ended.
    await monkey.play(acts, process.env.ACTS ? line => process.stdout.write(`${line}\n`) : undefined);
    expect([...monkey.findings].map(([what, how]) => `${what}\n    ${how}`)).toEqual([]);
  },
  patience(10) + 200 * acts,
);
