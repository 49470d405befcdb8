/*
 * Lets the overlay draw a quadtree that holds a single unit and compares the shapes with numbers
 * worked out by hand.
 */
import { expect, it, vi } from 'vitest';
import { collisionOverlay } from '#app/collisionOverlay';
import { Crowd } from '#battle/units/collision/crowd.testing';
import { Node } from '#engine/node';
import { Graphics } from '#engine/widgets/graphics';

it("draws the bodies of the quadtree's units where they stand, in the surface's own coordinates", () => {
  const layer = new Node('layer');
  layer.setPosition(100, 0);
  const surface = layer.add(new Node('surface')).addComponent(Graphics);
  const crowd = new Crowd(4000, 4000, true);
  crowd.add('hero', 130, 20, 10, 20);
  crowd.step();
  const root = crowd.manager.unitTree.treeGrid;
  const rect = vi.spyOn(surface, 'rect');
  const circle = vi.spyOn(surface, 'circle');
  collisionOverlay.onDrawQuadTree(root);
  // Without a surface the call must pass quietly and draw nothing.
  expect(rect).not.toHaveBeenCalled();
  collisionOverlay.surface = surface;
  collisionOverlay.onDrawQuadTree(root);
  // The layer is shifted by 100, so x = 130 becomes 30. The body of 10 by 20 is centred there and
  // starts at 30 - 5 = 25 and 20 - 10 = 10.
  expect(rect.mock.calls.map(call => call.slice(0, 4))).toEqual([
    [25, 10, 10, 20],
    [30, 20, 1, 1],
  ]);
  expect(circle.mock.calls[0].slice(0, 3)).toEqual([30, 20, 50]);
});
