import { createHash } from 'node:crypto';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { strToU8, zipSync } from 'fflate';
import { vi } from 'vitest';
import type { Table } from '#content/table';
import { MemoryFiles } from '#engine/host/files';
import { MemoryStorage } from '#engine/host/localStorage';
import { ContentFiles } from '#peer/content/ContentFiles';
import { joinInMemory } from '#peer/memory';
import { Peer } from '#peer/Peer';
import { Problems } from '#scripts/content/problems';
import { encodeTables } from '#scripts/content/tables';

const digest = (bytes: Uint8Array) => createHash('md5').update(bytes).digest('hex');

/** A content server whose files can be published anew, as the content build does it. */
export class TestContent {
  readonly files: ContentFiles;
  private readonly folder = mkdtempSync(join(tmpdir(), 'content-'));

  constructor(tables: Table[]) {
    this.files = new ContentFiles(this.folder);
    this.publish(tables);
  }

  /** Writes all files anew. `entries` go into the archive beside the tables, `names` into the digest map. */
  publish(tables: Table[], entries: Record<string, Uint8Array> = {}, names: Record<string, string> = {}): void {
    const encoded = encodeTables(
      tables.map(value => ({ file: value.key, value })),
      new Set(),
      new Problems(),
    );
    const digestNames: Record<string, string> = {};
    const add = (name: string, bytes: Uint8Array) => {
      const [stem, ending] = name.split('.');
      const digestName = `${stem!.replace('#', '_')}_${digest(bytes)}.${ending}`;
      digestNames[name] = digestName;
      this.write(digestName, bytes);
      return [digestName, bytes] as const;
    };
    rmSync(join(this.folder, 'server'), { recursive: true, force: true });
    mkdirSync(join(this.folder, 'server'));
    const stored = [...encoded].map(([name, bytes]) => add(name, bytes));
    add('bundle.zip', zipSync({ ...Object.fromEntries(stored), ...entries }));
    const map = strToU8(JSON.stringify({ ...digestNames, ...names }));
    this.write(`config_md5_${digest(map)}.json`, map);
    this.write('NewNotice.json', strToU8('{"isprpup":true,"content":"hello"}'));
    writeFileSync(join(this.folder, 'current.json'), JSON.stringify({ configMD5: digest(map) }));
  }
  close(): void {
    rmSync(this.folder, { recursive: true });
  }

  private write(name: string, bytes: Uint8Array): void {
    writeFileSync(join(this.folder, 'server', name), bytes);
  }
}

/** What stays on a device from one start to the next. */
export class Device {
  readonly files = new MemoryFiles();
  readonly storage = new MemoryStorage();
  readonly keepsFiles: boolean;

  constructor(keepsFiles = true) {
    this.keepsFiles = keepsFiles;
  }

  /** The names of the content files on the device. */
  list(): string[] {
    const all = (this.files as unknown as { files: Map<string, unknown> }).files;
    return [...all.keys()].map(path => path.replace('/data/userData/', '')).sort();
  }
  write(name: string, content: string | Uint8Array): void {
    this.files.makeDirectory('/data/userData/');
    if (typeof content === 'string') this.files.writeText(`/data/userData/${name}`, content);
    else this.files.writeBytes(`/data/userData/${name}`, content);
  }
}

// Each start adds listeners for unhandled errors, and so many would exceed the default limit.
process.setMaxListeners(50);

/** Loads the client's modules anew, as in a fresh process. */
export async function startClient(device: Device, content: ContentFiles) {
  vi.resetModules();
  const [{ useFiles }, { useLocalStorage }, { useHttpTransport }, { openScene }] = await Promise.all([
    import('#engine/host/files'),
    import('#engine/host/localStorage'),
    import('#engine/host/http'),
    import('#engine/scene'),
  ]);
  const [{ Framework, FrameworkConfig }, { ConfigModule }, { ResManager }] = await Promise.all([
    import('#framework/Framework'),
    import('#framework/config/ConfigModule'),
    import('#framework/content/ResManager'),
  ]);
  useFiles(device.files);
  useLocalStorage(device.storage);
  openScene();
  ResManager.setSupportFileSystem(device.keepsFiles);
  ConfigModule.bindRequiredConfig();

  const peer = await Peer.open({ trafficKey: '0123456789abcdef', content });
  const { http } = joinInMemory(peer);
  const requests: string[] = [];
  useHttpTransport(call => {
    // Leaves out the digests, which differ in every copy of the content.
    requests.push(call.url.replace(/^.*\//, '').replace(/\?.*|_[0-9a-f]{32}/g, ''));
    return http(call);
  });
  const initialize = (map = `config_md5_${content.configMD5}.json`) =>
    Framework.Instance.initialize(new FrameworkConfig(`http://${peer.address}/content/`, map));
  return { initialize, ConfigModule, ResManager, requests, peer };
}

/** Runs the part of a launch that loads the content. */
export async function start(device: Device, content: ContentFiles) {
  const client = await startClient(device, content);
  await client.initialize();
  return { ...client, complete: await client.ConfigModule.loadZipConfig() };
}
