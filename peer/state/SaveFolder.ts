import { existsSync, mkdirSync, readFileSync, renameSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { SavedParts } from './Parts';
import { readFields } from './plainData';

export interface SavedPlayer {
  openID: string;
  createdAt: number;
  parts: SavedParts;
}
export interface SavedServer {
  openedAt: number;
  parts: SavedParts;
  players: SavedPlayer[];
}

/**
 * Version of the file format. Raise it if older files can't be read any more. New fields don't require that, since missing fields get their
 * initial values.
 */
const FORMAT = 1;

/** How often a process renews the date of its folder's lock, in milliseconds. */
const RENEWAL_INTERVAL = 1000;
/** A process that doesn't renew the lock for so many intervals has ended, or is suspended. */
const RENEWALS_AWAITED = 5;

/** Stores each server in one file with all its players, so that changes to a player and a guild are saved together. */
export class SaveFolder {
  private readonly folder: string;
  private readonly lock: string;

  private constructor(folder: string, lock: string) {
    this.folder = folder;
    this.lock = lock;
    writeFileSync(lock, String(process.pid));
    const renewal = setInterval(() => {
      if (this.isOurs()) return renew(lock);
      clearInterval(renewal);
      console.warn(`another process now keeps its players in ${folder}: what is played here from now on is not kept`);
    }, RENEWAL_INTERVAL).unref();
  }

  /**
   * Reserves a folder for this process. Returns undefined if another process is using it, since both would overwrite each other's files.
   */
  static async claim(folder: string): Promise<SaveFolder | undefined> {
    mkdirSync(folder, { recursive: true });
    const lock = join(folder, 'pid');
    const holder = holderOf(lock);
    // The lock outlives its process, whose number may by now belong to any other.
    if (holder && holder !== process.pid && isRunning(holder) && (await isRenewed(lock))) {
      console.warn(`process ${holder} keeps its players in ${folder}: those of this run are not kept`);
      return undefined;
    }
    return new SaveFolder(folder, lock);
  }

  /** False once another process has reserved the folder, which it may do while this one is suspended. */
  private isOurs(): boolean {
    return [0, process.pid].includes(holderOf(this.lock));
  }

  /** Reads a server's file. A damaged or outdated file is renamed, and the server starts from the beginning. */
  read(serverID: number): SavedServer | undefined {
    const path = this.pathOf(serverID);
    if (!existsSync(path)) return undefined;
    const text = readFileSync(path, 'utf8');
    try {
      return parse(text);
    } catch (error) {
      let copy = 1;
      while (existsSync(`${path}.aside-${copy}`)) copy++;
      renameSync(path, `${path}.aside-${copy}`);
      console.warn(`${path} can't be used (${(error as Error).message}): put aside as .aside-${copy}, the server begins anew`);
      return undefined;
    }
  }

  /** Writes a server's file atomically. */
  write(serverID: number, server: SavedServer): void {
    if (!this.isOurs()) return;
    const path = this.pathOf(serverID);
    writeFileSync(`${path}.new`, JSON.stringify({ format: FORMAT, ...server }, null, 1), { flush: true });
    renameSync(`${path}.new`, path);
  }

  private pathOf(serverID: number): string {
    return join(this.folder, `server-${serverID}.json`);
  }
}

function parse(text: string): SavedServer {
  const { format, ...server } = JSON.parse(text) as SavedServer & { format: unknown };
  if (format !== FORMAT) throw new Error(`its format is ${format}, not ${FORMAT}`);
  const isPlayer = ({ openID, createdAt }: SavedPlayer) => typeof openID === 'string' && Number.isFinite(createdAt);
  if (!Number.isFinite(server.openedAt) || !server.players.every(isPlayer)) throw new Error('something is missing');
  // Parts are decoded when first used. Decode them all now, so that damaged ones are found at once.
  for (const { parts } of [server, ...server.players]) for (const { fields } of Object.values(parts)) readFields(fields);
  return server;
}

/** Returns the process that has reserved the folder, or 0 if there is none. */
function holderOf(lock: string): number {
  try {
    return Number(readFileSync(lock, 'utf8'));
  } catch {
    return 0;
  }
}

function renew(lock: string): void {
  const now = new Date();
  try {
    utimesSync(lock, now, now);
  } catch {
    // The folder was deleted.
  }
}

/** Watches a lock until its holder renews it. */
async function isRenewed(lock: string): Promise<boolean> {
  const dateOf = (): number | undefined => statSync(lock, { throwIfNoEntry: false })?.mtimeMs;
  const found = dateOf();
  // Counted by waits, not by the clock: after the computer's sleep, the holder needs its time, too.
  const waits = 10 * RENEWALS_AWAITED;
  for (let i = 0; i < waits; i++) {
    await new Promise(done => setTimeout(done, RENEWAL_INTERVAL / 10));
    if (dateOf() !== found) return true;
  }
  return false;
}

function isRunning(pid: number): boolean {
  try {
    return process.kill(pid, 0);
  } catch {
    return false;
  }
}
