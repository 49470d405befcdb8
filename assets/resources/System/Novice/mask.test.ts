/*
 * Checks that the tutorial mask measures its target at the size seen on screen, with the scale of
 * the target's parent included.
 */
import { expect, test } from 'vitest';
import { director } from '#engine/director';
import { free, node } from '#kit/node';
import { openKitStage } from '#kit/stage.testing';
import { MaskAreaView } from '#tasks/tutorial/MaskAreaView';
import novice from './Prefabs/NoviceView';

test('the hole in the darkness is as large as what it shows, also on an enlarged page', () => {
  const stage = openKitStage();
  const target = node({ w: 100, h: 40 });
  const page = stage.add(free({}, [target]));
  const mask = stage.add(novice().node.getComponentsInChildren(MaskAreaView)[0].node).need(MaskAreaView);
  const widths = [1, 1.5].map(scale => {
    // One mask is reused for both scales, so the second result also shows that it measures anew.
    page.scale = scale;
    mask.showWithNode(target, false);
    director.tick(0.1);
    return mask.maskButton.node.width;
  });
  // The hole is 34 wider than the target at either scale: 100 + 34, then 150 + 34. The margin
  // itself doesn't grow with the page.
  expect(widths).toEqual([134, 184]);
});
