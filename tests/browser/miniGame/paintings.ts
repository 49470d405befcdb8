// Runs in a page. Paints sheets of drawings with the browser's own paths or with recorded ones, and compares two sheets.
import { acceptPaths, RecordedPath } from '#app/miniGame/paths';

if (location.search === '?recorded') {
  Object.assign(globalThis, { Path2D: RecordedPath });
  for (const { prototype } of [HTMLCanvasElement, OffscreenCanvas] as { prototype: HTMLCanvasElement }[]) {
    const open = prototype.getContext as (this: HTMLCanvasElement, ...how: unknown[]) => CanvasRenderingContext2D;
    const known = new WeakSet<object>();
    Object.assign(prototype, {
      getContext(this: HTMLCanvasElement, ...how: unknown[]) {
        const c = open.apply(this, how);
        if (!known.has(c)) acceptPaths(c);
        known.add(c);
        return c;
      },
    });
  }
}
// Loaded after the paths are chosen, since drawings may create some while they load.
await import('#scripts/art/contact-page');

async function pixelsOf(png: string): Promise<Uint8ClampedArray> {
  const image = await createImageBitmap(await (await fetch(`data:image/png;base64,${png}`)).blob());
  const c = new OffscreenCanvas(image.width, image.height).getContext('2d')!;
  c.drawImage(image, 0, 0);
  return c.getImageData(0, 0, image.width, image.height).data;
}

Object.assign(globalThis, {
  /** The share of colour values in which two pictures differ visibly. */
  async difference(one: string, other: string): Promise<number> {
    const a = await pixelsOf(one);
    const b = await pixelsOf(other);
    return a.length === b.length ? a.reduce((sum, value, i) => sum + Number(Math.abs(value - b[i]) > 24), 0) / a.length : 1;
  },
});
