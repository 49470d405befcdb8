import { files } from '#engine/host/files';

/** Writes files below the writable path, and creates missing folders. It remembers which folders exist. */
export class UpdateStore {
  private readonly createDirectoriesCache = new Set<string>();

  normalizeFileName(path: string): string {
    return path.replace(/[\\/]+/g, '/');
  }
  /** Creates the folder if it is missing. Returns its path with a slash at the end. */
  createDirectories(directory: string): string {
    const known = this.createDirectoriesCache;
    const whole = `${this.normalizeFileName(directory).replace(/\/$/, '')}/`;
    if (known.has(whole)) return whole;
    try {
      if (!files.isDirectory(whole)) files.makeDirectory(whole);
    } catch (cause) {
      throw new Error(`Unable to create directory ${whole}: ${cause}`, { cause });
    }
    known.add(whole);
    return whole;
  }
  writeFile(bytes: Uint8Array, path: string): void {
    if (!(bytes instanceof Uint8Array)) throw new TypeError('only bytes can be written');
    const place = this.normalizeFileName(path);
    const end = place.lastIndexOf('/') + 1;
    try {
      files.writeBytes(this.createDirectories(place.slice(0, end)) + place.slice(end), bytes);
    } catch (cause) {
      throw new Error(`Unable to write file ${path}: ${cause}`, { cause });
    }
  }
  /** Removes a folder and everything in it. */
  remove(directory: string): void {
    files.remove(directory);
    this.createDirectoriesCache.clear();
  }
}
