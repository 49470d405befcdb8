import { Buffer, BufferUsage, type CanvasSource, Geometry, State, type WebGLRenderer } from 'pixi.js';
import type { Backend, Font, TextStyle, View } from '../backend';
import type { SpriteFrame } from '../picture';
import { screen } from '../screen';
import { Batch, wordsPerCorner } from './batch';
import { Drawer } from './drawer';
import type { Writes } from './faces';
import { Letters } from './letters';
import { Pictures } from './pictures';
import { PixiView, type Window } from './pixiView';
import { PrepaintQueue } from './prepaintQueue';
import { makeShader } from './shader';
import { Sheets } from './sheets';
import { SheetSurface } from './surface';
import { findUpload, type Upload } from './uploads';

/** The most sheets. More would slow down the choice among them. */
const maxSheets = 8;
/** The width and height of a sheet, in pixels. */
const sheetSize = 2048;
/** Device pixels per design unit above which all that is in sight needs half as many sheets of twice that size. */
const fineScale = 2;
/**
 * A device is slow if it painted the first screen for longer than this, in milliseconds, plus `slowPerPixel` for each pixel of the window.
 */
const slowFrom = 350;
const slowPerPixel = 250e-6;
/** The most quads whose corners fit into 16 bits. The last number means something else to WebGL. */
const max16BitQuads = 2 ** 14 - 1;

interface Stage {
  readonly view: PixiView;
  order: number;
  x: number;
  y: number;
  scale: number;
}

/** Draws all stages with one call. PixiJS manages the WebGL context, its buffers and textures, and restores them after a lost context. */
export class PixiBackend implements Backend, Window {
  readonly pictures: Pictures;
  readonly sheets: Sheets;
  stale = true;
  private readonly batch: Batch;
  private readonly drawer: Drawer;
  private readonly fonts: Letters[] = [];
  /** Letters to paint ahead, by font. */
  private readonly lettersAhead = new Map<Letters, string>();
  private stages: Stage[] = [];
  private readonly prepaintQueue = new PrepaintQueue();
  /** The number of frames since the last one in which no picture had to wait. */
  private framesUntilWhole = 0;
  /**
   * Milliseconds of painting since the last full repaint: dragging the window's edge doesn't make a device slow. Painting ahead doesn't
   * count, since there is more of it the longer a player lingers.
   */
  private paintTime = 0;

  private readonly shader = makeShader(maxSheets);
  private readonly state = State.for2d();
  private readonly corners: Buffer;
  private readonly indices = new Buffer({ data: new Uint16Array(0), usage: BufferUsage.INDEX | BufferUsage.COPY_DST });
  private readonly geometry: Geometry;
  private readonly upload: Upload;
  /** Whether sheets can have twice their usual size. Browsers that protect their users allow fewer pixels than the device. */
  private readonly canEnlargeSheets: boolean;
  /** The greatest width and height in which the window can be drawn, in pixels. */
  private readonly maxWindow: number;

  readonly renderer: WebGLRenderer;

  constructor(renderer: WebGLRenderer) {
    this.renderer = renderer;
    this.upload = findUpload(renderer);
    const { gl } = renderer;
    this.canEnlargeSheets = gl.getParameter(gl.MAX_TEXTURE_SIZE) >= 2 * sheetSize;
    this.maxWindow = Math.min(...(gl.getParameter(gl.MAX_VIEWPORT_DIMS) ?? []));
    this.sheets = new Sheets(sheetSize, deviceScale(), maxSheets, size => this.openSheet(size));
    this.pictures = new Pictures(this.sheets);
    this.batch = new Batch(this.sheets);
    this.drawer = new Drawer(this.batch, this.pictures);
    this.corners = new Buffer({ data: this.batch.floats, usage: BufferUsage.VERTEX | BufferUsage.COPY_DST, shrinkToFit: false });
    this.geometry = makeGeometry(this.corners, this.indices);
    renderer.canvas.addEventListener?.('webglcontextrestored', () => this.restore());
  }

  private openSheet(size: number): SheetSurface {
    const surface = new SheetSurface(size, this.upload);
    this.bindSheet(surface);
    return surface;
  }
  /** Binds a new sheet. Pictures can only be uploaded to textures that the device knows. */
  private bindSheet(surface: SheetSurface): void {
    this.renderer.texture.bind(surface, 0);
  }

  /** Starts again after a lost context. */
  private restore(): void {
    this.eraseAll();
    for (let i = 0; i < this.sheets.count; i++) this.bindSheet(this.sheets.surface(i) as SheetSurface);
    this.refresh();
  }

  private eraseAll(): void {
    this.paintTime = 0;
    this.sheets.eraseAll();
    for (const letters of this.fonts) this.prepaintDigits(letters);
  }

  /** Draws the next frame even if nothing changes. */
  refresh(): void {
    this.stale = true;
  }

  get frame(): number {
    return this.batch.frame;
  }
  get textureBytes(): number {
    return this.sheets.bytes;
  }
  get textureUnits(): number {
    return this.renderer.limits.maxTextures;
  }

  createView(): View {
    return new PixiView(this);
  }

  font(style: TextStyle): Font {
    const letters = new Letters(style, this.sheets);
    this.fonts.push(letters);
    this.prepaintDigits(letters);
    return letters;
  }
  /** Paints the digits ahead of time. Otherwise the first blow of a fight would paint most of them in one frame. */
  private prepaintDigits(letters: Letters): void {
    if (letters.style.face === 'number') this.prepaintText(letters, '0123456789');
  }
  prepaintText(font: Font, text: string): void {
    const letters = font as Letters;
    this.lettersAhead.set(letters, (this.lettersAhead.get(letters) ?? '') + text);
  }

  /** Called when typefaces have arrived after letters were painted without them. True when some letters have other widths now. */
  refreshLetters(isNew: Writes): boolean {
    this.pictures.repaintLetters(isNew);
    let haveChanged = false;
    for (const letters of this.fonts) {
      if (!letters.repaint(isNew)) continue;
      haveChanged = true;
      this.prepaintDigits(letters);
    }
    this.stale = true;
    return haveChanged;
  }
  private forgetLetters(): void {
    for (const letters of this.fonts) letters.forget();
  }

  addStage(view: View, order: number): void {
    const stage = this.stages.find(s => s.view === view) ?? { view: view as PixiView, order, x: 0, y: 0, scale: 1 };
    stage.order = order;
    stage.view.isOnStage = true;
    this.stages = [...this.stages.filter(s => s !== stage), stage].sort((a, b) => a.order - b.order);
    this.stale = true;
  }
  placeStage(view: View, x: number, y: number, scale: number): void {
    const stage = this.stages.find(s => s.view === view);
    if (!stage || (stage.x === x && stage.y === y && stage.scale === scale)) return;
    stage.x = x;
    stage.y = y;
    stage.scale = scale;
    this.stale ||= stage.view.isInSight;
  }
  removeStage(view: View): void {
    (view as PixiView).isOnStage = false;
    this.stages = this.stages.filter(s => s.view !== view);
    this.stale = true;
  }

  release(frame: SpriteFrame): void {
    this.prepaintQueue.delete(frame);
    this.pictures.release(frame);
    this.stale = true;
  }
  prepaint(frame: SpriteFrame, width?: number, height?: number, detail?: number): void {
    this.prepaintQueue.add(frame, width, height, detail);
  }

  hurry(): void {
    this.sheets.budget.hurry();
    this.stale = true;
    this.framesUntilWhole = 0;
  }

  endLaunch(): void {
    const { width, height } = this.renderer.canvas;
    this.sheets.budget.isSlow = this.paintTime > slowFrom + width * height * slowPerPixel;
    this.hurry();
  }
  openPage(): void {
    this.sheets.budget.openPage();
  }

  /** Lowers the pixel ratio until the window can be drawn, and the sheets have room for what is in sight. */
  private limitPixelRatio(): void {
    const { windowWidth, windowHeight, scale, pixelRatio } = screen;
    const finest = this.canEnlargeSheets ? pixelRatio : fineScale / scale;
    screen.pixelRatio = Math.min(pixelRatio, finest, this.maxWindow / Math.max(windowWidth, windowHeight));
  }

  /** Adapts to the screen's new size. Returns whether letters have other widths now, since these are whole device pixels. */
  resize(): boolean {
    this.limitPixelRatio();
    this.renderer.resize(screen.windowWidth, screen.windowHeight, screen.pixelRatio);
    // PixiJS leaves the canvas as it is while the number of its pixels stays the same, as when the player zooms the page.
    (this.renderer.view.texture.source as CanvasSource).resizeCanvas();
    const scale = deviceScale();
    this.stale = true;
    // Larger sheets stay when the window shrinks: it may grow again.
    if (scale > fineScale && this.canEnlargeSheets && this.sheets.size === sheetSize)
      for (const surface of this.sheets.replace(2 * sheetSize, maxSheets / 2)) (surface as SheetSurface).destroy();
    if (Math.abs(scale / this.sheets.scale - 1) < 0.001) return false;
    this.eraseAll();
    this.sheets.scale = scale;
    this.forgetLetters();
    return true;
  }

  render(): void {
    if (this.renderer.context.isLost) return;
    if (this.stale) this.drawStages();
    else this.sheets.budget.nextPicture();
    this.paintAhead();
  }

  private paintAhead(): void {
    for (const [letters, text] of this.lettersAhead) {
      if (!letters.paintAhead(text)) return;
      this.lettersAhead.delete(letters);
    }
    this.prepaintQueue.paint(this.pictures);
  }

  private drawStages(): void {
    this.stale = false;
    this.sheets.nextFrame();
    this.walk();
    const { budget } = this.sheets;
    // Nothing of the last frame is left. An empty window would be noticed, a long frame isn't.
    if (budget.postponed && !this.drawer.repeatedCount) {
      budget.hurry();
      budget.nextPicture();
      this.walk();
    }
    this.stale = this.sheets.isWaiting;
    this.draw();
    this.markWhole();
  }
  /** Adds a performance mark when everything is painted: the frames that it took, and the milliseconds of painting so far. */
  private markWhole(): void {
    const { postponed, spent } = this.sheets.budget;
    this.paintTime += spent;
    this.framesUntilWhole++;
    if (postponed) return;
    if (spent) {
      // Only the last mark is kept. Those of a long game would fill the memory.
      performance.clearMarks?.('whole');
      performance.mark?.('whole', { detail: [this.framesUntilWhole, this.paintTime] });
    }
    this.framesUntilWhole = 0;
  }
  private walk(): void {
    const { batch, drawer, renderer } = this;
    batch.clear();
    batch.width = renderer.canvas.width;
    batch.height = renderer.canvas.height;
    drawer.repeatedCount = 0;
    const scale = deviceScale();
    for (const stage of this.stages) drawer.stage(stage.view, stage.x * scale, stage.y * scale, stage.scale * scale);
  }

  private draw(): void {
    const { renderer, batch, geometry, corners, shader } = this;
    // Bound here, without the renderer's own round through the scene graph. That takes longer than drawing a full screen.
    renderer.renderTarget.bind({ target: renderer.view.renderTarget, clear: true, clearColor: renderer.background.colorRgba });
    if (!batch.quads) return;
    for (let i = 0; i < this.sheets.count; i++) (this.sheets.surface(i) as SheetSurface).send();
    if (corners.data !== batch.floats) corners.data = batch.floats;
    corners.update(batch.size * 4);
    this.provideIndices(batch.quads);
    shader.size(renderer.canvas.width, renderer.canvas.height);
    renderer.shader.bind(shader.shader);
    for (let i = 0; i < this.sheets.count; i++) renderer.texture.bind(this.sheets.surface(i) as SheetSurface, i);
    renderer.geometry.bind(geometry, shader.shader.glProgram);
    renderer.state.set(this.state);
    renderer.geometry.draw('triangle-list', batch.quads * 6, 0);
  }

  private provideIndices(quads: number): void {
    if (this.indices.data.length >= quads * 6) return;
    // Older phones count corners in 16 bits.
    const fits16Bits = quads <= max16BitQuads;
    const room = fits16Bits ? Math.min(Math.max(4096, quads * 2), max16BitQuads) : quads * 2;
    const data = new (fits16Bits ? Uint16Array : Uint32Array)(room * 6);
    for (let q = 0, i = 0, c = 0; q < room; q++, c += 4) {
      data[i++] = c;
      data[i++] = c + 1;
      data[i++] = c + 2;
      data[i++] = c;
      data[i++] = c + 2;
      data[i++] = c + 3;
    }
    this.indices.data = data;
  }
}

/** Device pixels per design unit. */
const deviceScale = (): number => screen.scale * screen.pixelRatio;

function makeGeometry(buffer: Buffer, indexBuffer: Buffer): Geometry {
  const stride = wordsPerCorner * 4;
  return new Geometry({
    attributes: {
      aPosition: { buffer, format: 'float32x2', stride, offset: 0 },
      aUV: { buffer, format: 'float32x2', stride, offset: 8 },
      aColour: { buffer, format: 'unorm8x4', stride, offset: 16 },
      aFlash: { buffer, format: 'unorm8x4', stride, offset: 20 },
      aLift: { buffer, format: 'unorm8x4', stride, offset: 24 },
    },
    indexBuffer,
  });
}
