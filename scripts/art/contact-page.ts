/** Paints contact sheets: drawings in rows, each with its name. Runs in the browser. */
import type { Drawing } from '#engine/picture';
import { type Sheet, sheets } from './sheets';

const gap = 26;

export interface PaintedSheet {
  name: string;
  /** The PNG, as base64. */
  data: string;
  /** The names of drawings that painted nothing. */
  blank: string[];
}

/**
 * Draws on a separate transparent canvas, because the sheet's own background would hide that
 * nothing was painted.
 */
function isBlank(drawing: Drawing): boolean {
  const canvas = new OffscreenCanvas(Math.ceil(drawing.width), Math.ceil(drawing.height));
  const c = canvas.getContext('2d', { willReadFrequently: true })!;
  drawing.draw(c, drawing.width, drawing.height);
  // Pixels are four bytes with alpha last, so only indexes 3, 7, 11 and so on count. One pixel
  // that isn't fully transparent is enough.
  return !c.getImageData(0, 0, canvas.width, canvas.height).data.some((value, i) => i % 4 === 3 && value > 0);
}

/** Arranges the entries in rows, and begins a new row when one is full. */
function arrange(sheet: Sheet, width: number) {
  let [x, y] = [gap, gap];
  let rowHeight = 0;
  const places = sheet.entries.map(entry => {
    const size = { width: entry.width ?? entry.drawing.width, height: entry.height ?? entry.drawing.height };
    // The row's height is known only now that it is full, so it moves `y` here and starts again at
    // 0.
    if (x + size.width + gap > width) [x, y, rowHeight] = [gap, y + rowHeight + gap, 0];
    const place = { ...entry, ...size, x, y };
    // Narrow drawings still take up 48, which leaves room for their names. A drawing 20 wide at x
    // = 26 puts the next one at 26 + 48 + 26 = 100.
    x += Math.max(size.width, 48) + gap;
    rowHeight = Math.max(rowHeight, size.height);
    return place;
  });
  return { places, height: y + rowHeight + gap };
}

function paint(sheet: Sheet, width: number, scale: number): PaintedSheet {
  const { places, height } = arrange(sheet, width);
  const canvas = document.createElement('canvas');
  canvas.width = width * scale;
  canvas.height = height * scale;
  const c = canvas.getContext('2d')!;
  c.scale(scale, scale);
  c.fillStyle = sheet.ground ?? '#7f8f6a';
  c.fillRect(0, 0, width, height);
  for (const { drawing, name, x, y, ...size } of places) {
    c.save();
    c.translate(x, y);
    // Scales a drawing from its own width to the entry's: 100 shown at 50 gives 0.5, and `draw`
    // still receives 100. A drawing with `inset` isn't scaled, but receives the entry's size
    // itself.
    const fit = drawing.inset ? 1 : size.width / drawing.width;
    c.scale(fit, fit);
    drawing.draw(c, size.width / fit, size.height / fit);
    c.restore();
    c.font = '9px sans-serif';
    c.fillStyle = '#000c';
    // Written after `restore`, so names keep their size whatever the drawing's scale. The baseline
    // at 13 lies within the gap of 26 below the row.
    if (!sheet.bare) c.fillText(name, x, y + size.height + 13);
  }
  const blank = sheet.entries.filter(entry => isBlank(entry.drawing)).map(entry => entry.name);
  return { name: sheet.name, data: canvas.toDataURL('image/png').split(',')[1], blank };
}

// The bundle is a plain script, so these globals are how the Node script reaches the page.
Object.assign(window, {
  sheetNames: () => Object.keys(sheets),
  paintSheet: (name: string, width: number, scale: number) => paint(sheets[name](), width, scale),
});
