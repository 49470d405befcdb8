/*
 * Builds the chest's stage with two chest figures, a padlock and two titles, and attaches the
 * class that plays them. The second figure and second title lie exactly over the first and start
 * hidden, for use during a change of quality. Motions and clips are registered under fixed names,
 * which the class uses to start them, so names and node paths must be kept in step.
 */
import { Clip, WrapMode } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { type Track, track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import type { Label } from '#engine/widgets/label';
import { ChestStage } from '#equipment/exclusive/chest/ChestStage';
import { attach, type Child, free, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { chestShow } from '#resources/Common/shows/openings';
import { at, cued, emblem, shake } from '#resources/Common/shows/show';

/**
 * The qualities a chest can have; each adds five motion names below.
 */
const grades = [3, 4, 5, 6, 7] as const;

/**
 * Translates the animation names of the chest into the motions of the drawn one. For grade 5 this
 * yields chest_idle_5, chest_up_5 and so on. The names do not match the motions word for word:
 * chest_up uses appear, while chest_appear uses rise.
 */
const chest = (hidden: boolean): SkeletonPlayer =>
  chestShow(3, { scale: 1.45, hidden }, m => ({
    chest_active_appear: m.appear(),
    chest_active_idle: m.rise(),
    ...Object.fromEntries(
      grades.flatMap(grade => [
        [`chest_idle_${grade}`, m.idle(grade)],
        [`chest_up_${grade}`, m.appear(grade)],
        [`chest_appear_${grade}`, m.rise(grade)],
        [`chest_dis_appear_${grade}`, m.disappear(grade)],
        [`chest_open_${grade}`, cued(m.open(grade), 'appear')],
      ]),
    ),
  }));

/**
 * Wraps tracks in a single named clip on the piece itself, so an empty track path means that
 * piece.
 */
const playing = (piece: Child & object, name: string, ...tracks: Track[]): ClipAnimation =>
  attach(piece, ClipAnimation, { clips: [new Clip({ name, tracks })] });

/** A title, which takes the colour of the chest's quality. */
const title = (hidden: boolean): Label =>
  Object.assign(label('', { size: 60, colour: 'white', hidden }), {
    look: { face: 'title', weight: 900, rim: { colour: '#0b1226', width: 5 }, lining: { colour: '#ffffff', width: 4 } },
  });

function lock() {
  // The text stands beside the padlock and not within it, so the clips below leave it still.
  const lockTextNode = at(0, -92, stack({ bg: 'tag', pad: [2, 16] }, [label('尚未激活', { look: 'rim', size: 22 })]));
  const padlock = free({ name: 'padlock' }, [at(0, 34, emblem('shackle', 1.2)), at(0, -14, emblem('padlock', 1.2))]);
  const lockNode = free({ hidden: true }, [padlock, lockTextNode]);
  // Tracks find their nodes by path from the lock node; renaming the padlock or shackle would
  // break them. In the unlocking clip the shake ends at 0.28, the shackle rises from its resting
  // 34 to 56 by 0.4, and then the padlock grows and fades until 0.7.
  const clips = [
    new Clip({
      name: 'bth_suo_appear',
      tracks: [track('padlock', 'scale', [0, 2], [0.25, 1, 'quadIn']), track('padlock', 'opacity', [0, 0], [0.04, 255])],
    }),
    new Clip({ name: 'bth_suo_idle', wrapMode: WrapMode.Loop, tracks: [shake('padlock', 1.8, 2.3, 8)] }),
    new Clip({
      name: 'bth_suo',
      tracks: [
        shake('padlock', 0, 0.28, 12),
        track('padlock/shackle', 'y', [0.25, 34], [0.4, 56, 'backOut']),
        track('padlock', 'scale', [0.4, 1], [0.7, 1.6]),
        track('padlock', 'opacity', [0.4, 255], [0.7, 0]),
      ],
    }),
  ];
  return { lockNode, lockTextNode, lockAnimation: attach(lockNode, ClipAnimation, { clips }) };
}

export function chestStage(): ChestStage {
  const normalSpine = chest(false);
  const appearSpine = chest(true);
  const lockParts = lock();
  const tittleText = title(false);
  const tittleUpText = title(true);
  // Children are listed from back to front: floor, chests, lock, then the title band.
  const root = free({ w: 640, h: 680 }, [
    at(0, -200, sprite(pictureAt('System/Pub/Textures/quality/5'), 560, 190)),
    at(0, -50, normalSpine),
    at(0, -50, appearSpine),
    at(0, -70, lockParts.lockNode),
    at(0, 270, free({ w: 620, h: 96, bg: 'band' }, [tittleText, tittleUpText])),
  ]);
  // The main title shrinks from 1.4 to its normal size in 0.3. The second swells to double size in
  // 0.5 while fading from 220 to nothing, like an echo.
  return attach(root, ChestStage, {
    normalSpine,
    appearSpine,
    tittleText,
    tittleUpText,
    ...lockParts,
    tittleTextAnimation: playing(tittleText, 'tittleText_1', track('', 'scale', [0, 1.4], [0.3, 1, 'backOut'])),
    tittleTextUpAnimation: playing(
      tittleUpText,
      'tittleText_2',
      track('', 'scale', [0, 1], [0.5, 2, 'cubicOut']),
      track('', 'opacity', [0, 220], [0.5, 0]),
    ),
  });
}
