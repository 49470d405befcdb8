import { files } from '#engine/host/files';
import { localStorage } from '#engine/host/localStorage';
import { isPlainName } from './Manifest';

/**
 * Where updates lie. Each one is complete in a folder of its own, "<version of the package>@<number>", and takes effect when its name is
 * stored: that one write is the only moment between the old version and the new one. A new package begins anew.
 */

/** The storage key for the name of the folder from which the game's next start takes its files. */
export const LOCAL_WRITE_PATH = 'LocalWritePath';
export const manifestName = 'project.manifest';
const versionFile = 'version.txt';

export const folderPath = (name: string): string => `${files.writablePath}${name}`;

/** The name of the package's first folder. It comes from the package's own file, since an update may bring another one. */
export function packageFolder(): string {
  const name = files.exists(versionFile) ? files.readText(versionFile).trim() : '';
  return isPlainName(name) ? name : 'remote-asset';
}

/** How many updates the folder is away from the package; nothing when another package made it. */
function numberOf(name: string): number | undefined {
  const base = packageFolder();
  if (name === base) return 0;
  const number = name.startsWith(`${base}@`) ? name.slice(base.length + 1) : '';
  return /^[1-9]\d*$/.test(number) ? Number(number) : undefined;
}
const nameOf = (number: number): string => (number ? `${packageFolder()}@${number}` : packageFolder());

/** The folder of an update that belongs to this package and is complete. */
function storedFolder(): string | undefined {
  const stored = localStorage.getItem(LOCAL_WRITE_PATH);
  const isOurs = stored !== null && numberOf(stored) !== undefined;
  return isOurs && files.exists(`${folderPath(stored)}/${manifestName}`) ? stored : undefined;
}
/** The folder of the running version. Without an update that is the package's first one, which doesn't exist. */
export const runningFolder = (): string => storedFolder() ?? packageFolder();

/** The folder whose files go before those of the package, if there is one. The app's start asks for it. */
export function updatedFilesPath(): string | undefined {
  const stored = storedFolder();
  return stored && folderPath(stored);
}

export const nextFolder = (running: string): string => nameOf((numberOf(running) ?? 0) + 1);

/** The folders that aren't needed: what the updates before and after this one left behind, and that of a former package. */
export function unusedFolders(running: string): string[] {
  const number = numberOf(running) ?? 0;
  const stored = localStorage.getItem(LOCAL_WRITE_PATH) ?? '';
  const beside = [number - 1, number + 1].filter(n => n >= 0).map(nameOf);
  const isFormer = isPlainName(stored) && numberOf(stored) === undefined;
  return isFormer ? [...beside, stored] : beside.filter(name => name !== stored);
}
