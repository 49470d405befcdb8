import './library';
import { DirectorEvent, director } from '#engine/director';
import { listenToPage } from '#engine/input/pageInput';
import { family } from '#engine/pixi/faces';
import { openStage } from '#engine/pixi/openStage';
import { PageTextInput } from '#engine/widgets/pageTextInput';
import { useTextInput } from '#engine/widgets/textInput';
import { fetchNeeded } from '#launch/fetchChunk';
import { watchContextLoss } from './contextLoss';
import { addGameManager, openLaunchScene } from './launchScene';

/**
 * Starts the client in a page. Shows the launch screen first, and loads the rest afterwards. This file must not use `await` at its top
 * level: other files import it, and would never finish loading.
 */
async function start(element: HTMLCanvasElement): Promise<void> {
  await watchContextLoss(element);
  const stage = await openStage(element).catch(error => {
    showWebGLError(element);
    throw error;
  });
  director.once(DirectorEvent.EndOfFrame, removeLoadingText);
  listenToPage(element);
  useTextInput(new PageTextInput(element, family.body));

  if (import.meta.env.DEV) (await import('./developer')).openToDeveloper();
  const page = import.meta.env.DEV && new URLSearchParams(location.search).get('page');
  if (page) {
    await import('./host');
    await (await import('./pages/pages')).openPage(page);
    stage.start();
    return;
  }
  const root = openLaunchScene();
  stage.start();
  await untilFirstFrame();
  await addGameManager(
    root,
    fetchNeeded(() => import('./host')),
  );
}

/** Removes the game's name, which the page shows until the first frame. */
const removeLoadingText = (): void => document.getElementById('loading')?.remove();

/** Explains why the game can't start. Uses an HTML element, since the canvas can't be drawn. */
function showWebGLError(canvas: HTMLCanvasElement): void {
  const text = document.createElement('p');
  text.textContent = '无法启动游戏：此浏览器不支持或已关闭 WebGL。请开启硬件加速，或换用新版浏览器。';
  text.style.cssText = 'margin: 40vh 2em 0; color: #f6ead0; font: 20px/1.6 sans-serif; text-align: center';
  canvas.replaceWith(text);
  removeLoadingText();
}

/** Resolves when the first frame is visible and the browser is idle. An early tap is then handled before more code is loaded. */
function untilFirstFrame(): Promise<void> {
  return new Promise(shown =>
    requestAnimationFrame(() => {
      // Some browsers don't have `requestIdleCallback`.
      if ('requestIdleCallback' in globalThis) requestIdleCallback(() => shown(), { timeout: 500 });
      else setTimeout(shown, 100);
    }),
  );
}

void start(document.querySelector('canvas')!);
