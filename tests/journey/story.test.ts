/*
 * Plays the whole story in one journey, with a time limit at the stone king and another at the
 * wolf lord. Afterwards it checks what the later tasks left behind, namely the outcomes of the
 * runs and the guild, and compares the client's possessions with the server's.
 */
import { afterEach, expect, it } from 'vitest';
import { tasks } from '#content/world';
import { guildOf } from '#peer/guild/Guilds';
import { Story } from '#peer/handlers/tasks';
import { patience } from '#scripts/patience';
import { endGame } from '../play/Game';
import { asClientHasIt, asPeerHasIt } from '../play/possessions';
import { Journey } from './Journey';

afterEach(endGame);

it('a new player gets to the stone king within 45 minutes and to the wolf lord within 75, and is never idle for a minute', {
  timeout: patience(15),
}, async () => {
  const journey = new Journey();
  await journey.start();
  for (const [task, minutes] of [
    [tasks.beatStoneKing, 45],
    [tasks.beatWolfLord, 75],
  ] as const) {
    await journey.playThrough(task);
    // Both limits count from the journey's start, as the second round continues the same game: the
    // wolf lord has 75 minutes in all, not 75 more.
    expect(journey.seconds / 60, task.name).toBeLessThan(minutes);
    expect(journey.lull.seconds, `in task ${journey.lull.task}`).toBeLessThan(60);
  }
  console.log([...journey.minutes].map(([task, minute]) => `${task} ${minute.toFixed(1)}`).join(', '), journey.lull);

  const { game, player } = journey;
  // The journey takes a missing task panel as the sign that the last task was claimed, so the
  // server's own record is checked here.
  expect(game.player.part(Story).hasClaimed(tasks.beatWolfLord.id)).toBe(true);
  // The story asks only for a fight in the arena, not for a victory: the rival may be the stronger.
  expect(player.outcomes).toEqual(['tower won', 'tower won', 'dungeon won', 'arena fought']);
  expect(guildOf(game.player)).toBeDefined();
  await journey.rest();
  expect(await asClientHasIt(game)).toEqual(asPeerHasIt(game));
});
