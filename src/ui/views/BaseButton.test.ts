/*
 * Checks when a tap on a `BaseButton` or `Backdrop` counts as a click, using simulated taps and a
 * fake clock that moves only when a test moves it. The last click is module state in
 * `BaseButton.ts` and outlives a test, but `isDoubleTap` considers it only within the same scene.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { player } from '#engine/input/player';
import { Node } from '#engine/node';
import type { Button } from '#engine/widgets/button';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Backdrop } from './Backdrop';
import { BaseButton, recentClickAreas } from './BaseButton';
import { closeLayers, openLayers } from './screen.testing';

beforeEach(() => {
  // The start must lie far above 0: a new button's `lastClickTime` is 0, so a clock near 0 would
  // put its first tap within the cool-down.
  vi.useFakeTimers({ now: 1_800_000_000_000 });
});
afterEach(() => {
  closeLayers();
  vi.useRealTimers();
});

// Taps come at 0, 300 and 600 ms. With the cool-down of 500 ms the second is dropped and doesn't
// extend the wait, so the third counts. Dropped taps still play the sound and report their
// release.
it.each([
  [true, [0, 600], 3],
  [false, [0, 300, 600], 0],
])('with its cool-down %s it clicks at %j ms', (isCD, clicks, releases) => {
  const button = openLayers().PopupLayer.add(new Node()).addComponent(BaseButton, { isCD });
  button.node.setSize(100, 50);
  const clicked: number[] = [];
  const released: () => void = vi.fn();
  const sound = vi.spyOn(AudioManager.Instance, 'playSoundWithPath');
  const start = Date.now();
  button.addClick(() => clicked.push(Date.now() - start));
  EventManager.Instance.on(EventEnum.BUTTON_TOUCH_ENDED, released);
  for (const wait of [300, 300, 0]) {
    player.tap(button.node);
    vi.advanceTimersByTime(wait);
  }
  expect(clicked).toEqual(clicks);
  expect(released).toHaveBeenCalledTimes(releases);
  expect(sound).toHaveBeenCalledTimes(3);
});

it("can be clicked at once after the device's clock was set back", () => {
  const button = openLayers().PopupLayer.add(new Node()).addComponent(BaseButton);
  button.node.setSize(100, 50);
  const clicked = vi.fn();
  button.addClick(clicked);
  player.tap(button.node);
  // The first click now lies an hour ahead of the clock. A plain difference would be negative,
  // thus below 500, and block the button until the clock caught up.
  vi.setSystemTime(Date.now() - 3_600_000);
  player.tap(button.node);
  expect(clicked).toHaveBeenCalledTimes(2);
  expect(recentClickAreas()).toHaveLength(1);
  vi.setSystemTime(Date.now() - 3_600_000);
  expect(recentClickAreas()).toEqual([]);
});

// The numbers are the offset of the second button, the wait in ms and the expected clicks. A tap
// is dropped only below both 350 ms and 60 pixels, so a wait of 400 or an offset of 90 lets it
// through.
it.each([
  ['there is for the first alone', BaseButton, 0, 300, 0],
  ['there is heard once it could be seen', BaseButton, 0, 400, 1],
  ['elsewhere is heard at once', BaseButton, 90, 300, 1],
  ["there doesn't close the window that has opened", Backdrop, 0, 300, 0],
])('after a click that brings up something else a tap %s', (_, Second, x, wait, clicks) => {
  const layer = openLayers().PopupLayer;
  const [first, second] = [BaseButton, Second].map((Type, i) => {
    const button = layer.add(new Node()).addComponent<Button>(Type);
    button.node.setSize(80, 50);
    button.node.x = i * x;
    return button;
  });
  const clicked = vi.fn();
  second.onClick(clicked);
  // Hidden at first, so that the first tap can't hit it where both buttons share a position.
  second.node.active = false;
  first.onClick(() => {
    first.node.active = false;
    second.node.active = true;
  });
  player.tap(first.node);
  vi.advanceTimersByTime(wait);
  player.tap(second.node);
  expect(clicked).toHaveBeenCalledTimes(clicks);
});
