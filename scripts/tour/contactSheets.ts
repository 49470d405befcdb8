/*
 * Tiles a folder's JPEG pictures onto numbered sheets by having a browser page lay them out in a
 * grid and taking a screenshot of it. The pictures are embedded as base64, so the page itself
 * reads nothing from the disk. Removal finds the sheets again by their unbroken numbering from 1.
 */
import { existsSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import type { Browser } from 'playwright-core';

const width = 1900;
const layouts = { upright: { columns: 5, rows: 2 }, wide: { columns: 3, rows: 4 } };

const figure = (folder: string, file: string): string =>
  `<div>${file.replace('.jpg', '')}<img src="data:image/jpeg;base64,${readFileSync(join(folder, file), 'base64')}"></div>`;

/** Puts a folder's pictures with their names on sheets beside the folder. Returns the sheets' paths. */
export async function contactSheets(browser: Browser, folder: string, layout: keyof typeof layouts): Promise<string[]> {
  const { columns, rows } = layouts[layout];
  const style = `body { margin: 0; display: grid; grid-template-columns: repeat(${columns}, minmax(0, 1fr)); gap: 6px; background: #111 }
    div { overflow: hidden; white-space: nowrap; color: #fff; font: 16px/24px sans-serif } img { display: block; width: 100% }`;
  const page = await browser.newPage({ viewport: { width, height: 100 } });
  // Sorted as text, so numbers in the names need leading zeros: "10" would come before "2".
  const pictures = readdirSync(folder).sort();
  const sheets = [] as string[];
  while (pictures.length) {
    // Taking the files out of the list ends the loop. With 5 × 2 places, 23 pictures give sheets
    // of 10, 10 and 3.
    const figures = pictures.splice(0, columns * rows).map(file => figure(folder, file));
    await page.setContent(`<!doctype html><style>${style}</style>${figures.join('')}`);
    sheets.push(`${folder}-${sheets.length + 1}.jpg`);
    await page.screenshot({ path: sheets.at(-1), fullPage: true, quality: 88 });
  }
  await page.close();
  return sheets;
}

/** Removes a folder of pictures, and the sheets made from it. */
export function clearSheets(folder: string): void {
  rmSync(folder, { recursive: true, force: true });
  for (let sheet = 1; existsSync(`${folder}-${sheet}.jpg`); sheet++) rmSync(`${folder}-${sheet}.jpg`);
}
