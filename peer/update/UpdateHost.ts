import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { extname, join } from 'node:path';
import type { Tamper } from '../content/ContentFiles';

const digestOf = (bytes: string | Uint8Array): string => createHash('md5').update(bytes).digest('hex');

/** The game's files of one version, by path. */
export type GameFiles = Readonly<Record<string, string>>;

export function manifestOf(files: GameFiles): string {
  const assets = Object.entries(files).map(([path, text]) => [path, { md5: digestOf(text), size: Buffer.byteLength(text) }]);
  return JSON.stringify({ assets: Object.fromEntries(assets) });
}

/** The file host that native builds update themselves from: a folder of files that are named by what they hold. */
export class UpdateHost {
  /** Names of the files that were asked for. */
  readonly requested: string[] = [];
  /** Tests set it to spoil or withhold a file. */
  tamper: Tamper | null = null;
  private readonly folder: string;

  constructor(folder: string) {
    this.folder = folder;
    mkdirSync(folder, { recursive: true });
  }

  /** Publishes a version, and returns the digest of its manifest, which the account service then tells. */
  publish(files: GameFiles): string {
    for (const [path, text] of Object.entries(files)) writeFileSync(join(this.folder, digestOf(text) + extname(path)), text);
    return this.publishManifest(manifestOf(files));
  }
  publishManifest(text: string): string {
    const digest = digestOf(text);
    writeFileSync(join(this.folder, `${digest}.manifest`), text);
    return digest;
  }

  /** Null when there is no such file. */
  get(address: string): Uint8Array | null {
    const name = address.slice(address.lastIndexOf('/') + 1);
    this.requested.push(name);
    const file = join(this.folder, name);
    const bytes = existsSync(file) ? new Uint8Array(readFileSync(file)) : null;
    return bytes && this.tamper ? this.tamper(name, bytes) : bytes;
  }
}
