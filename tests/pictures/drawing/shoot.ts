import { openPage } from './openPage';

/** Takes a picture of a view of this folder: `npx tsx tests/pictures/drawing/shoot.ts map /tmp/map.png 720 1280 1`. */
const [view = 'map', path = 'drawing.png', width = '720', height = '1280', ratio = '1'] = process.argv.slice(2);
const { page, close } = await openPage('tests/pictures/drawing/page.ts', {
  query: `view=${view}`,
  width: +width,
  height: +height,
  ratio: +ratio,
});
page.on('console', message => console.log(message.text()));
await page.waitForFunction('globalThis.result', null, { timeout: 30_000 });
await page.waitForTimeout(500);
console.log(await page.evaluate('JSON.stringify(globalThis.result)'));
await page.screenshot({ path });
await close();
