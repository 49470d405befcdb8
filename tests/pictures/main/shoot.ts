import { openMain } from './openMain';
import { scenes } from './scenes';

/**
 * Takes pictures of the main screen, drawn by a client that is logged in to the peer:
 * `npx tsx tests/pictures/main/shoot.ts /tmp 720x1280,1024x1366 still,more` writes /tmp/main-still-720x1280.png and so on.
 * A third number is the device's pixel ratio. Without names it takes all scenes.
 */
const [folder = '.', sizes = '720x1280', names = Object.keys(scenes).join()] = process.argv.slice(2);
const main = await openMain();
for (const size of sizes.split(',')) {
  const [width, height, ratio] = size.split('x').map(Number);
  for (const name of names.split(',')) {
    await main.startPeer();
    const page = await main.open({ width, height, ratio }, 'all');
    await page.waitForTimeout(2500);
    await scenes[name](page, main);
    await page.waitForTimeout(600);
    await page.screenshot({ path: `${folder}/main-${name}-${size}.png` });
    await page.close();
  }
}
await main.close();
process.exit();
