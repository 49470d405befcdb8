/*
 * Checks how archives are unpacked and how files are written, with the host's files and local
 * storage replaced by stores in memory. One small archive, built when the module loads, serves the
 * reading tests, and `renamed` makes the variants that must be refused. The managers write through
 * the shared host objects, so these are replaced before each test.
 */
import { zipSync } from 'fflate';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { files, MemoryFiles, useFiles } from '#engine/host/files';
import { localStorage, MemoryStorage, useLocalStorage } from '#engine/host/localStorage';
import { FileSystemManager } from './FileSystemManager';
import { LocalStorageFileSystemManager } from './LocalStorageFileSystemManager';
import { userDataFileSystemManager } from './UserDataFileSystem';
import { ZipUtils } from './ZipUtils';

const text = (s: string) => new TextEncoder().encode(s);
/**
 * Holds a folder entry, a deflated file with a name beyond ASCII and, by level 0, a stored file,
 * so that both ways of reading run.
 */
const archive = zipSync({ 'a/': text(''), 'a/名.bytes': text('deflated '.repeat(99)), plain: [text('stored'), { level: 0 }] });

/** A copy of the archive in which one file name is replaced by another of the same length. */
function renamed(from: string, to: string): Uint8Array {
  // Latin-1 maps each byte to one character and back, so the binary parts survive. The name occurs
  // in the local header and in the central directory; an equal length keeps all offsets valid.
  const latin = Buffer.from(zipSync({ [from]: text('x') })).toString('latin1');
  return Buffer.from(latin.replaceAll(from, to), 'latin1');
}

beforeEach(() => {
  useFiles(new MemoryFiles());
  useLocalStorage(new MemoryStorage());
});
// Removes the host with the failing `writeText` after its test.
afterEach(() => useFiles(new MemoryFiles()));

describe('ZipUtils', () => {
  it('reads stored and deflated entries, and no folders', async () => {
    const entries = await ZipUtils.loadAsync(archive);
    expect([...entries].map(([name, bytes]) => [name, new TextDecoder().decode(bytes)])).toEqual([
      ['a/名.bytes', 'deflated '.repeat(99)],
      ['plain', 'stored'],
    ]);
  });

  // `slice(40)` keeps the end record, but the offsets in it then point 40 bytes too far.
  it.each([
    ['too short', new Uint8Array(5), 'end of central directory not found'],
    ['cut off in front', archive.slice(40), 'Invalid zip'],
    ['above its folder', renamed('aaaaaaa', '../../x'), 'leaves its folder'],
    ['absolute', renamed('aaaa', '/etc'), 'leaves its folder'],
    ['with a drive', renamed('aaaa', 'c:/x'), 'leaves its folder'],
    ['with a backslash', renamed('aaaa', '..\\x'), 'leaves its folder'],
  ])('refuses an archive: %s', async (_, bytes, message) => {
    await expect(ZipUtils.loadAsync(bytes)).rejects.toThrow(message);
  });
});

describe('the folder of a native build', () => {
  const fs = userDataFileSystemManager;

  it('unpacks beside the archive, which goes', async () => {
    fs.writeFileSync('bundle.zip', archive);
    expect(await fs.unzip('bundle.zip')).toBe(true);
    expect(await fs.readFile('plain')).toBe('stored');
    expect([fs.existsSync('a/名.bytes'), fs.existsSync('bundle.zip')]).toEqual([true, false]);
  });

  it('writes nothing of an evil archive', async () => {
    vi.spyOn(console, 'error').mockReturnValueOnce();
    fs.writeFileSync('bundle.zip', renamed('aaaa', '../x'));
    expect(await fs.unzip('bundle.zip')).toBe(false);
    // Asks the host directly, since "../x" would land outside the manager's own folder.
    expect(files.exists(`${files.writablePath}x`)).toBe(false);
    // The archive is removed after a failure too.
    expect(fs.existsSync('bundle.zip')).toBe(false);
  });

  it('keeps the old file when a write breaks off', () => {
    fs.writeFileSync('map.json', 'old');
    // Keeps the present object, because `files` refers to the replacement after `useFiles`. The
    // replacement inherits everything but `writeText` from it.
    const host = files;
    useFiles(
      Object.assign(Object.create(host), {
        // Leaves a partial text before it fails, so a write straight to "map.json" would lose
        // "old".
        writeText(path: string) {
          host.writeText(path, 'ha');
          throw new Error('disk full');
        },
      }),
    );
    expect(() => fs.writeFileSync('map.json', 'half of it')).toThrow('disk full');
    expect(fs.readFileSync('map.json')).toBe('old');
  });
});

describe('local storage in place of files', () => {
  it('serves once it was chosen', async () => {
    FileSystemManager.Instance.useLocalStorage();
    await FileSystemManager.Instance.appendFile('log', 'x');
    await FileSystemManager.Instance.appendFile('log', '名');
    expect(localStorage.getItem('log')).toBe('x名');
    // Size counts UTF-8 bytes: 1 for "x" and 3 for "名".
    expect(await FileSystemManager.Instance.getFileSize('log')).toBe(4);
  });

  it('unpacks into memory alone', async () => {
    const output = new Map<string, Uint8Array>();
    // The bytes are passed in and the entries go to `output`, so local storage must stay empty.
    expect(await new LocalStorageFileSystemManager().unzip('bundle.zip', '', archive, output)).toBe(true);
    expect([...output.keys()]).toEqual(['a/名.bytes', 'plain']);
    expect(localStorage.keys()).toEqual([]);
  });
});
