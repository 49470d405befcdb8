import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { builtContent } from '#scripts/content/built';

export interface ContentReply {
  status: 200 | 404;
  type: string;
  body: Uint8Array;
}

/** Given a file's name and bytes: the bytes to send, or null to withhold the file. */
export type Tamper = (name: string, bytes: Uint8Array) => Uint8Array | null;

const TYPES: Record<string, string> = { json: 'application/json; charset=utf-8', zip: 'application/zip' };
const NOT_FOUND: ContentReply = { status: 404, type: 'text/plain', body: new Uint8Array() };

/** The files of the content server: the same for requests over HTTP and through memory. */
export class ContentFiles {
  /** Tests set it to withhold or corrupt files. */
  tamper: Tamper | null = null;
  private readonly folder: string;

  /** `folder` is what the content build made. */
  constructor(folder = builtContent()) {
    this.folder = folder;
  }

  /** Names the current digest map, "config_md5_<configMD5>.json"; the account service hands it to clients. */
  get configMD5(): string {
    return (JSON.parse(readFileSync(join(this.folder, 'current.json'), 'utf8')) as { configMD5: string }).configMD5;
  }

  /** Answers a GET of `path`, which is what follows the content root in the address, with or without a query. */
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

/** The one plain name that a path may consist of: no other folder can be reached with it. */
function fileName(path: string): string | null {
  const [encoded = ''] = path.replace(/^\//, '').split('?');
  try {
    const name = decodeURIComponent(encoded);
    return /^\w[\w.]*$/.test(name) ? name : null;
  } catch {
    return null;
  }
}
