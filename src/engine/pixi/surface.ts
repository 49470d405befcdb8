import { ExtensionType, extensions, TextureSource } from 'pixi.js';
import { createCanvasContext } from '../host/canvasContext';
import type { Ctx } from '../picture';
import { fits, largestPart, type Surface, smallPlace } from './sheets';
import type { Place } from './shelves';
import type { Upload } from './uploads';

interface Uploaded {
  width: number;
  height: number;
  internalFormat: number;
  format: number;
  type: number;
}

/** A canvas on which pieces are painted side by side, as they lie on the sheet, until they are sent together. */
interface ScratchCanvas {
  readonly c: Ctx;
  readonly width: number;
}

/**
 * A sheet on the device. Pieces are painted on small canvases that are kept for them: one of the sheet's size would hold 16 MB, and a new
 * one for each large piece takes longer than painting and sending together. After a lost context everything is painted again.
 */
export class SheetSurface extends TextureSource implements Surface {
  override uploadMethodId = 'sheet';
  private readonly uploadPart: Upload;
  /** The canvas for letters and large parts, which are low and wide. */
  private low: ScratchCanvas | undefined;
  private high: ScratchCanvas | undefined;
  /** The area that is painted but not sent yet. */
  private painted: Place | null = null;
  private scratch: ScratchCanvas | null = null;

  constructor(size: number, uploadPart: Upload) {
    super({ width: size, height: size, scaleMode: 'linear', autoGarbageCollect: false });
    this.uploadPart = uploadPart;
  }

  paint(place: Place, draw: (c: Ctx) => void): void {
    const scratch = this.scratchFor(place);
    const { c, width } = scratch;
    let { painted } = this;
    const isNext = painted && scratch === this.scratch && place.y === painted.y && place.x === painted.x + painted.width;
    if (!painted || !isNext || painted.width + place.width > width) {
      this.send();
      c.clearRect(0, 0, width, c.canvas.height);
      painted = { ...place, width: 0 };
      this.scratch = scratch;
    }
    c.save();
    c.translate(painted.width, 0);
    draw(c);
    c.restore();
    this.painted = { ...painted, width: painted.width + place.width, height: Math.max(painted.height, place.height) };
  }
  private scratchFor(place: Place): ScratchCanvas {
    const open = ({ width, height }: typeof smallPlace): ScratchCanvas => ({ c: createCanvasContext(width, height), width });
    return fits(place, largestPart) ? (this.low ??= open(largestPart)) : (this.high ??= open(smallPlace));
  }

  /** Uploads the painted area. Neighbours on a sheet are sent together, since each upload takes longer than painting a letter. */
  send(): void {
    if (!this.painted) return;
    this.update();
    this.painted = null;
  }

  upload(texture: Uploaded, gl: WebGL2RenderingContext): void {
    const { pixelWidth: size, painted, scratch } = this;
    if (texture.width !== size) {
      texture.width = texture.height = size;
      gl.texImage2D(gl.TEXTURE_2D, 0, texture.internalFormat, size, size, 0, texture.format, texture.type, null);
    }
    if (painted) this.uploadPart(gl, painted, scratch!.c);
  }
}

extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: 'sheet' },
  id: 'sheet',
  upload: (source: SheetSurface, texture: Uploaded, gl: WebGL2RenderingContext) => source.upload(texture, gl),
});
