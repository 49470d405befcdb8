import { openMain } from './openMain';

/** Takes pictures of the main screen: `npx tsx tests/pictures/main/shoot.ts /tmp 360x640x3,1024x1366 all`. */
const [folder = '.', sizes = '720x1280', query = ''] = process.argv.slice(2);
const main = await openMain();
for (const size of sizes.split(',')) {
  const [width, height, ratio] = size.split('x').map(Number);
  const page = await main.open({ width, height, ratio }, query);
  await page.waitForTimeout(2500);
  await page.screenshot({ path: `${folder}/main-${size}.png` });
  await page.close();
}
await main.close();
process.exit();
