/*
 * Runs `UIManager` through opening, closing and reopening one view, then through its two error
 * messages.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { Prefab } from '#engine/assets/prefab';
import { Node } from '#engine/node';
import { closeLayers, openLayers } from '../screen.testing';
import { UIComponent } from './UIComponent';
import { UIConfig } from './UIConfig';
import { UIManager } from './UIManager';

afterEach(closeLayers);

it('opens views by name below its root, and makes them anew from the kept prefab', async () => {
  const load = vi.fn(() => new Prefab(() => new Node().addComponent(UIComponent, { modalColor: 0x00000080 })));
  const root = openLayers(load).ContentLayer;
  // The nodes "low" and "middle" don't exist yet; opening the view has to create them.
  const manager = root.addComponent(UIManager, { uiRoot: root, uiConfigs: [UIConfig.create('Bag', 'low/middle', 'bag', 'resources')] });
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const first = await manager.open('Bag');
  expect(root.find('low/middle')!.children).toEqual([first!.node]);
  // The prefab has no children, so the modal background is the view's own work.
  expect(first!.node.children.map(n => n.name)).toEqual(['Modal']);
  await manager.close('Bag');
  // `destroyAfterClose` is true by default, so closing destroys the node, and the next opening
  // makes another view.
  expect([manager.isUIOpen('Bag'), first!.isValid]).toEqual([false, false]);
  expect(await manager.open('Bag')).not.toBe(first);
  // Two openings, but one load: the second used the kept prefab.
  expect(load).toHaveBeenCalledOnce();
  expect(await manager.open('Shop')).toBeUndefined();
  manager.addConfig(UIConfig.create('Bag', '', '', ''));
  // Only the last argument of each call is compared, since the logger may put others before the
  // message.
  expect(errors.mock.calls.map(call => call.at(-1))).toEqual([
    "UIManager: Failed to load UI 'Shop' - config not found.",
    "UIManager: UI 'Bag' already exists!",
  ]);
  errors.mockRestore();
});
