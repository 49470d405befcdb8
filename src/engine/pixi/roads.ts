import { Texture, type WebGLRenderer } from 'pixi.js';
import type { Ctx } from '../picture';
import type { Place } from './shelves';
import { SheetSurface } from './surface';

/** A way to send a painted canvas to the upper left corner of a place on the bound texture. */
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
/**
 * Lets `findRoad` test the ways. Browsers follow the standard, but nobody vouches for a mini-game host's canvases, and reading back what
 * has arrived takes time.
 */
export function tryRoads(): void {
  isTried = true;
}

/** Finds the quickest way on which pictures arrive. It has to be called before the first picture that the player must see. */
export function findRoad(renderer: WebGLRenderer): Road {
  // The first version of WebGL only takes canvases as a whole.
  const quickest = renderer.context.webGLVersion > 1 ? asCanvas : asBytes;
  if (!isTried) return quickest;
  // Every host takes bytes, also one where nothing can be read back.
  return [quickest, asBytes, asMultipliedBytes].find(road => arrives(renderer, road)) ?? asBytes;
}

/** Tests a way with one half-transparent pixel. */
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
