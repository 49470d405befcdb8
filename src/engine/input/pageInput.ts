import { screen } from '../screen';
import { keyInput } from './keys';
import { touchInput } from './touch';

const wheelLine = 40;

/** Passes pointer, wheel and keyboard events of the page to the engine. Returns a function that stops this. */
export function listenToPage(canvas: HTMLElement): () => void {
  const ending = new AbortController();
  const { signal } = ending;
  const at = (e: MouseEvent): [number, number] => {
    const box = canvas.getBoundingClientRect();
    return [((e.clientX - box.left) / box.width) * screen.width, (1 - (e.clientY - box.top) / box.height) * screen.height];
  };
  const isTyping = (e: Event): boolean => e.target instanceof HTMLInputElement || e.target instanceof HTMLTextAreaElement;

  canvas.style.touchAction = 'none';
  canvas.addEventListener(
    'pointerdown',
    e => {
      if (e.button !== 0) return;
      // The canvas then also gets moves and the release outside it.
      canvas.setPointerCapture(e.pointerId);
      touchInput.begin(e.pointerId, ...at(e));
    },
    { signal },
  );
  canvas.addEventListener('pointermove', e => touchInput.move(e.pointerId, ...at(e)), { signal });
  canvas.addEventListener('pointerup', e => touchInput.end(e.pointerId, ...at(e)), { signal });
  canvas.addEventListener('pointercancel', e => touchInput.cancel(e.pointerId), { signal });
  canvas.addEventListener('contextmenu', e => e.preventDefault(), { signal });
  canvas.addEventListener(
    'wheel',
    e => {
      e.preventDefault();
      const unit = e.deltaMode === WheelEvent.DOM_DELTA_LINE ? wheelLine : 1 / screen.scale;
      touchInput.wheel(...at(e), e.deltaX * unit, e.deltaY * unit);
    },
    { signal, passive: false },
  );
  window.addEventListener(
    'keydown',
    e => {
      if (isTyping(e)) return;
      // Otherwise the arrows would also scroll the page in whose frame the game runs.
      if (e.key.startsWith('Arrow') && !e.altKey && !e.ctrlKey && !e.metaKey) e.preventDefault();
      keyInput.down(e.code);
    },
    { signal },
  );
  window.addEventListener('keyup', e => keyInput.up(e.code), { signal });
  window.addEventListener(
    'blur',
    () => {
      keyInput.releaseAll();
      touchInput.cancelAll();
    },
    { signal },
  );
  return () => ending.abort();
}
