/*
 * Builds the screen that presents a newly won hero: a stage with a close button over it, and a
 * player on the root for the entrance.
 */
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { PubNewHeroView } from '#heroes/recruit/reveal/PubNewHeroView';
import { iconButton } from '#kit/buttons';
import { attach, edges, node } from '#kit/node';
import { view } from '#resources/Common/view';
import { SaveAreaComponent } from '#ui/views/SafeAreaComponent';
import { entranceTimes, entranceTracks, heroStage } from '../heroStage';

/**
 * Made once and shared by every view built here. The events call their functions by name, so a
 * renamed method must be renamed here too, and their times come from the same module as the tracks
 * to keep them in step.
 */
const entrance = new Clip({
  name: 'PubNewHeroView_appear',
  tracks: entranceTracks(),
  events: [
    { time: entranceTimes.arrived, func: 'onStateMachineHeroIdle' },
    { time: entranceTimes.over, func: 'onStateMachineComplete' },
  ],
});

export default () => {
  const { root: stageNode, stage, viewBtn } = heroStage();
  const closeBtn = iconButton('close', { w: 62, disc: 'red', pin: { right: 20, top: 60 } });
  attach(closeBtn, SaveAreaComponent, { clearsHostButton: true });
  const root = node({ pin: edges }, [stageNode, closeBtn]);
  const pubAnim = attach(root, ClipAnimation, { clips: [entrance] });
  // The view has no animations of its own, since they would share the player and cut the entrance short.
  return view({ root, closeBtn }, PubNewHeroView, { stage, viewBtn, pubAnim, openAnimation: null, closeAnimation: null });
};
