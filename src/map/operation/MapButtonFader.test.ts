/*
 * Checks that buttons which are inactive when a fight ends don't stay faint once they are active
 * again.
 */
import { afterEach, expect, it } from 'vitest';
import { Node } from '#engine/node';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { replaceService } from '#framework/services';
import { closeLayers, openLayers, pass } from '#ui/views/screen.testing';
import { MapButtonFader } from './MapButtonFader';

afterEach(closeLayers);

it('buttons that were hidden as the fight ended are seen again in full', async () => {
  // During the tutorial the buttons would never become faint.
  const undo = replaceService('NoviceModule', { isPlayingNovice: () => false } as never);
  const buttons = openLayers().PopupLayer.add(new Node());
  buttons.addComponent(MapButtonFader);
  const fight = (isOn: boolean): unknown => EventManager.Instance.emit(EventEnum.EYES_ON_MAP, isOn, isOn, false);
  fight(true);
  await pass(0.5);
  // The fade to 70 takes 0.2 seconds, so it is over by now.
  expect(buttons.opacity).toBeLessThan(150);
  buttons.active = false;
  // The listener stays registered until onDestroy, so inactive buttons are told too.
  fight(false);
  buttons.active = true;
  await pass(0.5);
  expect(buttons.opacity).toBe(255);
  buttons.destroy();
  undo();
});
