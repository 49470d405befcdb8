import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { builtContent } from '#scripts/content/built';

export interface ContentReply {
  status: 200 | 404;
  type: string;
  body: Uint8Array;
}

/** Returns the bytes to send for a file, or null to withhold it. */
export type Tamper = (name: string, bytes: Uint8Array) => Uint8Array | null;

const TYPES: Record<string, string> = { json: 'application/json; charset=utf-8', zip: 'application/zip' };
const NOT_FOUND: ContentReply = { status: 404, type: 'text/plain', body: new Uint8Array() };

/** The content server's files, for requests over HTTP or in memory. */
export class ContentFiles {
  /** Set by tests to withhold or corrupt files. */
  tamper: Tamper | null = null;
  private readonly folder: string;

  /** `folder` is the output of the content build. */
  constructor(folder = builtContent()) {
    this.folder = folder;
  }

  /** Digest in the name of the current digest map, "config_md5_<configMD5>.json". Clients get it from the account service. */
  get configMD5(): string {
    return (JSON.parse(readFileSync(join(this.folder, 'current.json'), 'utf8')) as { configMD5: string }).configMD5;
  }

  /** Handles a GET request. `path` is relative to the content root and may have a query. */
  get(path: string): ContentReply {
    const name = fileName(path);
    const bytes = name === null ? null : this.read(name);
    const body = bytes && this.tamper ? this.tamper(name!, bytes) : bytes;
    return body ? { status: 200, type: TYPES[name!.slice(name!.lastIndexOf('.') + 1)] ?? 'application/octet-stream', body } : NOT_FOUND;
  }

  private read(name: string): Uint8Array | null {
    try {
      return new Uint8Array(readFileSync(join(this.folder, 'server', name)));
    } catch {
      return null;
    }
  }
}

/** Returns the file name if `path` has no folders, otherwise null. This keeps requests inside the folder. */
function fileName(path: string): string | null {
  const [encoded = ''] = path.replace(/^\//, '').split('?');
  try {
    const name = decodeURIComponent(encoded);
    return /^\w[\w.]*$/.test(name) ? name : null;
  } catch {
    return null;
  }
}
