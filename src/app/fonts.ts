import { createCanvasContext } from '#engine/host/canvasContext';
import { family, loadFaces } from '#engine/pixi/faces';

/** Loads the fonts for titles and numbers, and a Chinese font if the device has none. Texts are redrawn when a font arrives. */
export function loadFonts(): void {
  // `loadFaces` requests the fonts explicitly, since texts that have been drawn don't trigger their loading.
  void import('./fonts.gen.css').then(loadFaces);
  if (!hasChineseLetters()) void import('@fontsource-variable/noto-sans-sc/index.css');
}

/** Whether the device has a Chinese font. Without one, all characters are drawn as the same empty box. */
function hasChineseLetters(): boolean {
  const [one, other] = ['国', '鹿'].map(letter => {
    const c = createCanvasContext(24, 24);
    c.font = `20px ${family.body}`;
    c.fillText(letter, 2, 20);
    return c.canvas.toDataURL();
  });
  return one !== other;
}
