/** Paints contact sheets of all drawings: npx tsx scripts/art/contact-sheet.ts [folder] [sheet ...]; fails when a picture is blank. */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { build } from 'esbuild';
import { chromium } from 'playwright-core';
import type { Picture } from './contact-page';

const here = fileURLToPath(new URL('.', import.meta.url));
const [folder = join(here, '../../.cache/art'), ...wanted] = process.argv.slice(2);
const { SCALE = '2', WIDTH = '1000', CHROMIUM = '/usr/bin/chromium' } = process.env;

const bundle = await build({
  entryPoints: [join(here, 'contact-page.ts')],
  bundle: true,
  write: false,
  format: 'iife',
  loader: { '.woff2': 'dataurl' },
});
const browser = await chromium.launch({ executablePath: CHROMIUM, args: ['--no-sandbox'] });
let failed = false;
try {
  const page = await browser.newPage();
  page.on('pageerror', error => {
    console.error(error);
    failed = true;
  });
  const font = readFileSync(join(here, '../../node_modules/@fontsource/lilita-one/files/lilita-one-latin-400-normal.woff2')).toString(
    'base64',
  );
  await page.setContent(`<style>@font-face { font-family: "Lilita One"; src: url(data:font/woff2;base64,${font}) }</style>`);
  await page.evaluate(() => document.fonts.load('30px "Lilita One"'));
  await page.addScriptTag({ content: bundle.outputFiles[0].text });
  mkdirSync(folder, { recursive: true });
  const names = wanted.length ? wanted : ((await page.evaluate('sheetNames()')) as string[]);
  for (const name of names) {
    const picture = (await page.evaluate(`paintSheet('${name}', ${WIDTH}, ${SCALE})`)) as Picture;
    writeFileSync(join(folder, `${name}.png`), Buffer.from(picture.data, 'base64'));
    console.log(`${name}.png${picture.blank.length ? `, blank: ${picture.blank.join(' ')}` : ''}`);
    failed ||= picture.blank.length > 0;
  }
} finally {
  await browser.close();
}
process.exitCode = failed ? 1 : 0;
