/*
 * Checks that a pinned node moves by the platform's top inset, and returns to its first edges when
 * a resize finds the inset gone.
 */
import { afterEach, expect, it } from 'vitest';
import { type PinEdges, pin } from '#engine/layout/pin';
import { Node } from '#engine/node';
import { screen } from '#engine/screen';
import { replaceService } from '#framework/services';
import { SaveAreaComponent } from './SafeAreaComponent';
import { closeLayers, openLayers, pass } from './screen.testing';

afterEach(closeLayers);

// An inset above 80 loses 18, so 88 moves the top from 10 to 80; 44 is added whole, at the bottom
// too. Edges that aren't pinned stay unset.
it.each<[number, PinEdges, PinEdges]>([
  [88, { top: 10 }, { top: 80 }],
  [44, { top: 10, bottom: 5 }, { top: 54, bottom: 49 }],
  [44, { left: 3 }, { left: 3 }],
])('keeps clear of an inset of %d, until it is gone', async (y, edges, expected) => {
  // The replaced service reads this variable at each call.
  let inset = y;
  const undo = replaceService('PlatformUtility', { getSafeAreaRect: () => ({ x: 0, y: inset, width: 720, height: 1280 }) } as never);
  const node = new Node();
  const pinned = pin(node, edges);
  node.addComponent(SaveAreaComponent, { isAdapterBottom: true });
  openLayers().PopupLayer.add(node);
  await pass(0.1);
  expect(pinned.edges).toEqual(expected);
  inset = 0;
  screen.emit('resize');
  expect(pinned.edges).toEqual(edges);
  undo();
});
