/** `npm run build [-- settings.env]`: client, data and fonts in `dist/`, for any static web server or as a package for a mini-game host. */
import { parseArgs } from 'node:util';
import { buildClient, describeSizes } from './builds/buildClient';
import { buildPackage, describePackage, isPackaged } from './builds/buildPackage';
import { checkSettings } from './builds/checkSettings';
import { shortcomings } from './builds/shortcomings';
import { buildContent } from './content/build';
import { builtContent } from './content/built';
import { buildFonts } from './fonts';

const { values, positionals } = parseArgs({ options: { out: { type: 'string', default: 'dist' } }, allowPositionals: true });
// Node keeps variables that are already set, so the environment wins over files, and an earlier
// file over a later one. The check below needs them loaded.
for (const file of positionals) process.loadEnvFile(file);
const problems = checkSettings(process.env);
if (problems.length) {
  console.error(['Nothing was built. Give these in the environment, or in a file: npm run build -- my.env', ...problems].join('\n  '));
  process.exit(1);
}

// Has to come before the package is built, because `buildPackage` copies the built resources into
// it.
buildContent();
// A package gets only the font of numbers, which `buildPackage` cuts itself, so `buildFonts` runs
// for pages alone.
if (isPackaged(process.env.VITE_PLATFORM)) console.log(`${values.out}/: ${describePackage(await buildPackage(values.out))}`);
else {
  await buildFonts();
  console.log(`${values.out}/: ${describeSizes(await buildClient(values.out))}`);
}
console.log(`The content server needs the tables in ${builtContent()}/server/`);
for (const line of shortcomings(process.env)) console.log(line);
