import { afterAll, expect, it, vi } from 'vitest';
import { joinInMemory } from '../../peer/memory';
import { Peer } from '../../peer/Peer';
import { thisBuild } from '../../src/settings/thisBuild';
import { faults } from './faults';
import { countExecutions, playFault, ways } from './playFault';
import { stopClocks, TestClient } from './TestClient';

const FAULTS = 1000;

afterAll(() => void vi.useRealTimers());

/** Numbers from 0 to 1, the same ones for the same seed. */
function chance(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
}

it(`ends every request and is back in step after ${FAULTS} faults`, async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  stopClocks();
  const peer = await Peer.open({ trafficKey: thisBuild.trafficKey });
  countExecutions(peer);
  const client = await TestClient.enter(peer, joinInMemory(peer));
  const names = Object.keys(faults);
  const counts: Record<string, Record<string, number>> = {};
  const started = Date.now();
  for (let seed = 1; seed <= FAULTS; seed++) {
    const next = chance(seed);
    const draw = (min: number, max: number): number => min + Math.floor(next() * (max - min + 1));
    const name = names[draw(0, names.length - 1)]!;
    const way = ways[draw(0, ways.length - 1)]!;
    await client.run(draw(0, 20_000));
    const end = await playFault({ client, peer, draw }, faults[name]!, way).catch(error => {
      throw new Error(`fault ${seed}, "${name}", request ${way}: ${error.message}`, { cause: error });
    });
    const count = (counts[name] ??= { reply: 0, 'time-out': 0, refusal: 0 });
    count[end]!++;
    peer.controls.reset();
  }
  const hours = ((Date.now() - started) / 3_600_000).toFixed(1);
  console.log(`${FAULTS} faults in ${hours} hours of game: how the requests under them ended`);
  console.table(counts);
  expect(client.restarts).toBe(0);
}, 120_000);
