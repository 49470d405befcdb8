/*
 * Paints three sheets in two pages, one with the browser's own paths and one with recorded ones,
 * and compares their pixels in the first page.
 */
import { expect, it } from 'vitest';
import { sampleSettings } from '#scripts/builds/buildClient';
import { openPage } from './drawing/openPage';

// The page is built with this setting, and can't start without it.
process.env.VITE_TRAFFIC_KEY ??= sampleSettings.VITE_TRAFFIC_KEY;

it("recorded paths paint the same as the browser's own", async () => {
  const [own, recorded] = await Promise.all(['own', 'recorded'].map(query => openPage('tests/browser/miniGame/paintings.ts', { query })));
  // The page sets this global last, after its drawings have loaded.
  for (const { page } of [own, recorded]) await page.waitForFunction('globalThis.difference', null, { timeout: 240_000 });
  const differences: Record<string, number> = {};
  for (const sheet of ['icons', 'ui', 'portraits']) {
    const [a, b] = await Promise.all([own, recorded].map(({ page }) => page.evaluate(`paintSheet('${sheet}', 1000, 1).data`)));
    differences[sheet] = await own.page.evaluate(`difference(${JSON.stringify(a)}, ${JSON.stringify(b)})`);
  }
  await Promise.all([own.close(), recorded.close()]);
  // Of a million colour values, fewer than 100 may differ visibly. The message names the share of
  // each sheet.
  expect(Math.max(...Object.values(differences)), JSON.stringify(differences)).toBeLessThan(0.0001);
});
