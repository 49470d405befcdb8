/** Takes a picture of the client: `npm run picture -- "?page=hall" hall.png 720 1280 1`. */
import { chromium } from 'playwright-core';
import { findChromium } from './install.mjs';
import { serve } from './serve';

const [query = '', path = 'picture.png', width = '720', height = '1280', ratio = '1', seconds = '2'] = process.argv.slice(2);
const client = await serve();
const browser = await chromium.launch({ executablePath: findChromium(), args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader'] });
const page = await browser.newPage({ viewport: { width: +width, height: +height }, deviceScaleFactor: +ratio });
page.on('console', m => console.log(m.text()));
page.on('pageerror', e => console.log(e.stack));
await page.goto(client.address + query);
const name = new URLSearchParams(query).get('page');
// A development page bears its name once it is there.
if (name) await page.waitForFunction(`document.title === '${name}'`, null, { timeout: 120_000 });
else await page.waitForLoadState('networkidle');
await page.waitForTimeout(+seconds * 1000);
await page.screenshot({ path });
await browser.close();
await client.close();
process.exit(0);
