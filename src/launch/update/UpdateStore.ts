import { files } from '#engine/host/files';

/** Writes below the writable path, making the folders on the way. Each folder is asked for once. */
export class UpdateStore {
  private readonly createDirectoriesCache = new Set<string>();

  normalizeFileName(path: string): string {
    return path.replace(/[\\/]+/g, '/');
  }
  /** Makes the folder unless it is there. Returns its path, ending in a slash. */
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
  /** Removes a folder with all that lies in it. */
  remove(directory: string): void {
    files.remove(directory);
    this.createDirectoriesCache.clear();
  }
}
