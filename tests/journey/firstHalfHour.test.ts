/*
 * Plays one journey with the default player up to the stone king and limits both its length and
 * its longest idle stretch.
 */
import { afterEach, expect, it } from 'vitest';
import { tasks } from '#content/world';
import { endGame } from '../play/Game';
import { Journey } from './Journey';

afterEach(endGame);

it('takes a new player from the beach to the stone king within 45 minutes, and never leaves him idle for one', async () => {
  const journey = new Journey();
  await journey.start();
  await journey.playThrough(tasks.beatStoneKing);
  // Printed before the checks, so the times of the tasks are there even when a limit is exceeded.
  console.log([...journey.minutes].map(([task, minute]) => `${task} ${minute.toFixed(1)}`).join(', '), journey.lull);
  expect(journey.seconds / 60).toBeLessThan(45);
  expect(journey.lull.seconds, `in task ${journey.lull.task}`).toBeLessThan(60);
}, 600_000);
