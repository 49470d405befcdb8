import { nameOfActivity } from '#activities/core/nameOfActivity';
import type { Handlers } from './Handlers';
import { rows } from './tables';

/** For developers: lists activities that have an entrance in the game, but that the peer doesn't run. */
export function idleActivities({ activities }: Handlers): string[] {
  const run = new Set([...activities.values()].map(({ ActivityType }) => ActivityType));
  const idle = rows('ActivityInfoConfig').filter(({ ActivityType }) => !run.has(ActivityType));
  return idle.map(({ ActivityType }) => nameOfActivity(ActivityType) ?? String(ActivityType));
}
