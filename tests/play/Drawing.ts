import { vi } from 'vitest';

const nothing = (): void => {};
/** A device that draws nothing. */
const device = () => ({
  canvas: { width: 0, height: 0 },
  context: { webGLVersion: 2 },
  limits: { maxTextures: 16 },
  gl: { MAX_TEXTURE_SIZE: 16384, MAX_VIEWPORT_DIMS: [16384, 16384], getParameter: (limit: unknown) => limit },
  background: {},
  view: { texture: { source: { resizeCanvas: nothing } } },
  texture: { bind: nothing },
  renderTarget: { bind: nothing },
  shader: { bind: nothing },
  geometry: { bind: nothing, draw: nothing },
  state: { set: nothing },
  resize(width: number, height: number): void {
    Object.assign(this.canvas, { width, height });
  },
});
/** The place of the camera over the map, among all that are drawn. Those below show the map itself. */
const overMap = 10;

/**
 * Lays out a game's picture at each frame, as in a browser, but paints nothing. Where the game sees no need to draw, a new layout must equal
 * the picture that still stands. Otherwise a player would go on seeing the old one.
 */
export class Drawing {
  /** The number of frames that the game had drawn. */
  frames = 0;
  /** What was open when an old picture would have stayed. */
  readonly oldPictures = new Set<string>();
  private readonly hasMap: boolean;

  /** Without the map, whose heroes never stand still, windows are compared in far more frames. */
  constructor({ hasMap = true } = {}) {
    this.hasMap = hasMap;
  }

  /** Call it in the game's `prepare`. */
  async open(): Promise<void> {
    // PixiJS reads the browser's name when it is imported.
    if (!globalThis.navigator) vi.stubGlobal('navigator', { userAgent: '' });
    const { DOMAdapter } = await import('pixi.js');
    const { nullBackend, useBackend } = await import('#engine/backend');
    const { DirectorEvent, director } = await import('#engine/director');
    const { useCanvasContexts } = await import('#engine/host/canvasContext');
    const { PixiBackend } = await import('#engine/pixi/pixiBackend');
    const { SheetSurface } = await import('#engine/pixi/surface');
    const { screen } = await import('#engine/screen');
    const { services } = await import('#framework/services');
    DOMAdapter.set({ ...DOMAdapter.get(), createCanvas: () => ({ getContext: () => null }) as never });
    useCanvasContexts(() => ({ measureText: () => ({ width: 0 }) }) as never);
    SheetSurface.prototype.paint = nothing;

    const backend = new PixiBackend(device() as never);
    const { addStage, font } = backend;
    // Texts are as wide as in other tests, and so all else happens as there.
    backend.font = style => Object.assign(font.call(backend, style), { advance: nullBackend.font(style).advance });
    backend.addStage = (view, order) => {
      if (this.hasMap || order >= overMap) addStage.call(backend, view, order);
    };
    useBackend(backend);
    backend.resize();
    screen.on('resize', backend.resize, backend);
    director.on(DirectorEvent.BeforeUpdate, backend.sheets.budget.begin, backend.sheets.budget);

    const batch = backend['batch'];
    let standing = new Int32Array();
    director.onRender(() => {
      const isNeeded = backend.stale;
      backend.refresh();
      backend.render();
      const picture = batch.words.slice(0, batch.size);
      if (isNeeded) this.frames++;
      else if (picture.length !== standing.length || picture.some((word, i) => word !== standing[i]))
        this.oldPictures.add([...services.GameUIManager.showingViews.values()].map(({ name }) => name).join(' > '));
      standing = picture;
    });
  }
}
