import { createCanvasContext } from '#engine/host/canvasContext';
import { family, loadFaces } from '#engine/pixi/faces';
import { waitSeconds } from '#framework/util/waits';
import { fetchNeeded } from '#launch/fetchChunk';

/** Seconds to wait before a lost part of a font is requested again. */
const retryDelay = 3;

/** Loads the fonts for titles and numbers, and a Chinese font if the device has none. Texts are redrawn when a font arrives. */
export function loadFonts(): void {
  document.fonts.addEventListener('loadingerror', event => {
    for (const part of (event as FontFaceSetLoadEvent).fontfaces) void reload(part);
  });
  // `loadFaces` requests the fonts explicitly, since texts that have been drawn don't trigger their loading.
  void fetchStyles(() => import('./fonts.gen.css')).then(loadFaces);
  if (!hasChineseLetters()) void fetchStyles(() => import('@fontsource-variable/noto-sans-sc/index.css'));
}

/** Retries until the styles arrive, but never loads the page anew for them. */
const fetchStyles = (load: () => Promise<unknown>): Promise<unknown> => fetchNeeded(load, () => false);

/** Requests a lost part of a font again. Browsers only do that for a new rule, so its rule is replaced by a copy. */
async function reload({ unicodeRange }: FontFace): Promise<void> {
  await waitSeconds(retryDelay);
  const isOfPart = (rule: CSSRule): boolean =>
    rule instanceof CSSFontFaceRule && rule.style.getPropertyValue('unicode-range') === unicodeRange;
  for (const sheet of document.styleSheets) {
    const index = [...sheet.cssRules].findIndex(isOfPart);
    if (index < 0) continue;
    const { cssText } = sheet.cssRules[index];
    sheet.deleteRule(index);
    sheet.insertRule(cssText, index);
  }
  for (const part of document.fonts) if (part.unicodeRange === unicodeRange) part.load().catch(() => {});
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
