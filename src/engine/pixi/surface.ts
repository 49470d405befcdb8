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
/** Most pieces are small. */
const easelSize = 256;
let easel: Ctx | null = null;

/**
 * A sheet on the device. Each piece is painted on a small canvas and sent at once: a canvas of the sheet's size would hold 16 MB, and
 * clearing them would be half of the time to the first picture. After a lost context everything is painted again.
 */
export class SheetSurface extends TextureSource implements Surface {
  override uploadMethodId = 'sheet';
  private place: Place | null = null;
  private canvas: HTMLCanvasElement | null = null;

  constructor(size: number) {
    super({ width: size, height: size, scaleMode: 'linear', autoGarbageCollect: false });
  }

  paint(place: Place, draw: (c: Ctx) => void): void {
    const isSmall = place.width <= easelSize && place.height <= easelSize;
    const c = isSmall ? (easel ??= openCanvas(easelSize, easelSize)) : openCanvas(place.width, place.height);
    c.save();
    c.clearRect(0, 0, place.width, place.height);
    draw(c);
    c.restore();
    this.place = place;
    this.canvas = c.canvas as HTMLCanvasElement;
    this.update();
    this.place = this.canvas = null;
  }

  send(texture: Uploaded, gl: WebGL2RenderingContext): void {
    const { pixelWidth: size, place, canvas } = this;
    const { internalFormat, format, type } = texture;
    if (texture.width !== size) {
      texture.width = texture.height = size;
      gl.texImage2D(gl.TEXTURE_2D, 0, internalFormat, size, size, 0, format, type, null);
    }
    if (place && canvas) gl.texSubImage2D(gl.TEXTURE_2D, 0, place.x, place.y, place.width, place.height, format, type, canvas);
  }
}

extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: 'sheet' },
  id: 'sheet',
  upload: (source: SheetSurface, texture: Uploaded, gl: WebGL2RenderingContext) => source.send(texture, gl),
});
