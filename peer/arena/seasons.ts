/** Seasons of both arenas. Times are Unix seconds. */
import { pb } from '#protocol/pb';
import { dayCount, midnight } from '../calendar';
import type { GameServer } from '../GameServer';
import { servers } from '../servers';

const Status = pb.PEAK_ARENA_STATUS_TYPE;
const WEEK = 7;
const REST_SECONDS = 300;

/** The last minutes of a day, during which attacks are disabled. */
export const restOf = (now: number) => ({ start: midnight(now, 1) - REST_SECONDS, end: midnight(now, 1) });
export const isResting = (now: number): boolean => now > restOf(now).start;

/** Returns the normal arena's season at a time. Seasons last a week, starting when the server opens. */
export function normalSeason({ openedAt, now }: GameServer, time = now) {
  const id = Math.max(1, Math.ceil(dayCount(openedAt, time) / WEEK));
  return { id, start: midnight(openedAt, (id - 1) * WEEK), end: midnight(openedAt, id * WEEK) };
}

/** Servers of the same age, which share a ladder. The first server stores it and defines the dates. */
export const leagueOf = ({ isSettled, peer }: GameServer): GameServer[] =>
  servers.filter(entry => entry.isSettled === isSettled).map(({ id }) => peer.server(id));

/** Each status with the season's day on which it ends. The first season starts when the server is a week old. */
const peakPhases = [
  [Status.PEAK_ARENA_STATUS_PREPARING, 1],
  [Status.PEAK_ARENA_STATUS_COMPETING, 3],
  [Status.PEAK_ARENA_STATUS_COMPETED, 4],
  [Status.PEAK_ARENA_STATUS_INPROGRESS, 13],
  [Status.PEAK_ARENA_STATUS_PUBLIC, 14],
] as const;
const PEAK_DAYS = 14;

/** Returns when a status of a peak arena's season ends. */
export function peakStatusEnd(server: GameServer, season: number, status: pb.PEAK_ARENA_STATUS_TYPE): number {
  const lastDay = peakPhases.find(phase => phase[0] === status)?.[1] ?? 0;
  return midnight(leagueOf(server)[0].openedAt, WEEK + (season - 1) * PEAK_DAYS + lastDay);
}

/** Returns the peak arena's current season. Its id is 0 before the first. */
export function peakSeason(server: GameServer): { id: number; status: pb.PEAK_ARENA_STATUS_TYPE; statusEnd: number } {
  const id = Math.ceil((dayCount(leagueOf(server)[0].openedAt, server.now) - WEEK) / PEAK_DAYS);
  const status = id > 0 && peakPhases.find(phase => server.now < peakStatusEnd(server, id, phase[0]))?.[0];
  if (!status) return { id: 0, status: Status.PEAK_ARENA_STATUS_INIT, statusEnd: peakStatusEnd(server, 1, Status.PEAK_ARENA_STATUS_INIT) };
  return { id, status, statusEnd: peakStatusEnd(server, id, status) };
}
