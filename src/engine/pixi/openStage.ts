// mini-game hosts and strict pages don't let PixiJS make code from texts
import 'pixi.js/unsafe-eval';
import { Ticker, WebGLRenderer } from 'pixi.js';
import { useBackend } from '../backend';
import { DirectorEvent, director } from '../director';
import { screen } from '../screen';
import { fitTextsToLateFace, loadFaces } from './faces';
import { PixiBackend } from './pixiBackend';

export interface Stage {
  readonly backend: PixiBackend;
  /** Ticks the director once for each frame of the host. */
  start(): void;
  stop(): void;
}

/**
 * Draws on a canvas element, which fills its window. To be awaited before the first node is made. What is drawn follows the
 * size of the window.
 */
export async function openStage(canvas: HTMLCanvasElement, background = 0x0b1226): Promise<Stage> {
  const renderer = new WebGLRenderer();
  await renderer.init({ canvas, background, antialias: false, autoDensity: true, skipExtensionImports: true, gcActive: false });
  // its own round at every frame would only look for unused things, and here nothing is
  Ticker.system.stop();
  fitWindow(canvas);
  const backend = new PixiBackend(renderer);
  useBackend(backend);
  backend.resize();
  screen.on('resize', backend.resize, backend);
  globalThis.addEventListener?.('resize', () => fitWindow(canvas));
  // typefaces come when their first letter is drawn, and some in parts
  document.fonts?.addEventListener('loadingdone', () => {
    backend.refreshLetters();
    fitTextsToLateFace();
  });
  await Promise.race([loadFaces(), new Promise(done => setTimeout(done, 3000))]);
  director.onRender(() => backend.render());
  // a host may throw the picture away while it is hidden
  director.on(DirectorEvent.Show, backend.refresh, backend);
  return { backend, ...frameLoop() };
}

function fitWindow(canvas: HTMLCanvasElement): void {
  const { innerWidth = canvas.width, innerHeight = canvas.height, devicePixelRatio = 1 } = globalThis;
  screen.resize(innerWidth, innerHeight, Math.min(3, devicePixelRatio));
}

function frameLoop(): Pick<Stage, 'start' | 'stop'> {
  let request = 0;
  let last = 0;
  const frame = (now: number): void => {
    request = requestAnimationFrame(frame);
    director.tick(Math.max(0, now - last) / 1000);
    last = now;
  };
  return {
    start() {
      if (request) return;
      last = performance.now();
      request = requestAnimationFrame(frame);
    },
    stop() {
      cancelAnimationFrame(request);
      request = 0;
    },
  };
}
