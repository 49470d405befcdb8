/*
 * Builds the screen that covers the map during a journey: a coloured veil, and on it a sign with a
 * compass, passing hills and six runners. Two skeletons hold the same three animations, one for
 * the dark veil and one for the light. A single player on `veils` starts with the dark one, and
 * MapTransitionView gets the player, both skeletons and the runners.
 */
import { Clip, WrapMode } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { Skeleton } from '#engine/animation/skeleton';
import { type Track, type TrackKey, track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import { pin } from '#engine/layout/pin';
import type { Node } from '#engine/node';
import { figure } from '#kit/figure';
import { attach, edges, free, node, row, shield } from '#kit/node';
import { label, sprite } from '#kit/show';
import { MapTransitionView } from '#map/views/MapTransitionView';
import { at, hold, playerOn } from '#resources/Common/shows/show';
import { BothLooks } from '#ui/views/BothLooks';
import { enlarge } from '#ui/views/enlarge';
import { extraHeight } from '#ui/views/extraHeight';

const fade = (name: string, ...keys: TrackKey<number>[]): Track => track(name, 'opacity', ...keys);

/**
 * Both the step between two copies of the hills and the way they move in one loop. The two must be
 * equal for the loop to be seamless.
 */
const ridgeWidth = 640;
const ridge = pictureAt('System/Teleport/Textures/ridge');

/** Hills that pass by from right to left, one picture's width in `seconds`. */
function hills(y: number, tint: number, seconds: number): Node {
  // The pictures are a little broader than their steps, or a hairline would show between them.
  const copies = Array.from({ length: 6 }, (_, i) => at((i - 2) * ridgeWidth, 0, sprite(ridge, ridgeWidth + 2, 260, { tint })));
  const strip = free({ w: 1, h: 1 }, copies);
  // In one loop the strip moves by exactly one step, so its jump back to 0 isn't seen. The copies'
  // positions run from -1280 to 1920 at the start and from -1920 to 1280 at the end, which leaves
  // hills on both sides throughout.
  const passing = new Clip({ name: 'passing', wrapMode: WrapMode.Loop, tracks: [track('', 'x', [0, 0], [seconds, -ridgeWidth])] });
  attach(strip, ClipAnimation, { clips: [passing], defaultClip: passing, playOnLoad: true });
  // The clip moves the strip's own x, while this outer node holds the row's height on the screen.
  return at(0, y, free({ w: 1, h: 1 }, [strip]));
}

/** A veil falls, and on it the team runs through the night while the map loads. */
const veiled = (veil: 'night' | 'light'): Skeleton =>
  new Skeleton({
    appear: { tracks: [fade(veil, [0, 0], [0.3, 255, 'sineInOut']), fade('sign', [0.1, 0], [0.3, 255, 'sineInOut'])] },
    idle: {
      tracks: [
        hold(veil, 'opacity', 255),
        hold('sign', 'opacity', 255),
        track('sign/compass', 'angle', [0, 0], [0.5, 18, 'sineInOut'], [1.3, -18, 'sineInOut'], [1.8, 0, 'sineInOut']),
      ],
    },
    disappear: { tracks: [fade(veil, [0, 255], [0.3, 0, 'sineInOut']), fade('sign', [0, 255], [0.2, 0, 'sineInOut'])] },
  });

export default () => {
  const runners = Array.from({ length: 6 }, () => figure(0));
  // The order is from far to near, with the runners between the second and third hills. Nearer
  // hills pass faster: 640 pixels in 16, 8 and 4 seconds make 40, 80 and 160 pixels a second. The
  // plain blocks have the tint of the hills just before them and continue them downwards.
  const sign = free({ name: 'sign', w: 1, h: 1, pin: {}, opacity: 0 }, [
    at(0, 240, sprite('glow', 2300, 1250, { tint: 0x4a8cf0, opacity: 150 })),
    at(0, 240, sprite('rays', 520, 520, { tint: 'gold', opacity: 120 })),
    at(0, 240, sprite('icon/compass/gold', 200, 200, { name: 'compass' })),
    hills(-50, 0x2f56a4, 16),
    hills(-130, 0x1c3670, 8),
    at(0, -640, node({ w: 4000, h: 900, bg: 'plain', tint: 0x1c3670 })),
    at(0, -190, row({ gap: 0 }, runners)),
    hills(-420, 0x0e1a3c, 4),
    at(0, -980, node({ w: 4000, h: 900, bg: 'plain', tint: 0x0e1a3c })),
    at(0, -450, label('正在前往……', { look: 'title', size: 'title' })),
  ]);
  attach(sign, BothLooks, {
    arrange(isWide) {
      enlarge(sign, isWide ? 1.3 : 1);
      // On a long phone the sign stands in the middle, too.
      pin(sign, { x: 0, y: isWide ? 60 : -extraHeight() / 4 });
    },
  });
  const skeletonDatList = [veiled('night'), veiled('light')];
  // The tracks find their nodes by these names, as in `sign/compass`, so a name must change in
  // both places. Veils and sign start with opacity 0 and stay unseen until `appear` raises them.
  const veils = node({ pin: edges }, [
    node({ name: 'night', pin: edges, bg: 'plain', tint: 'night', opacity: 0 }),
    node({ name: 'light', pin: edges, bg: 'plain', tint: 'sky', opacity: 0 }),
    sign,
  ]);
  const transitionSpine = playerOn(veils, skeletonDatList[0].animations);
  return attach(shield(node({ pin: edges }, [veils])), MapTransitionView, { transitionSpine, skeletonDatList, runners });
};
