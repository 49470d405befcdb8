import { ExtensionType, extensions, TextureSource } from 'pixi.js';
import { openPaper } from '../host/paper';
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

/** Most pieces are small. The easel stays so: a browser may read all of a canvas to send a part of it. */
const easelSize = 256;
let easel: Ctx | null = null;

/**
 * A sheet on the device. Each piece is painted on a small canvas and sent at once: a canvas of the sheet's size would hold 16 MB, and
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
    const isSmall = place.width <= easelSize && place.height <= easelSize;
    const c = isSmall ? (easel ??= openPaper(easelSize, easelSize)) : openPaper(place.width, place.height);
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
