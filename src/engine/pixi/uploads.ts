import { Texture, type WebGLRenderer } from 'pixi.js';
import { createCanvasContext } from '../host/canvasContext';
import type { Ctx } from '../picture';
import type { Place } from './shelves';
import { SheetSurface } from './surface';

/** Uploads the upper left corner of a painted canvas to a place on the bound texture. */
export type Upload = (gl: WebGL2RenderingContext, place: Place, painted: Ctx) => void;

const asCanvas: Upload = (gl, { x, y, width, height }, { canvas }) =>
  gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y, width, height, gl.RGBA, gl.UNSIGNED_BYTE, canvas as HTMLCanvasElement);

let copy: Ctx | undefined;
/** Copies the part first, since WebGL 1 uploads only whole canvases. */
const asCopy: Upload = (gl, { x, y, width, height }, { canvas }) => {
  copy ??= createCanvasContext(width, height);
  // This also clears it.
  Object.assign(copy.canvas, { width, height });
  copy.drawImage(canvas, 0, 0);
  gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y, gl.RGBA, gl.UNSIGNED_BYTE, copy.canvas);
};

const bytesFrom = (painted: Ctx, { width, height }: Place): Uint8Array =>
  new Uint8Array(painted.getImageData(0, 0, width, height).data.buffer);
const sendBytes = (gl: WebGL2RenderingContext, { x, y, width, height }: Place, bytes: Uint8Array): void =>
  gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y, width, height, gl.RGBA, gl.UNSIGNED_BYTE, bytes);

const asBytes: Upload = (gl, place, painted) => sendBytes(gl, place, bytesFrom(painted, place));
/** Multiplies colours by their opacity, for hosts that ignore PixiJS's request to do so. */
const asMultipliedBytes: Upload = (gl, place, painted) => {
  const bytes = bytesFrom(painted, place);
  for (let i = 0; i < bytes.length; i += 4) {
    const opacity = bytes[i + 3] / 255;
    for (let k = i; k < i + 3; k++) bytes[k] = Math.round(bytes[k] * opacity);
  }
  sendBytes(gl, place, bytes);
};

let mustTest = false;
/**
 * Makes `findUpload` test the methods. Only mini-game hosts need this, since their canvases may not follow the standard. Reading pixels
 * back takes time.
 */
export function testUploads(): void {
  mustTest = true;
}

/** Returns the fastest upload method that works here. Call it before the first picture that the player must see. */
export function findUpload(renderer: WebGLRenderer): Upload {
  const isSecond = renderer.context.webGLVersion > 1;
  // Never bytes: browsers that protect their users give random ones.
  if (!mustTest) return isSecond ? asCanvas : asCopy;
  const quickest = isSecond ? asCanvas : asBytes;
  // If pixels can't be read back, every test fails. Plain bytes are then the safest choice.
  return [quickest, asBytes, asMultipliedBytes].find(upload => works(renderer, upload)) ?? asBytes;
}

/** Tests an upload method with one half-transparent pixel. */
function works(renderer: WebGLRenderer, upload: Upload): boolean {
  const sheet = new SheetSurface(2, upload);
  const texture = new Texture({ source: sheet });
  try {
    renderer.texture.bind(sheet);
    sheet.paint({ x: 1, y: 1, width: 1, height: 1 }, c => {
      c.fillStyle = 'rgba(255, 0, 0, 0.5)';
      c.fillRect(0, 0, 1, 1);
    });
    sheet.send();
    const [red, green, , opacity] = renderer.texture.getPixels(texture).pixels.slice(12);
    return Math.abs(red - 128) < 3 && green < 3 && Math.abs(opacity - 128) < 3;
  } catch {
    return false;
  } finally {
    texture.destroy(true);
  }
}
