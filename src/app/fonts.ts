import { createCanvasContext } from '#engine/host/canvasContext';
import { family, loadFaces } from '#engine/pixi/faces';
import { waitSeconds } from '#framework/util/waits';
import { fetchNeeded } from '#launch/fetchChunk';

/** Seconds to wait before a lost part of a font is requested again. Each further wait is twice as long, up to the longest. */
const [firstPause, longestPause] = [3, 96];
/** The next wait, by the latest copy of a lost part. */
const pauses = new WeakMap<FontFace, number>();

/** Loads the fonts for titles and numbers, and a Chinese font if the device has none. Texts are redrawn when a font arrives. */
export function loadFonts(): void {
  document.fonts.addEventListener('loadingerror', event => {
    for (const part of (event as FontFaceSetLoadEvent).fontfaces) void replace(part);
  });
  // `loadFaces` requests the fonts explicitly, since texts that have been drawn don't trigger their loading.
  void fetchStyles(() => import('./fonts.gen.css')).then(loadFaces);
  if (!hasChineseLetters()) void fetchStyles(() => import('@fontsource-variable/noto-sans-sc/index.css'));
}

/** Retries until the styles arrive, but never loads the page anew for them. */
const fetchStyles = (load: () => Promise<unknown>): Promise<unknown> => fetchNeeded(load, () => false);

/**
 * Requests a lost part of a font again. Browsers never do that for the same part, so a copy takes its place. A changed style sheet would do,
 * too, but then Chromium forgets all fonts, and texts flicker.
 */
async function replace(lost: FontFace): Promise<void> {
  const source = sourceOf(lost);
  const pause = pauses.get(lost) ?? firstPause;
  if (!source) return;
  await waitSeconds(pause);
  const copy = new FontFace(lost.family.replace(/"/g, ''), source, { weight: lost.weight, unicodeRange: lost.unicodeRange });
  pauses.set(copy, Math.min(pause * 2, longestPause));
  document.fonts.delete(lost);
  document.fonts.add(copy);
  copy.load().catch(() => {});
}

/** The source that the style sheets name for a part of a font. Its address there is relative to the sheet. */
function sourceOf({ unicodeRange }: FontFace): string | undefined {
  for (const { cssRules, href } of document.styleSheets)
    for (const rule of cssRules)
      if (rule instanceof CSSFontFaceRule && rule.style.getPropertyValue('unicode-range') === unicodeRange)
        return rule.style
          .getPropertyValue('src')
          .replace(/url\("(.*?)"\)/g, (_, url) => `url("${new URL(url, href ?? document.baseURI)}")`);
  return undefined;
}

/**
 * Whether the device has a Chinese font. Without one, all letters become boxes of one size. The pixels wouldn't tell: Firefox writes each
 * letter's code into its box, and browsers that protect their users give random pixels.
 */
function hasChineseLetters(): boolean {
  const c = createCanvasContext(1, 1);
  c.font = `100px ${family.body}`;
  // Japanese fonts have neither of them. Only the second has legs, which reach lower.
  const [one, other] = ['业', '贝'].map(letter => c.measureText(letter).actualBoundingBoxDescent);
  return one !== other;
}
