import { ExtensionType, extensions, TextureSource } from 'pixi.js';
import { openPaper } from '../host/paper';
import type { Ctx } from '../picture';
import { fits, largestPart, type Surface, smallPlace } from './sheets';
import type { Place } from './shelves';

interface Uploaded {
  width: number;
  height: number;
  internalFormat: number;
  format: number;
  type: number;
}

/** Most pieces are small. Their easel is so too: a browser may read all of a canvas to send a part of it. */
const easels = new Map<typeof smallPlace, Ctx>();

function easelFor(place: Place): Ctx {
  const size = fits(place, smallPlace) ? smallPlace : largestPart;
  let easel = easels.get(size);
  if (!easel) easels.set(size, (easel = openPaper(size.width, size.height)));
  return easel;
}

/**
 * A sheet on the device. Each piece is painted on a canvas that is kept for it and sent at once: one of the sheet's size would hold 16 MB,
 * and a new one for each large piece takes longer than painting and sending together. After a lost context everything is painted again.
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
    if (version > 1) gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y, width, height, format, type, painted.canvas as HTMLCanvasElement);
    // the first version takes canvases only as a whole
    else gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y, format, type, painted.getImageData(0, 0, width, height));
  }
}

extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: 'sheet' },
  id: 'sheet',
  upload: (source: SheetSurface, texture: Uploaded, gl: WebGL2RenderingContext, version: number) => source.send(texture, gl, version),
});
