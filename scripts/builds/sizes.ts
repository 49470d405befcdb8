/**
 * Builds the page with the adapters of each host, or of the named ones, and prints its size. Packages for mini-game hosts aren't measured
 * here.
 */
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { buildContent } from '../content/build';
import { buildFonts } from '../fonts';
import { buildClient, describeSizes, sampleSettings } from './buildClient';

const all = Object.keys(GAME_PLATFORM);
const named = process.argv.slice(2);
const unknown = named.filter(name => !all.includes(name));
if (unknown.length) throw new Error(`no such platform: ${unknown.join(', ')}`);

buildContent();
await buildFonts();
for (const platform of named.length ? named : all) {
  Object.assign(process.env, sampleSettings, { VITE_PLATFORM: platform });
  const built = await buildClient();
  console.log(`${platform.padEnd(36)} ${describeSizes(built)}; host: ${built.hosts.join(', ') || 'plain'}`);
}
