/**
 * Paints contact sheets of all drawings: node scripts/run.mjs scripts/art/contact-sheet.ts [folder] [sheet ...]; fails when a picture is
 * blank.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';
import { build, type Rolldown } from 'vite';
import texts from '#content/menu/texts';
import { sampleSettings } from '../builds/buildClient';
import { findChromium } from '../install.mjs';
import type { PaintedSheet } from './contact-page';

const here = fileURLToPath(new URL('.', import.meta.url));
/**
 * The first argument is always taken as the folder, so sheets can be named only after it.
 */
const [folder = join(here, '../../.cache/art'), ...wanted] = process.argv.slice(2);
const { SCALE = '2', WIDTH = '1000' } = process.env;
// Must be set before the build, which reads the variable from the environment. A value that is
// already set stays.
process.env.VITE_TRAFFIC_KEY ??= sampleSettings.VITE_TRAFFIC_KEY;

/**
 * The bundle stays in memory, as a self-contained script that `addScriptTag` can run without
 * loading modules.
 */
const [{ output }] = (await build({
  configFile: false,
  logLevel: 'error',
  build: { write: false, lib: { entry: join(here, 'contact-page.ts'), name: 'page', formats: ['iife'] } },
})) as Rolldown.RolldownOutput[];
const browser = await chromium.launch({ executablePath: findChromium() });
const packages = join(here, '../../node_modules');
const styles = ['@fontsource-variable/noto-serif-sc/index.css', '@fontsource/lilita-one/index.css'];
const head = `<!doctype html><meta charset="utf-8">${styles.map(style => `<link rel="stylesheet" href="/${style}">`).join('')}`;
/**
 * The browser loads only those parts of a font that cover the given text, so each font is listed
 * with the characters to load.
 */
const fonts = [
  ['900 30px "Noto Serif SC Variable"', `${Object.values(texts).join('')}×`],
  ['30px "Lilita One"', '0123456789'],
];
let failed = false;
try {
  const page = await browser.newPage();
  page.on('pageerror', error => {
    console.error(error);
    failed = true;
  });
  // Fonts come straight from the packages; nothing is fetched.
  await page.route('**/*', route => {
    // The root path gets the page itself, any other path a file from `node_modules`. The style
    // sheets' relative font addresses resolve in the same way.
    const path = new URL(route.request().url()).pathname;
    return path === '/' ? route.fulfill({ contentType: 'text/html', body: head }) : route.fulfill({ path: join(packages, path) });
  });
  // Nothing has to listen at this address, since the route above answers the request.
  await page.goto('http://127.0.0.1/');
  // Fonts must be ready before painting: a canvas doesn't wait for them and would draw the text in
  // a fallback font.
  await page.evaluate(texts => Promise.all(texts.map(([font, text]) => document.fonts.load(font, text))), fonts);
  await page.addScriptTag({ content: output[0].code });
  mkdirSync(folder, { recursive: true });
  const names = wanted.length ? wanted : ((await page.evaluate('sheetNames()')) as string[]);
  for (const name of names) {
    // The settings are strings, but pasted into the expression they become number literals.
    const picture = (await page.evaluate(`paintSheet('${name}', ${WIDTH}, ${SCALE})`)) as PaintedSheet;
    writeFileSync(join(folder, `${name}.png`), Buffer.from(picture.data, 'base64'));
    console.log(`${name}.png${picture.blank.length ? `, blank: ${picture.blank.join(' ')}` : ''}`);
    // A blank picture doesn't stop the run, so the remaining sheets are still written and the exit
    // code tells of the failure at the end.
    failed ||= picture.blank.length > 0;
  }
} finally {
  await browser.close();
}
process.exitCode = failed ? 1 : 0;
