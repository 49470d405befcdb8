import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** A folder with a file for each trial. All workers share it, and a run that was stopped goes on where it was. */
const folder = join(import.meta.dirname, '../../.cache/replies');

export const ways = ['none', 'head'] as const;
/** How answers get lost after the server has acted. */
const all = [
  // The first answer is lost.
  'lost',
  // The answers to all tries are lost, though the line lives.
  'silent',
  // The answers to all tries are lost while the player leaves the page. He comes back to it later.
  'left',
  // Everything is lost until the line is opened anew.
  'deaf',
] as const;
export const losses = all.filter(way => !process.env.LOSSES || process.env.LOSSES.includes(way));
export type Loss = (typeof all)[number];
export type Way = (typeof ways)[number];
/**
 * Kinds without whose replies there is no game to play on: `otherRoads.test.ts` and the launch's tests spoil them. Nobody reads the
 * report's reply.
 */
export const launchKinds = ['GetWechatGameInfoReq', 'GetGameServerListReq', 'GameLoginReq', 'ReportAdjustReq'];

export interface Case {
  kind: string;
  way: Way | Loss;
  /** Most kinds that a login sends are sent again by their views: both are tried. */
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

/** Prepares the folder for a run. What went wrong or wasn't judged is tried again. */
export function openBook(isFresh: boolean): void {
  if (isFresh) rmSync(folder, { recursive: true, force: true });
  for (const part of ['trials', 'tests']) mkdirSync(join(folder, part), { recursive: true });
  for (const trial of trials()) {
    if (trial.findings?.length === 0) continue;
    rmSync(fileOf(trial));
    rmSync(markOf(trial.test), { force: true });
  }
}
