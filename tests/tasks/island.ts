import { tasks } from '#content/world';
import { pb } from '#protocol/pb';
import type { Visitor } from '../play/Visitor';
import type { Pupil } from './Pupil';

const { PROP_ID_MEAT, PROP_ID_WOOD } = pb.PROP_ID;

export const goalOf = (task: { id: number }): string => `task${task.id}`;

/** Plays from the beach until the lamp is lit, and the stone king has been seen. */
export async function wakeTheBoss(game: Visitor, pupil: Pupil): Promise<void> {
  const count = (id: number) => game.client.services.PropModule.getConsumePropCount(id);
  await pupil.learn();
  await pupil.goTo(goalOf(tasks.firstRescue), 120);
  await pupil.goTo(goalOf(tasks.islandSlimes));
  await game.until(() => count(PROP_ID_MEAT) >= 3, 'three pieces of meat');
  await pupil.goTo(goalOf(tasks.firstRescue), 120);
  await pupil.useUnit();
  // The lesson leaves the heroes' window open.
  await game.close();
  await pupil.goTo(goalOf(tasks.secondRescue), 120);
  await pupil.useUnit();
  await pupil.goTo(goalOf(tasks.islandWood), 90);
  await game.until(() => count(PROP_ID_WOOD) >= 5, 'five logs');
  await pupil.goTo(goalOf(tasks.islandMist), 120);
  await pupil.tapUnit();
  await game.until(() => pupil.isTaught, 'the boss');
  await pupil.learn(0.2);
}
