import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { buildContent } from '../content/build';
import { buildFonts } from '../fonts';
import { buildFor, type PlatformName } from './buildFor';

/** Mini-game hosts start no larger package; the rest has to come in parts. */
const LIMIT = 4 * 2 ** 20;

// Builds for every platform, or for those named, and prints how large they are.
const all = Object.keys(GAME_PLATFORM) as PlatformName[];
const named = process.argv.slice(2);
const unknown = named.filter(name => !all.includes(name as PlatformName));
if (unknown.length) throw new Error(`no such platform: ${unknown.join(', ')}`);

buildContent();
await buildFonts();

const megabytes = (bytes: number): string => `${(bytes / 2 ** 20).toFixed(2)} MB`;
let isTooLarge = false;
for (const platform of named.length ? (named as PlatformName[]) : all) {
  const { main, later, hosts } = await buildFor(platform);
  isTooLarge ||= main > LIMIT;
  const verdict = main > LIMIT ? 'TOO LARGE' : 'fits';
  const sizes = `main package ${megabytes(main)} of ${megabytes(LIMIT)}: ${verdict}; later ${megabytes(later)}`;
  console.log(`${platform.padEnd(36)} ${sizes}; host: ${hosts.join(', ') || 'plain'}`);
}
if (isTooLarge) process.exitCode = 1;
