/*
 * Builds the light that stands over loot, with one clip for each of three levels. The clips differ
 * only in name and colour, and find Beam, Glow and Rays by node name.
 */
import { AnimationEx } from '#battle/animation/AnimationEx';
import { Clip } from '#engine/animation/clip';
import { track, trackOf } from '#engine/animation/track';
import { Sprite } from '#engine/widgets/sprite';
import { attach, node } from '#kit/node';
import { sprite } from '#kit/show';

/** Colours by the level of the light: purple, gold, red. */
const colours = { 4: 0xc77dff, 5: 0xffc23c, 6: 0xff5038 };

/**
 * Whole-number keys are listed in ascending order, so the first clip, used as the default, is
 * level 4. The event at 1 second marks the start of the fade, which ends at 1.3.
 */
const clips = Object.entries(colours).map(
  ([level, colour]) =>
    new Clip({
      name: `LootLight${level}`,
      events: [{ time: 1, func: 'disappear' }],
      tracks: [
        ...['Beam', 'Glow', 'Rays'].map(part => trackOf(Sprite, part, 'colour', [0, colour])),
        track('', 'opacity', [0, 0], [0.08, 255], [1, 255], [1.3, 0]),
        track('Beam', 'scaleY', [0, 0.1], [0.22, 1, 'cubicOut']),
        track('Beam', 'scaleX', [0, 1.6], [0.25, 0.9], [0.6, 1.1], [1, 0.9], [1.3, 0.1]),
        track('Rays', 'angle', [0, 0], [1.3, 90]),
        track('Rays', 'scale', [0, 0.3], [0.25, 1.1, 'backOut']),
      ],
    }),
);

/** A pillar of light over something precious. */
export function lootLight(): AnimationEx {
  const beam = sprite('beam', 90, 340, { name: 'Beam' });
  // The anchor near the lower end makes the beam shoot upwards as it stretches; 34 of its 340
  // units lie below the position.
  beam.node.setAnchor(0.5, 0.1);
  const parts = [sprite('glow', 170, 170, { name: 'Glow' }), beam, sprite('rays', 150, 150, { name: 'Rays' })];
  return attach(node({ name: 'LightAnimation', hidden: true }, parts), AnimationEx, { clips, defaultClip: clips[0] });
}
