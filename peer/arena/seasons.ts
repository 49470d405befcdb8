/** When both arenas have their seasons. Times are seconds. */
import { pb } from '#protocol/pb';
import { dayCount, midnight } from '../calendar';
import type { GameServer } from '../GameServer';
import { servers } from '../servers';

const Status = pb.PEAK_ARENA_STATUS_TYPE;
const WEEK = 7;
const REST_SECONDS = 300;

/** The last minutes of the day, in which nobody attacks. */
export const restOf = (now: number) => ({ start: midnight(now, 1) - REST_SECONDS, end: midnight(now, 1) });
export const isResting = (now: number): boolean => now > restOf(now).start;

/** The normal arena's season at a time. Each lasts a week, counted from the server's opening. */
export function normalSeason({ openedAt, now }: GameServer, time = now) {
  const id = Math.max(1, Math.ceil(dayCount(openedAt, time) / WEEK));
  return { id, start: midnight(openedAt, (id - 1) * WEEK), end: midnight(openedAt, id * WEEK) };
}

/** The servers that share a ladder: those of one age. The first keeps it, and its calendar holds for all. */
export const leagueOf = ({ isSettled, peer }: GameServer): GameServer[] =>
  servers.filter(entry => entry.isSettled === isSettled).map(({ id }) => peer.server(id));

/** Each status with the day of the season on which it ends. The first season begins when the server is a week old. */
const peakPhases = [
  [Status.PEAK_ARENA_STATUS_PREPARING, 1],
  [Status.PEAK_ARENA_STATUS_COMPETING, 3],
  [Status.PEAK_ARENA_STATUS_COMPETED, 4],
  [Status.PEAK_ARENA_STATUS_INPROGRESS, 13],
  [Status.PEAK_ARENA_STATUS_PUBLIC, 14],
] as const;
const PEAK_DAYS = 14;

export function peakStatusEnd(server: GameServer, season: number, status: pb.PEAK_ARENA_STATUS_TYPE): number {
  const lastDay = peakPhases.find(phase => phase[0] === status)?.[1] ?? 0;
  return midnight(leagueOf(server)[0].openedAt, WEEK + (season - 1) * PEAK_DAYS + lastDay);
}

/** The peak arena's present season; 0 before the first. */
export function peakSeason(server: GameServer): { id: number; status: pb.PEAK_ARENA_STATUS_TYPE; statusEnd: number } {
  const id = Math.ceil((dayCount(leagueOf(server)[0].openedAt, server.now) - WEEK) / PEAK_DAYS);
  const status = id > 0 && peakPhases.find(phase => server.now < peakStatusEnd(server, id, phase[0]))?.[0];
  if (!status) return { id: 0, status: Status.PEAK_ARENA_STATUS_INIT, statusEnd: peakStatusEnd(server, 1, Status.PEAK_ARENA_STATUS_INIT) };
  return { id, status, statusEnd: peakStatusEnd(server, id, status) };
}
