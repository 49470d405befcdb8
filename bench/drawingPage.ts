/*
 * Builds the same picture twice, with the engine's nodes and with bare PixiJS objects, and has
 * `frameRatio` compare the two on one graphics context. Each measure passes a pair of `step`
 * functions that do matching work from the same inputs: the engine's runs through `director.tick`,
 * the other through `renderer.render`. The stage is opened once, while the module loads, and both
 * measures share its renderer.
 */
import '@fontsource-variable/noto-sans-sc/index.css';
import { Container, DOMAdapter, Sprite as PixiSprite, Text, Texture } from 'pixi.js';
import { Camera, Canvas } from '#engine/canvas';
import { director } from '#engine/director';
import { Node } from '#engine/node';
import type { Ctx, SpriteFrame } from '#engine/picture';
import { openStage } from '#engine/pixi/openStage';
import { openScene } from '#engine/scene';
import { Label } from '#engine/widgets/label';
import { Sprite } from '#engine/widgets/sprite';
import { frameRatio } from './inTurn';

/**
 * Has to be read before `openStage` runs, so that it can be put back afterwards.
 */
const adapter = DOMAdapter.get();
const stage = await openStage(document.querySelector('canvas')!);
// The stage keeps PixiJS from creating canvases, which its texts need.
DOMAdapter.set(adapter);
const { renderer } = stage.backend;
const { gl } = renderer;

function openCanvas(): Node {
  const scene = openScene();
  const eye = scene.add(new Node('Camera'));
  eye.setPosition(360, 640);
  const camera = eye.addComponent(Camera);
  const canvas = new Node('Canvas');
  canvas.addComponent(Canvas, { camera, fit: false });
  return scene.add(canvas);
}

/** Compares a scene of `count` nodes, half of which move. */
async function scene(count: number): Promise<number> {
  // Scatters the nodes without randomness, so both sides get equal places: nodes 0, 1 and 8 get x
  // = 0, 97 and 76.
  const xs = Array.from({ length: count }, (_, i) => (i * 97) % 700);
  const ys = Array.from({ length: count }, (_, i) => (i * 61) % 1260);

  const size = { width: 8, height: 8 };
  // Shared by all nodes, as the PixiJS sprites below share one texture.
  const frame: SpriteFrame = { name: 'dot', id: 'dot', ...size, drawing: { ...size, draw: paintDot }, isValid: true };
  const canvas = openCanvas();
  const nodes = xs.map((x, i) => {
    const node = canvas.add(new Node());
    node.setSize(8, 8);
    node.addComponent(Sprite, { frame });
    node.setPosition(x, ys[i]);
    return node;
  });

  const root = new Container();
  const texture = Texture.from(dot());
  const containers = xs.map((x, i) => {
    // Each sprite gets a container of its own, to match a node that carries a component.
    const container = root.addChild(new Container());
    container.addChild(new PixiSprite(texture));
    container.position.set(x, ys[i]);
    return container;
  });

  return frameRatio(
    gl,
    {
      step(f) {
        // The place follows from the frame number, not from the last place, and wraps at 720: node
        // 14 starts at x = 658 and is at 0 for f = 62.
        for (let i = 0; i < count; i += 2) nodes[i].setPosition((xs[i] + f) % 720, ys[i]);
        director.tick(0);
      },
    },
    {
      step(f) {
        for (let i = 0; i < count; i += 2) containers[i].position.set((xs[i] + f) % 720, ys[i]);
        renderer.render(root);
      },
    },
    count > 5000 ? 11 : 21,
    30,
  );
}

function paintDot(c: Ctx): void {
  c.fillStyle = '#f80';
  c.fillRect(0, 0, 8, 8);
}
function dot(): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 8;
  paintDot(canvas.getContext('2d')!);
  return canvas;
}

/** Compares a hundred labels that are created, shown, and then get another text with the same letters. */
async function labels(): Promise<number> {
  const han = Array.from({ length: 400 }, (_, i) => String.fromCharCode(0x4e00 + i * 13));
  // The font is split by character ranges, so the text decides which parts are loaded. Without the
  // wait, early labels could appear in a fallback font.
  await document.fonts.load('500 24px "Noto Sans SC Variable"', han.join(''));
  // Letter k has the index (8i + 7k + 31 turn) % 400: label 1 in turn 2 begins with 70, 77, 84.
  // The next turn moves each index by 31.
  const textOf = (i: number, turn: number): string => Array.from({ length: 8 }, (_, k) => han[(i * 8 + k * 7 + turn * 31) % 400]).join('');
  // Four columns: label 5 is placed at (180, 50).
  const place = (i: number): [number, number] => [(i % 4) * 180, Math.floor(i / 4) * 50];
  const canvas = openCanvas();
  const root = new Container();
  const family = 'Noto Sans SC Variable';

  return frameRatio(
    gl,
    {
      step(turn) {
        const all = Array.from({ length: 100 }, (_, i) => {
          const node = new Node();
          const label = node.addComponent(Label, { string: textOf(i, turn), fontSize: 24 });
          node.setPosition(...place(i));
          canvas.add(node);
          return label;
        });
        // Shows the first texts, so that the change below meets labels that have already been
        // through a frame.
        director.tick(0);
        for (const [i, label] of all.entries()) label.string = textOf(i, turn + 1);
        director.tick(0);
        canvas.destroyChildren();
      },
    },
    {
      step(turn) {
        const all = Array.from({ length: 100 }, (_, i) => {
          const text = new Text({ text: textOf(i, turn), style: { fontFamily: family, fontSize: 24, fill: 0xffffff } });
          text.position.set(...place(i));
          return root.addChild(text);
        });
        renderer.render(root);
        for (const [i, text] of all.entries()) text.text = textOf(i, turn + 1);
        renderer.render(root);
        // Destroying a text also removes it from `root`, so the next turn starts empty.
        for (const text of all) text.destroy();
      },
    },
    11,
    2,
  );
}

// A module's functions aren't global, so calls evaluated from outside find them only through this
// object.
Object.assign(globalThis, { measures: { scene, labels } });
