import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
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

/** Stores each server in one file with all its players, so that changes to a player and a guild are saved together. */
export class SaveFolder {
  private readonly folder: string;

  private constructor(folder: string) {
    this.folder = folder;
  }

  /**
   * Reserves a folder for this process. Returns undefined if another process is using it, since both would overwrite each other's files.
   */
  static claim(folder: string): SaveFolder | undefined {
    mkdirSync(folder, { recursive: true });
    const lock = join(folder, 'pid');
    const holder = existsSync(lock) ? Number(readFileSync(lock, 'utf8')) : 0;
    if (holder > 0 && holder !== process.pid && isRunning(holder)) {
      console.warn(`process ${holder} keeps its players in ${folder}: those of this run are not kept`);
      return undefined;
    }
    writeFileSync(lock, String(process.pid));
    return new SaveFolder(folder);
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

function isRunning(pid: number): boolean {
  try {
    return process.kill(pid, 0);
  } catch {
    return false;
  }
}
