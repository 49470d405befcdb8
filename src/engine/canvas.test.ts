/*
 * Checks which canvases are drawn, in what order, and how points convert between cameras. The
 * backend's stage calls are replaced so that `drawn` mirrors what would be on the window. Each
 * test builds its cameras and canvases in a fresh scene and compares that map, or a converted
 * point, with the expected result.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { nullBackend, type View } from './backend';
import { Camera, Canvas, camerasFromTop, convertBetween } from './canvas';
import { Node } from './node';
import { endScene, openScene } from './scene';

let scene: Node;
/** The drawn views with their order. Of two with the same order the later one is on top. */
const drawn = new Map<View, number>();
beforeEach(() => {
  // Made before the spy is set, since the mock would otherwise call itself.
  const blank = nullBackend.createView();
  vi.spyOn(nullBackend, 'createView').mockImplementation(() => ({ ...blank }));
  vi.spyOn(nullBackend, 'addStage').mockImplementation((view, order) => {
    // A `Map` keeps the place of a key that is set again, so only deleting it first moves the view
    // to the top.
    drawn.delete(view);
    drawn.set(view, order);
  });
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

it('draws on top what is touched first, also of equal priorities', () => {
  const canvases = [1, 2, 3].map(() => {
    const camera = scene.add(new Node()).addComponent(Camera);
    return scene.add(new Node()).addComponent(Canvas, { camera });
  });
  canvases[0].enabled = false;
  canvases[0].enabled = true;
  // Even an unchanged priority sorts and adds every running canvas again, from the bottom camera
  // up, so the order must survive it.
  canvases[1].camera.priority = 0;
  expect(camerasFromTop().map(c => c.canvas!.node.view)).toEqual([...drawn.keys()].reverse());
  expect([...drawn.keys()].pop()).toBe(canvases[2].node.view);
});

it('finds a point that one camera sees in the space of a node that another draws', () => {
  const [map, ui] = [0, 0].map(() => scene.add(new Node()).addComponent(Camera));
  map.node.setPosition(1000, 2000);
  map.zoom = 0.5;
  ui.node.setPosition(360, 640);
  const button = scene.add(new Node());
  button.setPosition(360, 640);
  // The map shows the point at (50, -50) from the screen's centre, as 100 * 0.5 and -100 * 0.5.
  // The other camera sees (410, 590) there, which is (50, -50) from the button.
  expect(convertBetween(map, 1100, 1900, ui, button)).toEqual({ x: 50, y: -50 });
});
