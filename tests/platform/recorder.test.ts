/*
 * Tests the icon that records the screen, built from its real prefab inside the menu layer. The
 * tests press it, let time pass with `player.wait`, and read its text and the recording state in
 * `PlatformUtility`. That state lives outside the icon and so outlasts it, which is why a second
 * icon can go on counting and why it has to be reset after each test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import '#art/folders/all';
import { player } from '#engine/input/player';
import type { Node } from '#engine/node';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import prefab from '#resources/System/Menu/Prefabs/RecorderMenuIconView';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { MenuItemData } from '#ui/menu/MenuItemData';
import { closeLayers, openLayers } from '#ui/views/screen.testing';

let layer: Node;
beforeEach(() => {
  layer = openLayers().getViewLayer(ViewLayer.Menu)!;
});
afterEach(() => {
  closeLayers();
  vi.restoreAllMocks();
  // `restoreAllMocks` undoes spies but not plain fields, so a recording left running would leak
  // into the next test.
  Object.assign(PlatformUtility, { isRecord: false, recordTime: 0 });
});
function make() {
  const icon = prefab();
  layer.add(icon.node);
  icon.onInit(new MenuItemData());
  return icon;
}

it('shows how long the screen is recorded, up to five minutes', () => {
  const icon = make();
  icon.onBtnClicked();
  expect(icon.txt.string).toBe('00:00');
  player.wait(1, 1);
  expect(icon.txt.string).toBe('00:01');
  player.wait(297, 1);
  expect(icon.txt.string).toBe('04:58');
  player.wait(1, 1);
  // 1 + 297 + 1 = 299 seconds have passed. The text is already empty while the recording still
  // counts as running, and the next press ends it.
  expect([icon.txt.string, PlatformUtility.isRecord]).toEqual(['', true]);
  icon.onBtnClicked();
  expect([PlatformUtility.isRecord, PlatformUtility.recordTime]).toEqual([false, 0]);
});

it('continues counting on a new icon, and stops when the host notifies the old one', () => {
  let stop: (() => void) | undefined;
  vi.spyOn(PlatformUtility, 'startRecord').mockImplementation((onStart, onStop) => {
    // Keeps the callback that the first icon handed over, so that it can be called after that
    // icon's node is destroyed.
    stop = onStop;
    onStart?.();
  });
  const first = make();
  first.onBtnClicked();
  player.wait(5, 1);
  first.node.destroy();
  const second = make();
  // Only five seconds were waited, so taking over the recording moves the count on by one.
  expect(second.txt.string).toBe('00:06');
  stop!();
  player.wait(1, 1);
  expect(second.txt.string).toBe('');
});

it('glows when a task asks for a clip, until it is pressed', () => {
  const icon = make();
  EventManager.Instance.emit(EventEnum.GUIDE_TO_SCREEN_RECORDING);
  expect(icon.spine.active).toBe(true);
  icon.onBtnClicked();
  expect(icon.spine.active).toBe(false);
});
