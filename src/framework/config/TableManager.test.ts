/*
 * Tests that a table's function runs only at the first load and not while the manager is disabled.
 * The loaded event is invoked by hand, so nothing is downloaded.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { endScene, openScene } from '#engine/scene';
import { ResManager } from '../content/ResManager';
import { TableManager } from './TableManager';

afterEach(endScene);

it('works on a table once, and only while it is enabled', () => {
  openScene();
  const tables = TableManager.Instance;
  const proc = vi.fn();
  for (const name of ['heroes', 'items']) tables.setCustomProc(name, proc);
  ResManager.onTableLoadedEvent.invoke('heroes', { Ary: [1] });
  ResManager.onTableLoadedEvent.invoke('heroes', { Ary: [2] });
  // Disabling removes the listener, so `items` doesn't reach its function.
  tables.enabled = false;
  ResManager.onTableLoadedEvent.invoke('items', { Ary: [3] });
  expect(proc.mock.calls).toEqual([[{ Ary: [1] }]]);
});
