/** Makes a canvas of that size in pixels, which is never shown, and returns the context that paints on it. */
export type CanvasContextMaker = (width: number, height: number) => CanvasRenderingContext2D;

const createOnPage: CanvasContextMaker = (width, height) => {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  // Kept in main memory, since its pixels are read at every upload.
  return canvas.getContext('2d', { willReadFrequently: true })!;
};

/** Makes all canvases of the game except the screen's own. */
export let createCanvasContext: CanvasContextMaker = createOnPage;
/** Sets how canvases are made on hosts without a page. */
export function useCanvasContexts(maker: CanvasContextMaker): void {
  createCanvasContext = maker;
}
