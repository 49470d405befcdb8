/*
 * Tests the update manager against a simulated device and host. Versions are small sets of files
 * that are published, installed and then compared with what the next start would load. The groups
 * cover ordinary updates, interruptions at any write, and content that must be refused. Besides
 * the result, many tests check which files were requested and which folders remain, because an
 * update may only fetch what changed and must not leave remains behind. Each test gets its own
 * device.
 */
import { existsSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type GameFiles, manifestOf } from '#peer/update/UpdateHost';
import { Device } from './Device';

/**
 * The three versions differ so that each step has changed, unchanged, added or removed files: the
 * second drops `res/gone.png` and adds `res/a/new.png`.
 */
const packaged: GameFiles = { 'main.js': 'old main', 'src/game.js': 'old game', 'src/same.js': 'same', 'res/gone.png': 'gone' };
const second: GameFiles = { 'main.js': 'new main', 'src/game.js': 'new game', 'src/same.js': 'same', 'res/a/new.png': 'new' };
/**
 * Against the second version only `main.js` and `src/same.js` change.
 */
const third: GameFiles = { 'main.js': 'third main', 'src/game.js': 'new game', 'src/same.js': 'same too', 'res/a/new.png': 'new' };

let device: Device;
beforeEach(() => {
  // Silenced because many tests provoke failures on purpose.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'info').mockImplementation(() => {});
  device = new Device(packaged);
});
afterEach(() => {
  device.destroy();
  vi.restoreAllMocks();
});
/**
 * Lists the update folders, which are named after the package's version and a running number, such
 * as "24.08.1@1".
 */
const foldersOnDevice = (): string[] => readdirSync(join(device.folder, 'data'));

describe('an update', () => {
  it('fetches the files that changed, and the next start runs them', async () => {
    expect(await device.update(device.host.publish(second))).toBe(true);
    expect(device.runs(second)).toBe(true);
    // One manifest and three files: `main.js`, `src/game.js` and `res/a/new.png`. `src/same.js`
    // comes from the package.
    expect(device.host.requested).toHaveLength(1 + 3);
    // Emptied so that the next count covers the second update alone.
    device.host.requested.length = 0;
    expect(await device.update(device.host.publish(third))).toBe(true);
    expect(device.runs(third)).toBe(true);
    // The manifest, `main.js` and `src/same.js`. The other two are taken over from the previous
    // update.
    expect(device.host.requested).toHaveLength(1 + 2);
  });

  it('requests nothing if it is already installed', async () => {
    const digest = device.host.publish(second);
    await device.update(digest);
    device.host.requested.length = 0;
    expect(await device.update(digest)).toBe(false);
    expect(device.host.requested).toEqual([]);
  });

  it('that only removes files is recorded, too', async () => {
    await device.update(device.host.publish(second));
    const { 'res/a/new.png': _, ...rest } = second;
    const manager = device.start();
    manager.setRemoteManifestMD5(device.host.publish(rest));
    // There is an update although no byte has to be fetched, because the list of files is
    // different.
    expect([await manager.checkUpdate(), manager.getUpdateSizeText()]).toEqual([true, '0 B']);
    await manager.startUpdate(() => {});
    expect(device.runs(rest)).toBe(true);
    // The second update has its own folder, and the removed file must not be carried over into it.
    expect(existsSync(join(device.folder, 'data/24.08.1@2/res/a/new.png'))).toBe(false);
  });

  it.each([
    ['damaged', (file: string) => writeFileSync(file, '')],
    ['deleted', (file: string) => rmSync(file)],
  ])('repairs a file that was %s on the device', async (_, harm) => {
    await device.update(device.host.publish(second));
    // `src/game.js` is the same in the second and third versions, so the new update would take it
    // from this folder. The harmed copy must be noticed and fetched again.
    harm(join(device.folder, 'data/24.08.1@1/src/game.js'));
    await device.update(device.host.publish(third));
    expect(device.runs(third)).toBe(true);
  });

  it.each([
    ['the last update', 'data/24.08.1@1'],
    ['the app package', 'package1'],
  ])('fetches what it can no longer compare if the list of %s is damaged', async (_, folder) => {
    // In the package's case there must be no earlier update, whose list could be used instead.
    if (folder !== 'package1') await device.update(device.host.publish(second));
    // Cut off in the middle, so it can't be parsed as JSON.
    writeFileSync(join(device.folder, folder, 'project.manifest'), '{"assets":{"main.js"');
    device.host.requested.length = 0;
    expect(await device.update(device.host.publish(third))).toBe(true);
    expect(device.runs(third)).toBe(true);
    // The manifest and all four files, even those whose content the device still has.
    expect(device.host.requested).toHaveLength(1 + Object.keys(third).length);
  });

  it('for an earlier app package is ignored, and deleted once the game has been reached', async () => {
    const digest = device.host.publish(second);
    await device.update(digest);
    // The storage still points to the update made for the earlier package, yet the packaged files
    // must run.
    device.install(packaged, '24.09.1');
    expect(device.runs(packaged)).toBe(true);
    // The same digest counts as a new update here, since it was installed for another package.
    expect(await device.update(digest)).toBe(true);
    expect(device.runs(second)).toBe(true);
    device.start().clearOldWritePath();
    // The folder of the earlier package's update is gone, while the one in use stays.
    expect(foldersOnDevice()).toEqual(['24.09.1@1']);
  });

  it.each(['..', '.', '', 'a/../..', '../cdn'])('never deletes or writes outside its own folder, with version "%s"', async version => {
    device.install(packaged, version);
    // Seen from the data folder, this path leads to the host's files, outside of what the app may
    // delete.
    device.storage.setItem('LocalWritePath', '../cdn');
    await device.update(device.host.publish(second));
    device.start().clearOldWritePath();
    // None of these versions can serve as a folder's name, so a fixed name takes its place.
    expect(foldersOnDevice()).toEqual(['remote-asset@1']);
    expect(device.runs(second)).toBe(true);
  });
});

describe('killed at any write', () => {
  const firstUpdate = { before: packaged, after: second, prepare: async () => {} };
  // Installs the second version undisturbed, so that the kill hits an update which replaces
  // another one. It reads `device` when called, as the loop below replaces the device.
  const laterUpdate = { before: second, after: third, prepare: async () => void (await device.update(device.host.publish(second))) };

  it.each([
    ['the first update', firstUpdate],
    ['a later update', laterUpdate],
  ])('%s leaves the old version or the new one', async (_, { before, after, prepare }) => {
    const ends = { old: 0, new: 0 };
    // Has no upper limit: it ends with the first attempt that gets through before its kill is due.
    for (let killedAt = 1; ; killedAt++) {
      // Each kill needs an untouched device. The first round discards the one from `beforeEach`,
      // and `afterEach` removes the last.
      device.destroy();
      device = new Device(packaged);
      await prepare();
      const digest = device.host.publish(after);
      // A kill rejects the update, which counts as not survived. The state on the disk is what
      // matters next.
      const survived = await device.update(digest, killedAt).catch(() => false);
      const isNew = device.runs(after);
      // A mixture of both versions would fail here, since `runs` compares every file of a version.
      expect(isNew || device.runs(before), `write ${killedAt}`).toBe(true);
      ends[isNew ? 'new' : 'old']++;
      // The next attempt must complete the update.
      await device.update(digest);
      // If the killed attempt had already switched to the new version, the repeated update has
      // nothing to do, and the files must be complete all the same.
      expect(device.runs(after), `after write ${killedAt}`).toBe(true);
      if (survived) break;
    }
    // Shows that kills really fell on both sides of the switch.
    expect(ends.old).toBeGreaterThan(10);
    // The surviving round adds one itself, so at least one killed attempt must have ended with the
    // new version, too.
    expect(ends.new).toBeGreaterThan(1);
  });
});

describe('refuses', () => {
  // Changes one bit of the second byte. The length stays the same, so a comparison of sizes alone
  // wouldn't notice.
  const flip = (bytes: Uint8Array): Uint8Array => bytes.map((b, i) => (i === 1 ? b ^ 1 : b));
  // Requested names keep the file's extension, which tells the scripts from the manifest.
  const isGame = (name: string): boolean => name.endsWith('.js');

  it.each<[string, (name: string, bytes: Uint8Array) => Uint8Array | null]>([
    ['a tampered file', (name, bytes) => (isGame(name) ? flip(bytes) : bytes)],
    ['a file that was cut', (name, bytes) => (isGame(name) ? bytes.slice(0, -1) : bytes)],
    ['an outdated file', (name, bytes) => (isGame(name) ? new TextEncoder().encode('old main') : bytes)],
    ['a missing file', (name, bytes) => (isGame(name) ? null : bytes)],
    ['a tampered manifest', (name, bytes) => (isGame(name) ? bytes : flip(bytes))],
    ['an outdated manifest', (name, bytes) => (isGame(name) ? bytes : new TextEncoder().encode(manifestOf(packaged)))],
  ])('%s, after three attempts', async (_, tamper) => {
    // Set before the update is requested, so it affects what the host delivers, not what is
    // published.
    device.host.tamper = tamper;
    await expect(device.update(device.host.publish(second))).rejects.toThrow();
    // Keeps the repeated requests and takes the first: from [m, a, a, a] the filter leaves [a, a],
    // so `bad` is a.
    const [bad] = device.host.requested.filter((name, i, all) => all.indexOf(name) !== i);
    expect(device.host.requested.filter(name => name === bad)).toHaveLength(3);
    expect(device.runs(packaged)).toBe(true);
    // Nothing of the refused update remains, not even an empty folder.
    expect(foldersOnDevice()).toEqual([]);
  });

  it.each(['../escaped.js', '/escaped.js', 'a/../../escaped.js', 'a\\..\\escaped.js', 'C:/escaped.js', 'a//escaped.js', './escaped.js'])(
    'a manifest that names the file %s',
    async path => {
      // The host publishes a manifest with a valid digest, so the path itself has to be the reason
      // for the refusal.
      const digest = device.host.publish({ ...second, [path]: 'out' });
      await expect(device.update(digest)).rejects.toThrow("outside the game's folder");
      expect(device.runs(packaged)).toBe(true);
    },
  );

  it('malformed digests, which could name other files of the host', async () => {
    await expect(device.update('../secret')).rejects.toThrow('no digest');
    // Here the manifest's own digest is right, but the one inside it is a path.
    const digest = device.host.publishManifest('{"assets":{"a.js":{"md5":"../../secret","size":1}}}');
    await expect(device.update(digest)).rejects.toThrow('without digest');
    // Both must be refused before a request is sent, not after the answer.
    expect(device.host.requested.some(name => name.includes('secret'))).toBe(false);
  });
});

// Below 1024 the size is shown in whole bytes; above it, 1536 / 1024 gives 1.50.
it.each([
  [1023, '1023 B'],
  [1536, '1.50 KB'],
  [3 * 1024 ** 2, '3.00 MB'],
])('%i bytes are shown as %s', (size, text) => {
  const manager = device.start();
  // Set directly, without a check for updates. Only `size` matters for the text.
  manager.updateAssets = new Set([{ md5: '', size, path: 'a', ext: '' }]);
  expect(manager.getUpdateSizeText()).toBe(text);
});

it('downloading and applying in two steps installs the same files', async () => {
  const manager = device.start();
  manager.setCDNRoot('http://files.test/cdn');
  manager.setRemoteManifestMD5(device.host.publish(second));
  await manager.checkUpdate();
  // Fetches the files without installing them, which `applyUpdate` does afterwards.
  await manager.downloadAssets(() => {});
  await manager.applyUpdate();
  expect(device.runs(second)).toBe(true);
  // Read from the disk, to show that the installed manifest records the extension with each file.
  expect(JSON.parse(readFileSync(`${manager.updatedManifestPath}`, 'utf8')).assets['main.js'].ext).toBe('.js');
});
