import { type Browser, chromium } from 'playwright-core';
import { findChromium } from './install.mjs';

/** Makes a Chromium without a screen draw WebGL. Else tests would pass on nothing. */
const softwareGraphics = ['--use-angle=swiftshader', '--enable-unsafe-swiftshader'];

export const launchChromium = (more: string[] = []): Promise<Browser> =>
  chromium.launch({ executablePath: findChromium(), args: [...softwareGraphics, ...more] });
