import { nameOfActivity } from '#activities/core/nameOfActivity';
import type { Handlers } from './Handlers';
import { rows } from './tables';

/** For developers: activities that have a place in the game, though nobody runs them. */
export function idleActivities({ activities }: Handlers): string[] {
  const run = new Set([...activities.values()].map(({ ActivityType }) => ActivityType));
  const idle = rows('ActivityInfoConfig').filter(({ ActivityType }) => !run.has(ActivityType));
  return idle.map(({ ActivityType }) => nameOfActivity(ActivityType) ?? String(ActivityType));
}
