import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { extname, join } from 'node:path';
import type { Tamper } from '../content/ContentFiles';

const digestOf = (bytes: string | Uint8Array): string => createHash('md5').update(bytes).digest('hex');

/** File contents of one version, by path. */
export type GameFiles = Readonly<Record<string, string>>;

export function manifestOf(files: GameFiles): string {
  const assets = Object.entries(files).map(([path, text]) => [path, { md5: digestOf(text), size: Buffer.byteLength(text) }]);
  return JSON.stringify({ assets: Object.fromEntries(assets) });
}

/** The file host from which native builds update. Files are named by the digest of their contents. */
export class UpdateHost {
  /** Names of all requested files, in order. */
  readonly requested: string[] = [];
  /** Set by tests to corrupt or withhold a file. */
  tamper: Tamper | null = null;
  private readonly folder: string;

  constructor(folder: string) {
    this.folder = folder;
    mkdirSync(folder, { recursive: true });
  }

  /** Publishes a version. Returns its manifest's digest, which the account service sends to clients. */
  publish(files: GameFiles): string {
    for (const [path, text] of Object.entries(files)) writeFileSync(join(this.folder, digestOf(text) + extname(path)), text);
    return this.publishManifest(manifestOf(files));
  }
  publishManifest(text: string): string {
    const digest = digestOf(text);
    writeFileSync(join(this.folder, `${digest}.manifest`), text);
    return digest;
  }

  /** Returns a file; null if it doesn't exist. */
  get(address: string): Uint8Array | null {
    const name = address.slice(address.lastIndexOf('/') + 1);
    this.requested.push(name);
    const file = join(this.folder, name);
    const bytes = existsSync(file) ? new Uint8Array(readFileSync(file)) : null;
    return bytes && this.tamper ? this.tamper(name, bytes) : bytes;
  }
}
