/*
 * Checks the cached values and the piecewise long texts against a local storage in memory. `start`
 * gives a test its own device and a new manager, and `director.tick` stands for a frame, in which
 * the asynchronous manager advances each text by one step.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { director } from '#engine/director';
import { localStorage, MemoryStorage, useLocalStorage } from '#engine/host/localStorage';
import { Node } from '#engine/node';
import { runScene } from '#engine/scene';
import { AsyncStorageManager } from './AsyncStorageManager';
import { Storage } from './Storage';
import { StorageManager } from './StorageManager';

/** Starts the game on a device whose local storage contains `stored`. */
function start(stored: Record<string, string> = {}): StorageManager {
  useLocalStorage(new MemoryStorage());
  for (const [key, text] of Object.entries(stored)) localStorage.setItem(key, text);
  // The storage must be filled before this, since the new manager reads the index and its values
  // once, when it is initialised.
  StorageManager.destroy();
  return StorageManager.Instance;
}

beforeEach(() => runScene(new Node('scene')));

describe('StorageManager', () => {
  it('reads what a former run indexed, from memory', () => {
    // `gone` is indexed without a value, and `b` holds an empty text, which has no number.
    const storage = start({ storageKeyFileName: 'a,gone', a: '12.7', b: '' });
    const read = vi.spyOn(localStorage, 'getItem');
    expect([storage.get('a'), storage.getNumber('a')]).toEqual(['12.7', 12]);
    // Has to precede the next reads: `gone` isn't in memory, so `get` asks local storage for it.
    expect(read).not.toHaveBeenCalled();
    expect([storage.get('gone'), storage.getNumber('b'), storage.getBoolean('b')]).toEqual([null, null, false]);
  });

  it('goes on from memory when the device is full', () => {
    const storage = start();
    const report = vi.spyOn(console, 'error').mockImplementation(() => {});
    vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
      throw new Error('no room');
    });
    storage.set('a', 'x');
    // The value enters memory before the write is tried. Writing the index fails too, so the first
    // report is the one about `a`.
    expect([storage.get('a'), report.mock.calls[0]?.[1]]).toEqual(['x', 'Error writing key a: no room']);
    vi.restoreAllMocks();
  });

  it('writes values through and keeps the index of its keys', () => {
    const storage = start({ foreign: 'x' });
    storage.setBoolean('a', true);
    // An empty id is ignored, so `K` gets no suffix until the id 1234 is set.
    storage.setUID('');
    storage.setNumberWithUID('K', 7);
    storage.setUID('1234');
    storage.setNumberWithUID('K', 8);
    expect(localStorage.getItem('storageKeyFileName')).toBe('a,K,K1234');
    expect([localStorage.getItem('a'), localStorage.getItem('K'), localStorage.getItem('K1234')]).toEqual(['true', '7', '8']);

    storage.removeWithUID('K');
    // The manager has neither read nor written this key, so it leaves the entry alone.
    storage.remove('foreign');
    expect(localStorage.getItem('storageKeyFileName')).toBe('a,K');
    expect(localStorage.getItem('foreign')).toBe('x');
  });
});

describe('long texts', () => {
  // 2500 characters make pieces of 1024, 1024 and 452.
  const long = 'ab'.repeat(1250);

  it('are cut into pieces, one a frame, and leave no old piece behind', async () => {
    start();
    const written = AsyncStorageManager.Instance.set('s', long);
    director.tick(0.016);
    expect(localStorage.keys()).toEqual(['s_0']);
    // Two frames write the remaining pieces. The third finds nothing left to do and ends the
    // operation, which resolves the promise.
    for (let i = 0; i < 3; i++) director.tick(0.016);
    await written;
    expect([0, 1, 2].map(n => localStorage.getItem(`s_${n}`)?.length)).toEqual([1024, 1024, 452]);

    const reading = AsyncStorageManager.Instance.get('s');
    AsyncStorageManager.Instance.finishAll();
    expect(await reading).toBe(long);

    // A new object doesn't know that three pieces are stored.
    const later = new Storage('s');
    // One piece is enough here, but the writing goes on while further pieces exist, and so removes
    // `s_1` and `s_2`.
    later.set('short');
    later.finish();
    expect(localStorage.keys()).toEqual(['s_0']);
  });

  it('tell when the device takes no more', async () => {
    start();
    const written = AsyncStorageManager.Instance.set('s', long);
    director.tick(0.016);
    // The first piece is stored by now, so the error arises in a later frame and must still reach
    // the promise.
    vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
      throw new Error('full');
    });
    director.tick(0.016);
    director.tick(0.016);
    await expect(written).rejects.toThrow('full');
    vi.restoreAllMocks();
  });

  it('clears its own pieces only', () => {
    // A piece is the name, an underscore and digits only: `s_0` and `s_12` go, while a trailing
    // letter, a missing underscore or missing digits keep the others.
    start({ s_0: 'x', s_12: 'x', s_0x: 'x', sound: 'x', s_: 'x' });
    new Storage('s').clear();
    expect(localStorage.keys()).toEqual(['s_0x', 'sound', 's_']);
  });
});
