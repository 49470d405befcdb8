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

/**
 * A sheet's canvas as a texture. Only what was painted since the last frame is sent, piece by piece: a box around all of it would
 * take a hundred times as long. After a lost context everything is sent again.
 */
export class SheetSurface extends CanvasSource implements Surface {
  override uploadMethodId = 'sheet';
  readonly context: Ctx;
  /** x, y, width and height, one after the other. */
  private readonly unsent: number[] = [];
  private wasSent = false;

  constructor(size: number) {
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = size;
    super({ resource: canvas, scaleMode: 'linear', autoGarbageCollect: false });
    // kept in main memory: its pixels are read at every upload
    this.context = canvas.getContext('2d', { willReadFrequently: true })!;
  }

  changed(x: number, y: number, width: number, height: number): void {
    this.unsent.push(x, y, width, height);
  }

  /** Before drawing: tells PixiJS that there is something to send. */
  flush(): void {
    if (this.unsent.length) this.update();
  }

  send(texture: Uploaded, gl: WebGL2RenderingContext): void {
    const { pixelWidth: size, unsent } = this;
    const { internalFormat, format, type } = texture;
    const canvas = this.resource as HTMLCanvasElement;
    if (texture.width !== size) {
      texture.width = texture.height = size;
      gl.texImage2D(gl.TEXTURE_2D, 0, internalFormat, size, size, 0, format, type, null);
      if (this.wasSent) {
        unsent.length = 0;
        unsent.push(0, 0, size, size);
      }
    }
    this.wasSent = true;
    for (let i = 0; i < unsent.length; i += 4) {
      const [x, y, width, height] = unsent.slice(i, i + 4);
      gl.pixelStorei(gl.UNPACK_SKIP_PIXELS, x);
      gl.pixelStorei(gl.UNPACK_SKIP_ROWS, y);
      gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y, width, height, format, type, canvas);
    }
    gl.pixelStorei(gl.UNPACK_SKIP_PIXELS, 0);
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
    unsent.length = 0;
  }
}

extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: 'sheet' },
  id: 'sheet',
  upload: (source: SheetSurface, texture: Uploaded, gl: WebGL2RenderingContext) => source.send(texture, gl),
});
