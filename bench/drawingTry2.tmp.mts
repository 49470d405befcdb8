/*
 * Opens the page once and evaluates a call on it for three numbers.
 */
import { openPage } from '../tests/pictures/drawing/openPage';
const { page, close } = await openPage('bench/drawingPage.ts');
await page.waitForFunction('globalThis.measures');
for (const n of [10, 2000, 10000]) console.log(n, await page.evaluate(`measures.parts(${n})`));
await close();
