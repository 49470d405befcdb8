import { openPaper } from '#engine/host/paper';
import { family, loadFaces } from '#engine/pixi/faces';

/** Brings the faces of titles and numbers, and Chinese letters for a device that has none. What is shown is repainted when they come. */
export function loadFonts(): void {
  // Letters that were drawn before ask for no face again by themselves.
  void import('./fonts.gen.css').then(loadFaces);
  if (!hasChineseLetters()) void import('@fontsource-variable/noto-sans-sc/index.css');
}

/** Without a font every letter is the same empty box. */
function hasChineseLetters(): boolean {
  const [one, other] = ['国', '鹿'].map(letter => {
    const c = openPaper(24, 24);
    c.font = `20px ${family.body}`;
    c.fillText(letter, 2, 20);
    return c.canvas.toDataURL();
  });
  return one !== other;
}
