/** Test for `run.ts`: visits the views of the tour while nearly all replies are spoilt, since the login or since the arrival in town. */
import { afterEach, expect, it } from 'vitest';
import { networkErrors } from '../journey/mishaps';
import { endGame, Game } from '../play/Game';
import { arrange, packForTour } from '../tour/happenings';
import { itinerary } from '../tour/itinerary';
import { Tourist } from '../tour/Tourist';
import { launchKinds, ways } from './book';
import { isWayHome, rules } from './Spoiler';

afterEach(endGame);

/** Kinds that are never spoilt: without them there are no icons and no buildings to tap. */
const spared = [
  ...launchKinds,
  'GetActivityInfoListReq',
  'GetExploreFunctionInfoReq',
  'GetWorldMapAreaInfoReq',
  'SyncWorldInfoReq',
  'HeartBeatReq',
];
const cases = ways.flatMap(way =>
  ['login', 'town'].flatMap(since => Object.entries(itinerary).map(([name, leg]) => ({ way, since, name, leg }))),
);

it.each(cases)('$name with $way since $since', async ({ way, since, leg }) => {
  let isSpoiling = since === 'login';
  const game = await Game.enter({
    before(_, peer) {
      packForTour(peer);
      peer.controls.take = kind => (isSpoiling && !spared.includes(kind) ? rules[way] : undefined);
    },
  });
  game.expectFault(networkErrors);
  game.expectFault(/^lost at /);
  const tourist = new Tourist(game, { arrange: happening => arrange(game.peer, happening) });
  await tourist.arrive();
  isSpoiling = true;
  await tourist.walk(leg);
  isSpoiling = false;
  expect(await isWayHome(game)).toBe(true);
});
