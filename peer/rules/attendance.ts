import { pb } from '#protocol/pb';
import { dayCount, periodNumber } from '../calendar';
import type { Player } from '../Player';

const { AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

/** The days on which a player has logged in during one run of an activity. */
class Attendance {
  days = 0;
  lastDay = 0;
}

/** Returns the number of days on which the player has logged in during the run, including today if it isn't over. */
export function attend(player: Player, run: pb.ActivityInfo): number {
  const record = player.part(Attendance, run.ScheduleID);
  const today = periodNumber('day', player.now);
  // Settled players are treated as if they had logged in every day before the role was created.
  if (!record.lastDay && player.isSettled) record.days = Math.max(0, dayCount(run.StartTime, player.createdAt) - 1);
  if (record.lastDay === today || player.now >= run.EndTime) return record.days;
  record.days++;
  record.lastDay = today;
  return record.days;
}

export function availability(isClaimed: boolean, isReached: boolean): pb.AVAILABLE_TYPE {
  if (isClaimed) return AVAILABLE_TYPE_COMPLETE;
  return isReached ? AVAILABLE_TYPE_ABLE : AVAILABLE_TYPE_UNABLE;
}
