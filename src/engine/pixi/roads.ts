import { Texture, type WebGLRenderer } from 'pixi.js';
import type { Ctx } from '../picture';
import type { Place } from './shelves';
import { SheetSurface } from './surface';

/** Sends the upper left corner of a canvas to a place on the bound texture. */
export type Road = (gl: WebGL2RenderingContext, place: Place, painted: Ctx) => void;

const asCanvas: Road = (gl, { x, y, width, height }, { canvas }) =>
  gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y, width, height, gl.RGBA, gl.UNSIGNED_BYTE, canvas as HTMLCanvasElement);

const bytesFrom = (painted: Ctx, { width, height }: Place): Uint8Array =>
  new Uint8Array(painted.getImageData(0, 0, width, height).data.buffer);
const sendBytes = (gl: WebGL2RenderingContext, { x, y, width, height }: Place, bytes: Uint8Array): void =>
  gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y, width, height, gl.RGBA, gl.UNSIGNED_BYTE, bytes);

const asBytes: Road = (gl, place, painted) => sendBytes(gl, place, bytesFrom(painted, place));
/** For hosts that don't multiply colours by their opacity, though PixiJS asks for it. */
const asMultipliedBytes: Road = (gl, place, painted) => {
  const bytes = bytesFrom(painted, place);
  for (let i = 0; i < bytes.length; i += 4) {
    const opacity = bytes[i + 3] / 255;
    for (let k = i; k < i + 3; k++) bytes[k] = Math.round(bytes[k] * opacity);
  }
  sendBytes(gl, place, bytes);
};

let isTried = false;
/** Browsers do as the standard says. For a mini-game host's canvases nobody vouches, and a look at what has arrived takes time. */
export function tryRoads(): void {
  isTried = true;
}

/** The quickest way on which pictures arrive. To be called before the first that the player must see. */
export function findRoad(renderer: WebGLRenderer): Road {
  // The first version of WebGL takes canvases only as a whole.
  const quickest = renderer.context.webGLVersion > 1 ? asCanvas : asBytes;
  if (!isTried) return quickest;
  // All take bytes, also where nothing can be read back.
  return [quickest, asBytes, asMultipliedBytes].find(road => arrives(renderer, road)) ?? asBytes;
}

/** By one half-transparent pixel. */
function arrives(renderer: WebGLRenderer, road: Road): boolean {
  const sheet = new SheetSurface(2, road);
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
