/*
 * Plays 1000 random faults in a row on one client and one peer, and fails if a request doesn't end
 * as its fault demands or if the client ever needs a restart. Since nothing is set up anew between
 * faults, a fault that leaves the client damaged also shows in those after it. The table counts
 * how the requests ended under each fault.
 */
import { afterAll, expect, it, vi } from 'vitest';
import { joinInMemory } from '#peer/memory';
import { Peer } from '#peer/Peer';
import { patience } from '#scripts/patience';
import { thisBuild } from '#settings/thisBuild';
import { drawFrom } from './chance';
import { faults, type Line } from './faults';
import { countExecutions, playFault, ways } from './playFault';
import { stopClocks, TestClient } from './TestClient';

const FAULTS = 1000;

afterAll(() => void vi.useRealTimers());

it(`ends every request and recovers after each of ${FAULTS} random faults`, { timeout: patience(2) }, async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  stopClocks();
  const peer = await Peer.open({ trafficKey: thisBuild.trafficKey });
  countExecutions(peer);
  const client = await TestClient.enter(peer, joinInMemory(peer));
  const line: Line = {
    cut: () => peer.dropAll(),
    block: (refusedConnects, hangingConnects) => Object.assign(peer.controls, { refusedConnects, hangingConnects }),
  };
  const names = Object.keys(faults);
  const counts: Record<string, Record<string, number>> = {};
  const started = Date.now();
  for (let seed = 1; seed <= FAULTS; seed++) {
    // Each fault has its own seed, so the number in an error message gives back its name, way and
    // delays.
    const draw = drawFrom(seed);
    const name = names[draw(0, names.length - 1)]!;
    const way = ways[draw(0, ways.length - 1)]!;
    // Long enough for the client to notice that the last fault has swallowed a heartbeat, and to send another.
    await client.run(draw(13_000, 30_000));
    const end = await playFault({ client, peer, line, draw }, faults[name]!, way).catch(error => {
      throw new Error(`fault ${seed}, "${name}", request ${way}: ${error.message}`, { cause: error });
    });
    const count = (counts[name] ??= { reply: 0, 'time-out': 0, refusal: 0, 'given up': 0 });
    count[end]!++;
    peer.controls.reset();
  }
  // `Date` is fake, so these are hours of game time and not of the test run.
  const hours = ((Date.now() - started) / 3_600_000).toFixed(1);
  console.log(`${FAULTS} faults in ${hours} hours of game: how the requests under them ended`);
  console.table(counts);
  expect(client.restarts).toBe(0);
});
