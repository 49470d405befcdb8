import { type Browser, chromium } from 'playwright-core';
import { findChromium } from './install.mjs';

/** Options that make a headless Chromium draw WebGL. Without them, tests would pass without drawing anything. */
const softwareGraphics = ['--use-angle=swiftshader', '--enable-unsafe-swiftshader'];

export const launchChromium = (more: string[] = []): Promise<Browser> =>
  chromium.launch({ executablePath: findChromium(), args: [...softwareGraphics, ...more] });
