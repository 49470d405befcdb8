/** A new canvas, never shown, as the context that paints on it. Its size is in pixels. */
export type PaperMaker = (width: number, height: number) => CanvasRenderingContext2D;

const fromPage: PaperMaker = (width, height) => {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  // kept in main memory: its pixels are read at every upload
  return canvas.getContext('2d', { willReadFrequently: true })!;
};

/** What the game makes all its canvases with, but for the screen's own. */
export let openPaper: PaperMaker = fromPage;
/** For hosts without a page. */
export function usePaper(maker: PaperMaker): void {
  openPaper = maker;
}
