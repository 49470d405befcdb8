import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { nullBackend, type View } from './backend';
import { Camera, Canvas, convertBetween } from './canvas';
import { Node } from './node';
import { endScene, openScene } from './scene';

let scene: Node;
/** What is drawn, with its order. All views are one in the null backend: only one canvas can be told. */
const drawn = new Map<View, number>();
beforeEach(() => {
  vi.spyOn(nullBackend, 'addStage').mockImplementation((view, order) => void drawn.set(view, order));
  vi.spyOn(nullBackend, 'removeStage').mockImplementation(view => void drawn.delete(view));
  scene = openScene();
});
afterEach(() => {
  endScene();
  vi.restoreAllMocks();
  drawn.clear();
});

it.each(['canvas', 'camera'] as const)('draws a canvas while it and its camera are on: %s off', part => {
  const camera = scene.add(new Node()).addComponent(Camera, { priority: 3 });
  const canvas = scene.add(new Node()).addComponent(Canvas, { camera });
  expect([...drawn.values()]).toEqual([3]);
  const { node } = { canvas, camera }[part];
  node.active = false;
  expect(drawn.size).toBe(0);
  node.active = true;
  camera.priority = 1;
  expect([...drawn.values()]).toEqual([1]);
});

it('finds a point that one camera sees in the space of a node that another draws', () => {
  const [map, ui] = [0, 0].map(() => scene.add(new Node()).addComponent(Camera));
  map.node.setPosition(1000, 2000);
  map.zoom = 0.5;
  ui.node.setPosition(360, 640);
  const button = scene.add(new Node());
  button.setPosition(360, 640);
  expect(convertBetween(map, 1100, 1900, ui, button)).toEqual({ x: 50, y: -50 });
});
