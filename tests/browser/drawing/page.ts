/*
 * Replaces the canvas's `getContext` so that words in the page's query string take single
 * abilities away from WebGL, then opens the stage and fills it with the probe cells. The patches
 * have to be in place before `openStage` asks for a context. A test reaches the outcome through
 * the globals `stage` and `result`.
 */
import { openStage } from '#engine/pixi/openStage';
import { testUploads } from '#engine/pixi/uploads';
import { show } from './probes';

/** The largest sides of a texture and of the window's picture where Firefox protects its users. */
const [maxTexture, maxWindow] = [2048, 4096];

type GetContext = (this: HTMLCanvasElement, kind: string, options?: object) => RenderingContext | null;

const lacks = new URLSearchParams(location.search);
const { prototype } = HTMLCanvasElement;
const getContext = prototype.getContext as GetContext;
prototype.getContext = function (this: HTMLCanvasElement, kind, options) {
  if (kind === 'webgl2' && lacks.has('second')) return null;
  const context = getContext.call(this, kind, options);
  // Only WebGL contexts have this member, so 2D contexts pass unchanged.
  if (context && 'texSubImage2D' in context) spoil(context as WebGLRenderingContext);
  return context;
} as typeof prototype.getContext;

/** Makes WebGL fail as it does on some devices and mini-game hosts. */
function spoil(gl: WebGLRenderingContext): void {
  const { texSubImage2D, pixelStorei } = gl;
  // Bound before the replacement below, which would otherwise call itself.
  const getExtension = gl.getExtension.bind(gl) as (name: string) => unknown;
  if (lacks.has('arrays'))
    Object.assign(gl, { getExtension: (name: string) => (/vertex_array|element_index/.test(name) ? null : getExtension(name)) });
  // Typed arrays still get through. An upload from a canvas or image is dropped without an error.
  if (lacks.has('canvases'))
    gl.texSubImage2D = (...sent: unknown[]) => ArrayBuffer.isView(sent.at(-1)) && texSubImage2D.apply(gl, sent as never);
  if (lacks.has('opacity'))
    gl.pixelStorei = (name, value) => name === gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL || pixelStorei.call(gl, name, value);
  if (lacks.has('size')) {
    const getParameter = gl.getParameter.bind(gl);
    const texImage2D = gl.texImage2D.bind(gl) as (...given: unknown[]) => void;
    const sizes = new Map<number, unknown>([
      [gl.MAX_TEXTURE_SIZE, maxTexture],
      [gl.MAX_VIEWPORT_DIMS, [maxWindow, maxWindow]],
    ]);
    gl.getParameter = (name: number) => sizes.get(name) ?? getParameter(name);
    // The fourth argument is the width: 2048 is passed on, 2049 is silently ignored.
    gl.texImage2D = (...given: unknown[]) => Number(given[3]) > maxTexture || texImage2D(...given);
  }
}
// Each read returns new noise, whatever was drawn.
if (lacks.has('pixels'))
  CanvasRenderingContext2D.prototype.getImageData = (_x, _y, width, height) =>
    new ImageData(
      Uint8ClampedArray.from({ length: width * height * 4 }, () => Math.random() * 256),
      width,
    );

if (lacks.has('canvases')) testUploads();
const stage = await openStage(document.querySelector('canvas')!);
Object.assign(globalThis, { stage, result: show(stage) });
stage.start();
