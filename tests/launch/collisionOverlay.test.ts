import { expect, it, vi } from 'vitest';
import { type BodyCell, collisionOverlay } from '#app/collisionOverlay';
import { Node } from '#engine/node';
import { Graphics } from '#engine/widgets/graphics';

it("draws the bodies of all parts of the tree where the units stand, on the surface's own space", () => {
  const layer = new Node('layer');
  layer.setPosition(100, 0);
  const surface = layer.add(new Node('surface')).addComponent(Graphics);
  const unit = new Node('unit');
  unit.setPosition(130, 20);
  const body = { w: 10, h: 20, isHero: true, collisionNode: unit };
  const leaf: BodyCell = { _objectAry: [body, body], _objectLen: 1, _nodeMap: [] };
  const root: BodyCell = { _objectAry: [], _objectLen: 0, _nodeMap: [leaf, null, leaf] };
  const [rect, circle] = [vi.spyOn(surface, 'rect'), vi.spyOn(surface, 'circle')];
  collisionOverlay.onDrawQuadTree(root);
  expect(rect).not.toHaveBeenCalled();
  collisionOverlay.surface = surface;
  collisionOverlay.onDrawQuadTree(root);
  expect(rect.mock.calls.map(call => call.slice(0, 4))).toEqual([
    [25, 10, 10, 20],
    [30, 20, 1, 1],
  ]);
  expect(circle.mock.calls[0].slice(0, 3)).toEqual([30, 20, 50]);
});
