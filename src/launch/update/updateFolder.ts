import { files } from '#engine/host/files';
import { localStorage } from '#engine/host/localStorage';
import { isPathPart } from './Manifest';

// Each update lies complete in a folder of its own, "<version of the package>@<number>". It takes effect when the folder's name is stored,
// in a single write. A new package ignores the updates of its predecessor.

/** The storage key for the name of the folder that the next start uses. */
export const LOCAL_WRITE_PATH = 'LocalWritePath';
export const manifestName = 'project.manifest';
const versionFile = 'version.txt';

export const folderPath = (name: string): string => `${files.writablePath}${name}`;

/**
 * The name from which this package's folder names are made. The package's own version file gives it, since an update may bring another one.
 */
export function packageFolder(): string {
  const name = files.exists(versionFile) ? files.readText(versionFile).trim() : '';
  return isPathPart(name) ? name : 'remote-asset';
}

/** The update's number, 0 for the package itself; undefined for a folder of another package. */
function numberOf(name: string): number | undefined {
  const base = packageFolder();
  if (name === base) return 0;
  const number = name.startsWith(`${base}@`) ? name.slice(base.length + 1) : '';
  return /^[1-9]\d*$/.test(number) ? Number(number) : undefined;
}
const nameOf = (number: number): string => (number ? `${packageFolder()}@${number}` : packageFolder());

/** The stored folder, if it belongs to this package and is complete. */
function storedFolder(): string | undefined {
  const stored = localStorage.getItem(LOCAL_WRITE_PATH);
  const isOurs = stored !== null && numberOf(stored) !== undefined;
  return isOurs && files.exists(`${folderPath(stored)}/${manifestName}`) ? stored : undefined;
}
/** The running version's folder. If no update is installed, the name stands for a folder that doesn't exist. */
export const runningFolder = (): string => storedFolder() ?? packageFolder();

/** The path of the folder whose files replace those of the package; undefined if no update is installed. */
export function updatedFilesPath(): string | undefined {
  const stored = storedFolder();
  return stored && folderPath(stored);
}

export const nextFolder = (running: string): string => nameOf((numberOf(running) ?? 0) + 1);

/** The folders that may be removed: those of the neighbouring updates, and one of a former package. */
export function unusedFolders(running: string): string[] {
  const number = numberOf(running) ?? 0;
  const stored = localStorage.getItem(LOCAL_WRITE_PATH) ?? '';
  const beside = [number - 1, number + 1].filter(n => n >= 0).map(nameOf);
  const isFormer = isPathPart(stored) && numberOf(stored) === undefined;
  return isFormer ? [...beside, stored] : beside.filter(name => name !== stored);
}
