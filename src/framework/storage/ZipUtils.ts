import { Inflate, inflateSync } from 'fflate';
import { type Pause, pauses } from '../util/pauses';
import { utf82str } from '../util/utf8';

const END_SIGNATURE = 0x06054b50;
const CENTRAL_SIGNATURE = 0x02014b50;
const LOCAL_SIGNATURE = 0x04034b50;
const END_SIZE = 22;
const MAX_COMMENT_SIZE = 0xffff;
/** Number of packed bytes inflated in one go. Slow devices manage this within a frame. */
const CHUNK_SIZE = 4096;

/** Reads ZIP archives of the content server: stored or deflated entries, without ZIP64 or encryption. */
export class ZipUtils {
  /** Unpacks an archive in small steps, so that frames aren't blocked. Returns the files by name. */
  static async loadAsync(archive: Uint8Array | ArrayBuffer): Promise<Map<string, Uint8Array>> {
    const bytes = archive instanceof Uint8Array ? archive : new Uint8Array(archive);
    const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
    const files = new Map<string, Uint8Array>();
    const pause = pauses();

    for (const entry of readEntries(bytes, view)) {
      if (!entry.name.endsWith('/')) files.set(entry.name, await unpack(entry, bytes, view, pause));
      await pause();
    }
    return files;
  }
}

interface Entry {
  name: string;
  method: number;
  size: number;
  headerOffset: number;
}

/** Reads the archive's central directory. */
function readEntries(bytes: Uint8Array, view: DataView): Entry[] {
  const end = findEnd(view);
  const count = view.getUint16(end + 10, true);
  let at = view.getUint32(end + 16, true);
  const list: Entry[] = [];

  for (let i = 0; i < count; i++) {
    if (view.getUint32(at, true) !== CENTRAL_SIGNATURE) throw new Error('Invalid zip: central directory header mismatch');
    const nameEnd = at + 46 + view.getUint16(at + 28, true);
    const name = utf82str(bytes.subarray(at + 46, nameEnd));
    // Checked here, since callers join the names to a folder and write there.
    if (!isInsideFolder(name)) throw new Error(`Invalid zip: entry leaves its folder: ${name}`);
    list.push({
      name,
      method: view.getUint16(at + 10, true),
      size: view.getUint32(at + 20, true),
      headerOffset: view.getUint32(at + 42, true),
    });
    at = nameEnd + view.getUint16(at + 30, true) + view.getUint16(at + 32, true);
  }
  return list;
}

/** Returns the position of the end record. An archive comment may follow it. */
function findEnd(view: DataView): number {
  const last = view.byteLength - END_SIZE;
  for (let at = last; at >= Math.max(0, last - MAX_COMMENT_SIZE); at--) if (view.getUint32(at, true) === END_SIGNATURE) return at;
  throw new Error('Invalid zip: end of central directory not found');
}

function isInsideFolder(name: string): boolean {
  return !/^\/|[\\:\0]/.test(name) && !name.split('/').includes('..');
}

/** Returns an entry's bytes. Large entries are inflated in steps. */
function unpack({ method, size, headerOffset }: Entry, bytes: Uint8Array, view: DataView, pause: Pause): Uint8Array | Promise<Uint8Array> {
  if (view.getUint32(headerOffset, true) !== LOCAL_SIGNATURE) throw new Error('Invalid zip: local file header mismatch');
  const start = headerOffset + 30 + view.getUint16(headerOffset + 26, true) + view.getUint16(headerOffset + 28, true);
  const packed = bytes.subarray(start, start + size);
  if (packed.length < size) throw new Error('Invalid zip: entry ends early');
  if (method === 0) return packed.slice();
  if (method === 8) return size > CHUNK_SIZE ? inflateInSteps(packed, pause) : inflateSync(packed);
  throw new Error(`Unsupported zip compression method: ${method}`);
}

async function inflateInSteps(packed: Uint8Array, pause: Pause): Promise<Uint8Array> {
  const parts: Uint8Array[] = [];
  const inflate = new Inflate(part => parts.push(part));
  for (let at = 0; at < packed.length; at += CHUNK_SIZE) {
    inflate.push(packed.subarray(at, at + CHUNK_SIZE), at + CHUNK_SIZE >= packed.length);
    await pause();
  }
  const whole = new Uint8Array(parts.reduce((length, part) => length + part.length, 0));
  let at = 0;
  for (const part of parts) {
    whole.set(part, at);
    at += part.length;
  }
  return whole;
}
