// Mini-game hosts and strict pages don't let PixiJS make code from texts.
import 'pixi.js/unsafe-eval';
import { DOMAdapter, Ticker, WebGLRenderer } from 'pixi.js';
import { useBackend } from '../backend';
import { DirectorEvent, director } from '../director';
import { type FrameLoop, frameLoop } from '../host/frameLoop';
import { screen } from '../screen';
import { TextWidget } from '../widgets/textWidget';
import { loadFaces, writtenBy } from './faces';
import { PixiBackend } from './pixiBackend';
import { drawWithoutVertexArrays } from './vertexArrays';

export interface Stage extends FrameLoop {
  readonly backend: PixiBackend;
}

/**
 * Opens the drawing on a canvas element that fills its window. Await it before you create nodes. `follow` tells the screen the window's
 * size, now and whenever it changes.
 */
export async function openStage(canvas: HTMLCanvasElement, follow: (canvas: HTMLCanvasElement) => void = followPage): Promise<Stage> {
  follow(canvas);
  // PixiJS would open a second context to test the device. That is slow, some hosts refuse it, and our shader doesn't need it.
  DOMAdapter.set({ ...DOMAdapter.get(), createCanvas: () => ({ getContext: () => null }) as never });
  const renderer = new WebGLRenderer();
  drawWithoutVertexArrays(renderer);
  const { windowWidth: width, windowHeight: height, pixelRatio: resolution } = screen;
  const size = { width, height, resolution, autoDensity: true };
  await renderer.init({ canvas, background: 0x0b1226, ...size, antialias: false, skipExtensionImports: true, gcActive: false });
  // PixiJS's own ticker would only look for unused resources, and there are none.
  Ticker.system.stop();
  const backend = new PixiBackend(renderer);
  useBackend(backend);
  backend.resize();
  screen.on('resize', () => backend.resize() && refreshTexts());
  // Browsers load a typeface, or a part of it, when its first letter is drawn.
  globalThis.document?.fonts?.addEventListener('loadingdone', event => {
    if (backend.refreshLetters(writtenBy((event as FontFaceSetLoadEvent).fontfaces))) refreshTexts();
  });
  await Promise.race([loadFaces(), new Promise(done => setTimeout(done, 3000))]);
  director.on(DirectorEvent.BeforeUpdate, backend.sheets.budget.begin, backend.sheets.budget);
  director.onRender(() => backend.render());
  // A host may discard the drawn frame while the game is hidden.
  director.on(DirectorEvent.Show, backend.refresh, backend);
  return { backend, ...frameLoop() };
}

/** Updates the layout of all texts, after letters have got other widths. */
function refreshTexts(): void {
  for (const text of director.scene?.getComponentsInChildren(TextWidget) ?? []) {
    const { look } = text;
    text.look = look;
  }
}

/** Follows the page's window. Its stylesheet turns what notches and bars cover into padding. */
function followPage(): void {
  const { body } = document;
  // A page made for desktops is laid out far wider than a phone, and then shown smaller.
  const ratio = (): number => Math.min(3, devicePixelRatio) * Math.min(1, globalThis.visualViewport?.scale ?? 1);
  const readInsets = (): number[] => {
    const { paddingTop, paddingRight, paddingBottom, paddingLeft } = getComputedStyle(body);
    return [paddingTop, paddingRight, paddingBottom, paddingLeft].map(Number.parseFloat);
  };
  let insets: number[] = [];
  /** The page's own ratio. The graphics may allow the screen only a lower one. */
  let pageRatio = 0;
  const measure = (): void => {
    insets = readInsets();
    pageRatio = ratio();
    const [top, right, bottom, left] = insets;
    screen.resize(innerWidth - left - right, innerHeight - bottom, pageRatio, top);
  };
  measure();
  addEventListener('resize', measure);
  // No event tells that the insets are known, which may be after loading.
  new ResizeObserver(() => `${readInsets()}` !== `${insets}` && measure()).observe(body);
  // Nor that the window was moved to a screen with another pixel ratio.
  director.on(DirectorEvent.BeforeUpdate, () => ratio() !== pageRatio && measure());
}
