import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** A folder with a file for each trial. All workers share it, and an interrupted run continues with it. */
const folder = join(import.meta.dirname, '../../.cache/replies');

export const ways = ['none', 'head'] as const;
/** How replies are lost after the server has acted. */
const allLosses = [
  // The first reply is lost.
  'lost',
  // No attempt gets a reply, but the connection stays open.
  'silent',
  // No attempt gets a reply, and the player closes the page. Later he opens it again.
  'left',
  // No request at all gets a reply until the client reconnects.
  'deaf',
] as const;
export const losses = allLosses.filter(way => !process.env.LOSSES || process.env.LOSSES.includes(way));
export type Loss = (typeof allLosses)[number];
export type Way = (typeof ways)[number];
/**
 * Requests that are never spoilt here. Without the first three there is no game to play; `otherRoads.test.ts` and the launch's tests spoil
 * them. Nobody reads the reply to the last.
 */
export const launchKinds = ['GetWechatGameInfoReq', 'GetGameServerListReq', 'GameLoginReq', 'ReportAdjustReq'];

export interface Case {
  kind: string;
  way: Way | Loss;
  /** Most requests of a login are sent again by views. Both cases are tried. */
  when: 'login' | 'play';
}
export interface Trial extends Case {
  test: string;
  /** What went wrong in the whole game in which the trial was made. Absent until that game is judged. */
  findings?: string[];
}

const fileOf = ({ kind, way, when }: Case): string => join(folder, 'trials', `${kind}.${way}.${when}.json`);
const markOf = (test: string): string => join(folder, 'tests', createHash('sha1').update(test).digest('hex'));

export const isTried = (one: Case): boolean => existsSync(fileOf(one));
export const enter = (trial: Trial): void => writeFileSync(fileOf(trial), JSON.stringify(trial));
export const trials = (): Trial[] =>
  readdirSync(join(folder, 'trials')).map(file => JSON.parse(readFileSync(join(folder, 'trials', file), 'utf8')));

/** True if a test sends nothing that is still to be tried. */
export const isSpent = (test: string): boolean => existsSync(markOf(test));
export const spend = (test: string): void => writeFileSync(markOf(test), '');

/** Prepares the folder for a run. Removes trials that failed or weren't judged, so that they are repeated. */
export function openBook(isFresh: boolean): void {
  if (isFresh) rmSync(folder, { recursive: true, force: true });
  for (const part of ['trials', 'tests']) mkdirSync(join(folder, part), { recursive: true });
  for (const trial of trials()) {
    if (trial.findings?.length === 0) continue;
    rmSync(fileOf(trial));
    rmSync(markOf(trial.test), { force: true });
  }
}
