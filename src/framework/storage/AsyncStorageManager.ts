import { localStorage } from '#engine/host/localStorage';
import { nameClass } from '../base/classNames';
import { SingletonComponent } from '../base/SingletonComponent';
import { Storage } from './Storage';

/** Stores long texts by name. They are written and read in pieces, one a frame. */
export class AsyncStorageManager extends SingletonComponent<AsyncStorageManager>('pn.AsyncStorageManager') {
  private readonly storages = new Map<string, Storage>();

  /** Stores a text. Rejects if the device's storage is full. */
  async set(name: string, text: string): Promise<void> {
    await new Promise((resolve, reject) => {
      const writing = this.getStorage(name).set(text);
      writing.onCompleted(resolve);
      writing.onFailed(reject);
    });
  }
  async get(name: string): Promise<string> {
    return (await new Promise<string | undefined>(resolve => this.getStorage(name).get().onCompleted(resolve))) ?? '';
  }

  /** Finishes all pending reads and writes of a name at once. */
  finish(name: string): void {
    this.storages.get(name)?.finish();
  }
  finishAll(): void {
    for (const storage of this.storages.values()) storage.finish();
  }

  /** Clears the whole local storage, including other code's data. */
  removeAll(): void {
    localStorage.clear();
  }

  getStorage(name: string): Storage {
    let storage = this.storages.get(name);
    if (!storage) this.storages.set(name, (storage = new Storage(name)));
    return storage;
  }

  override update(): void {
    for (const storage of this.storages.values()) storage.next();
  }
}
nameClass('pn.AsyncStorageManager', AsyncStorageManager);
