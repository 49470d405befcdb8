import { localStorage } from '#engine/host/localStorage';
import { Logger } from '../log/Logger';

const logger = new Logger('deviceNotes');
const unsaved = new Map<string, string>();

/** Texts in local storage, without the index of `StorageManager`. If the storage is full, a text is kept in memory until the game ends. */
export const deviceNotes = {
  get: (key: string): string | null => unsaved.get(key) ?? localStorage.getItem(key),
  set(key: string, text: string): void {
    unsaved.delete(key);
    try {
      localStorage.setItem(key, text);
    } catch (error) {
      unsaved.set(key, text);
      logger.warn(`"${key}" isn't saved:`, error);
    }
  },
  remove(key: string): void {
    unsaved.delete(key);
    localStorage.removeItem(key);
  },
};
