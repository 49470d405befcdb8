import { localStorage } from '#engine/host/localStorage';
import { Logger } from '../log/Logger';

const logger = new Logger('deviceNotes');
const unsavedNotes = new Map<string, string>();

/** Texts in local storage, without the index of `StorageManager`. If the storage is full, a text is kept in memory until the game ends. */
export const deviceNotes = {
  get: (key: string): string | null => unsavedNotes.get(key) ?? localStorage.getItem(key),
  set(key: string, text: string): void {
    unsavedNotes.delete(key);
    try {
      localStorage.setItem(key, text);
    } catch (error) {
      unsavedNotes.set(key, text);
      logger.warn(`"${key}" isn't saved:`, error);
    }
  },
  remove(key: string): void {
    unsavedNotes.delete(key);
    localStorage.removeItem(key);
  },
};
