/** Seconds that a visible page waits for a lost graphics context to be restored. Most are restored immediately. */
const RESTORE_SECONDS = 10;

/**
 * Shows a message if the graphics context is lost and not restored. Uses an HTML element, since the canvas can't be drawn. Resolves as soon
 * as there is a context that works. Call it before PixiJS listens, which would test a lost context without end.
 */
export async function watchContextLoss(canvas: HTMLCanvasElement): Promise<void> {
  const isLost = (): boolean => !!(canvas.getContext('webgl2') ?? canvas.getContext('webgl'))?.isContextLost();
  let clock: ReturnType<typeof setInterval> | undefined;
  let notice: HTMLElement | undefined;
  const end = (): void => {
    clearInterval(clock);
    notice?.remove();
    notice = undefined;
  };
  const wait = (): void => {
    end();
    let seconds = 0;
    clock = setInterval(() => {
      if (document.hidden || ++seconds < RESTORE_SECONDS) return;
      clearInterval(clock);
      document.body.append((notice = explanation()));
    }, 1000);
  };
  canvas.addEventListener('webglcontextlost', wait);
  canvas.addEventListener('webglcontextrestored', event => {
    // It may have been lost again by now. PixiJS then hears only of the next return.
    if (isLost()) event.stopImmediatePropagation();
    else end();
  });
  if (!isLost()) return;
  wait();
  await new Promise(restored => canvas.addEventListener('webglcontextrestored', restored, { once: true }));
}

function explanation(): HTMLElement {
  const box = document.createElement('div');
  box.style.cssText =
    'position: fixed; top: 0; right: 0; bottom: 0; left: 0; background: #16233f; white-space: pre-line; display: flex; flex-direction: column; align-items: center; justify-content: center; gap: 24px; padding: 2em; color: #f6ead0; font: 20px/1.6 sans-serif; text-align: center';
  const text = document.createElement('div');
  text.textContent = '画面丢失了，没有自行恢复。\n重新加载即可继续。';
  const button = document.createElement('button');
  button.textContent = '重新加载';
  button.style.cssText =
    'padding: 12px 36px; border: 0; border-radius: 12px; background: #f2b632; color: #3a2410; font: bold 20px sans-serif';
  button.onclick = () => location.reload();
  box.append(text, button);
  return box;
}
