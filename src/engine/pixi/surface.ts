import { CanvasSource, ExtensionType, extensions } from 'pixi.js';
import type { Ctx } from '../picture';
import type { Surface } from './sheets';

interface Uploaded {
  width: number;
  height: number;
  internalFormat: number;
  format: number;
  type: number;
}

/** A sheet's canvas as a texture. Only what was painted since the last frame is sent; after a lost context, everything. */
export class SheetSurface extends CanvasSource implements Surface {
  override uploadMethodId = 'sheet';
  readonly context: Ctx;
  private left = 0;
  private top = 0;
  private right = 0;
  private bottom = 0;

  constructor(size: number) {
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = size;
    super({ resource: canvas, scaleMode: 'linear', autoGarbageCollect: false });
    // kept in main memory: its pixels are read at every upload
    this.context = canvas.getContext('2d', { willReadFrequently: true })!;
  }

  changed(x: number, y: number, width: number, height: number): void {
    const fresh = this.right === 0;
    this.left = fresh ? x : Math.min(this.left, x);
    this.top = fresh ? y : Math.min(this.top, y);
    this.right = Math.max(this.right, x + width);
    this.bottom = Math.max(this.bottom, y + height);
  }

  /** Before drawing: tells PixiJS that there is something to send. */
  flush(): void {
    if (this.right) this.update();
  }

  send(texture: Uploaded, gl: WebGL2RenderingContext): void {
    const { pixelWidth: size, left, top, right, bottom } = this;
    const canvas = this.resource as HTMLCanvasElement;
    this.left = this.top = this.right = this.bottom = 0;
    if (texture.width !== size) {
      gl.texImage2D(gl.TEXTURE_2D, 0, texture.internalFormat, size, size, 0, texture.format, texture.type, canvas);
      texture.width = texture.height = size;
      return;
    }
    if (!right) return;
    gl.pixelStorei(gl.UNPACK_SKIP_PIXELS, left);
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, top);
    gl.texSubImage2D(gl.TEXTURE_2D, 0, left, top, right - left, bottom - top, texture.format, texture.type, canvas);
    gl.pixelStorei(gl.UNPACK_SKIP_PIXELS, 0);
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
  }
}

extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: 'sheet' },
  id: 'sheet',
  upload: (source: SheetSurface, texture: Uploaded, gl: WebGL2RenderingContext) => source.send(texture, gl),
});
