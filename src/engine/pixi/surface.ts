import { ExtensionType, extensions, TextureSource } from 'pixi.js';
import type { Ctx } from '../picture';
import type { Surface } from './sheets';
import type { Place } from './shelves';

interface Uploaded {
  width: number;
  height: number;
  internalFormat: number;
  format: number;
  type: number;
}

const openCanvas = (width: number, height: number): Ctx => {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  // kept in main memory: its pixels are read at every upload
  return canvas.getContext('2d', { willReadFrequently: true })!;
};
const easelStep = 256;
/** A larger easel isn't worth the memory that it would keep. */
const largestEasel = 2_500_000;
let easel: Ctx | null = null;

/** One canvas serves all pieces, and grows with them: getting fresh memory takes longer than painting on it. */
function easelFor({ width, height }: Place): Ctx {
  const { width: across = 0, height: down = 0 } = easel?.canvas ?? {};
  if (easel && width <= across && height <= down) return easel;
  const [wider, higher] = [Math.max(width, across), Math.max(height, down)].map(side => Math.ceil(side / easelStep) * easelStep);
  if (wider * higher > largestEasel) return openCanvas(width, height);
  return (easel = openCanvas(wider, higher));
}

/** So many are sent at a time. For more the browser takes fresh memory, twice. */
const bandPixels = 16_000;

/**
 * A sheet on the device. Each piece is painted on the easel and sent at once: a canvas of the sheet's size would hold 16 MB, and
 * clearing them would be half of the time to the first picture. After a lost context everything is painted again.
 */
export class SheetSurface extends TextureSource implements Surface {
  override uploadMethodId = 'sheet';
  private place: Place | null = null;
  private painted: Ctx | null = null;

  constructor(size: number) {
    super({ width: size, height: size, scaleMode: 'linear', autoGarbageCollect: false });
  }

  paint(place: Place, draw: (c: Ctx) => void): void {
    const c = easelFor(place);
    c.save();
    c.clearRect(0, 0, place.width, place.height);
    draw(c);
    c.restore();
    this.place = place;
    this.painted = c;
    this.update();
    this.place = this.painted = null;
  }

  send(texture: Uploaded, gl: WebGL2RenderingContext, version: number): void {
    const { pixelWidth: size, place, painted } = this;
    const { internalFormat, format, type } = texture;
    if (texture.width !== size) {
      texture.width = texture.height = size;
      gl.texImage2D(gl.TEXTURE_2D, 0, internalFormat, size, size, 0, format, type, null);
    }
    if (!place || !painted) return;
    const { x, y, width, height } = place;
    // the first version takes canvases only as a whole
    if (version === 1) {
      gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y, format, type, painted.getImageData(0, 0, width, height));
      return;
    }
    const band = Math.ceil(bandPixels / width);
    for (let top = 0; top < height; top += band) {
      if (top) gl.pixelStorei(gl.UNPACK_SKIP_ROWS, top);
      const rows = Math.min(band, height - top);
      gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y + top, width, rows, format, type, painted.canvas as HTMLCanvasElement);
    }
    if (height > band) gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
  }
}

extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: 'sheet' },
  id: 'sheet',
  upload: (source: SheetSurface, texture: Uploaded, gl: WebGL2RenderingContext, version: number) => source.send(texture, gl, version),
});
