import { openPaper } from '#engine/host/paper';
import { family, loadFaces } from '#engine/pixi/faces';

/** Loads the fonts of titles and numbers, and Chinese letters for devices that have none. Texts are repainted when they arrive. */
export function loadFonts(): void {
  // `loadFaces` asks for them, since letters that were drawn before don't do so again.
  void import('./fonts.gen.css').then(loadFaces);
  if (!hasChineseLetters()) void import('@fontsource-variable/noto-sans-sc/index.css');
}

/** Whether two Chinese letters look different. Without a font, all are the same empty box. */
function hasChineseLetters(): boolean {
  const [one, other] = ['国', '鹿'].map(letter => {
    const c = openPaper(24, 24);
    c.font = `20px ${family.body}`;
    c.fillText(letter, 2, 20);
    return c.canvas.toDataURL();
  });
  return one !== other;
}
