import { backend } from '#engine/backend';
import { DirectorEvent, director } from '#engine/director';
import { Node } from '#engine/node';
import type { Drawing, SpriteFrame } from '#engine/picture';
import type { Letters } from '#engine/pixi/letters';
import type { Stage } from '#engine/pixi/openStage';
import { screen } from '#engine/screen';
import { openCanvas } from './pieces';

/** The value of a `glow` channel with the full flash and normal brightness. */
const white = 256 * 255 + 1;

/** The width of a cell. Each cell shows a plain colour that is read back. */
const cell = 80;

function flat(colour: string, width = cell, height = cell): Drawing {
  return {
    width,
    height,
    draw(c) {
      c.fillStyle = colour;
      c.fillRect(0, 0, width, height);
    },
  };
}
const frameOf = (drawing: Drawing): SpriteFrame => ({
  name: '',
  id: '',
  width: drawing.width,
  height: drawing.height,
  drawing,
  isValid: true,
});
const plain = new Map<string, SpriteFrame>();
/** A frame in one colour. All nodes that show the colour share it, as they share pictures in the game. */
function frame(colour: string): SpriteFrame {
  const known = plain.get(colour) ?? frameOf(flat(colour));
  plain.set(colour, known);
  return known;
}

function put(node: Node, frame: SpriteFrame, grey = false): Node {
  const { width, height } = frame;
  node.view.picture({ frame, left: 0, bottom: 0, width, height, fill: 'whole', fillStart: 0, fillRange: 1, grey });
  return node;
}

type Make = (node: Node) => void;
const corners = [-cell / 2, cell, cell / 2, cell, cell / 2, 0, -cell / 2, 0];
const pieces = [
  { drawing: flat('#800000'), corners },
  { drawing: flat('#004080'), corners, light: true },
];
const figure: SpriteFrame = { name: '', id: '', width: cell, height: cell, isValid: true, quads: () => pieces };
const cells: Make[] = [
  node => put(node, frame('rgba(255, 0, 0, 0.5)')),
  node => put(node, frame('#ffffff')).view.tint(0x4080c0),
  node => put(node, frame('#ff0000'), true),
  node => {
    put(node, frame('#00ff00')).opacity = 127.5;
  },
  // A little brighter.
  node => put(node, frame('#402010')).view.glow(2, 2, 2),
  // Half way to white.
  node => put(node, frame('#000000')).view.glow(white, white, white),
  node => {
    node.view.clip(0, 0, 10, cell);
    node.add(put(new Node(), frame('#ff0000')));
  },
  node => {
    put(node, figure);
  },
  node => node.view.shapes([{ kind: 'rect', x: 0, y: 0, width: cell, height: cell, fill: 0x123456 }]),
];

export function show(stage: Stage): unknown {
  const canvas = openCanvas();
  cells.forEach((make, i) => {
    const node = canvas.add(new Node());
    node.setPosition(i * cell, 0);
    make(node);
  });
  const { renderer } = stage.backend;
  return {
    /** The colour in the middle of each cell, as #rrggbb. */
    colours(): string[] {
      stage.backend.refresh();
      while (stage.backend.stale) backend.render();
      const { gl } = renderer;
      const pixel = new Uint8Array(4);
      return cells.map((_, i) => {
        gl.readPixels(i * cell + cell / 2, cell / 2, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
        return `#${[...pixel.slice(0, 3)].map(v => v.toString(16).padStart(2, '0')).join('')}`;
      });
    },
    async loseContext(): Promise<void> {
      const extension = renderer.gl.getExtension('WEBGL_lose_context')!;
      const restored = new Promise(done => renderer.canvas.addEventListener!('webglcontextrestored', done, { once: true }));
      extension.loseContext();
      await new Promise(done => setTimeout(done, 50));
      backend.render();
      extension.restoreContext();
      await restored;
    },
    /** The number of digits that are painted before any text shows them, for each of these window widths. */
    digitsAhead(widths: readonly number[]): number[] {
      const letters = stage.backend.font({ size: 40, face: 'number', weight: 400 }) as Letters;
      return widths.map(width => {
        screen.resize(width, (width * 16) / 9);
        for (let frame = 0; frame < 100; frame++) backend.render();
        return [...'0123456789'].filter(digit => letters.glyph(digit).front!.sheet >= 0).length;
      });
    },
    /** The size of the canvas on the page, for windows of these sizes and pixel ratios. */
    boxes: (windows: readonly [number, number, number][]): number[][] =>
      windows.map(window => {
        screen.resize(...window);
        const { width, height } = (renderer.canvas as HTMLCanvasElement).getBoundingClientRect();
        return [width, height];
      }),
    /** The screen's pixel ratio, a frame after the device got each of these. */
    async ratiosFollowed(ratios: readonly number[]): Promise<number[]> {
      const followed: number[] = [];
      for (const value of ratios) {
        Object.defineProperty(globalThis, 'devicePixelRatio', { value, configurable: true });
        await new Promise<void>(done => director.once(DirectorEvent.EndOfFrame, () => done()));
        followed.push(screen.pixelRatio);
      }
      return followed;
    },
    /**
     * Shows as many icons as a busy screen has, in windows of these widths and pixel ratios. Returns how many couldn't be painted, and the
     * number of textures on the device that aren't sheets.
     */
    enlarge(windows: readonly [number, number][]): { missing: number; others: number }[] {
      const parent = canvas.add(new Node());
      parent.setPosition(0, 600);
      const icons = Array.from({ length: 450 }, () => frameOf(flat('#333333', 120, 120)));
      for (const icon of icons) put(parent.add(new Node()), icon);
      const { pictures, sheets } = stage.backend;
      const counts = windows.map(([width, ratio]) => {
        screen.resize(width, (width * 16) / 9, ratio);
        for (let frame = 0; frame < 3; frame++) backend.render();
        return {
          missing: icons.filter(({ drawing }) => pictures.spot(drawing!).sheet < 0).length,
          others: renderer.texture.managedTextures.filter(Boolean).length - sheets.count,
        };
      });
      parent.destroy();
      screen.resize(720, 1280, 1);
      return counts;
    },
    /** Milliseconds of painting so far, by which the client tells whether a device is slow. */
    painted: (): number => (performance.getEntriesByName('whole')[0] as PerformanceMark).detail[1],
    /** Shows new pictures one after the other, more than all sheets can hold. Returns the most bytes that the textures took. */
    fillSheets(): number {
      let most = 0;
      const node = canvas.add(new Node());
      node.setPosition(0, 600);
      for (let i = 0; i < 60; i++) {
        put(node, frameOf(flat('#333333', 700 + i, 600)));
        backend.render();
        most = Math.max(most, backend.textureBytes);
      }
      node.destroy();
      return most;
    },
    /** Makes, shows and destroys nodes of every kind. Returns what stays behind on the sheets and in the page's memory. */
    round(count: number): { textures: number; heap: number } {
      const parent = canvas.add(new Node());
      for (let i = 0; i < count; i++) {
        const node = parent.add(new Node());
        cells[i % cells.length](node);
      }
      backend.render();
      parent.destroy();
      backend.render();
      const { gc, performance } = globalThis as unknown as { gc(): void; performance: { memory: { usedJSHeapSize: number } } };
      gc();
      return { textures: backend.textureBytes, heap: performance.memory.usedJSHeapSize };
    },
  };
}
