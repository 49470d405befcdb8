/*
 * Builds the short reward notices that pop up and fade away on their own. The view gets an anchor
 * near the top of the screen and a prefab for a single line, and makes the lines itself. Each line
 * carries a clip whose last event tells its item view that it is over.
 */
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import { Prefab } from '#engine/assets/prefab';
import { RewardTopTipsItemView } from '#items/rewards/RewardTopTipsItemView';
import { RewardTopTipsView } from '#items/rewards/RewardTopTipsView';
import { attach, edges, free, row } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';

/**
 * A line springs from 0.6 to full size in 0.18 seconds, is opaque from 0.1 to 1.2 and has faded
 * out by 1.5. The event fires at that same moment, so it must move along if the fade is made
 * longer, or the line would be cut off. `func` names a method that RewardTopTipsItemView must
 * have.
 */
const idle = new Clip({
  name: 'RewardTopTipsItemView_idle',
  tracks: [track('', 'scale', [0, 0.6], [0.18, 1, 'backOut']), track('', 'opacity', [0, 0], [0.1, 255], [1.2, 255], [1.5, 0])],
  events: [{ time: 1.5, func: 'itemDisappear' }],
});

const linePrefab = new Prefab(() => {
  const parts = { propIconSprite: sprite(null, 42), propName: label('', { look: 'rim' }), propCount: label('', { look: 'rim' }) };
  // The order of the keys in `parts` is the order on screen: icon, name, count.
  const root = row({ w: 460, h: 52, bg: 'band', gap: gap.m, justify: 'center' }, Object.values(parts));
  return attach(root, RewardTopTipsItemView, { ...parts, itemAnimation: attach(root, ClipAnimation, { clips: [idle] }) });
});

export default () => {
  // The anchor has practically no size. It only marks the point, 560 below the top, where lines
  // are added.
  const rewardParent = free({ w: 1, h: 1, pin: { top: 560 } });
  return attach(free({ pin: edges }, [rewardParent]), RewardTopTipsView, { rewardParent, linePrefab });
};
