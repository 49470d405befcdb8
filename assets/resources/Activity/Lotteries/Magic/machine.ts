/*
 * Builds the capsule machine: a globe of floating balls, springs around it, and a hidden draw show
 * laid over both. `capsuleMachine` takes the ball count from the module's settings and derives the
 * ring's angles and the capsule scale from it, which the slots and the whirling capsules share.
 * Clips find their nodes by name, so a node's `name` and the first argument of its tracks must
 * change together.
 */
import { ActivityMagicLotteryModule } from '#activities/lotteries/magic/ActivityMagicLotteryModule';
import { CapsuleMachine } from '#activities/lotteries/magic/CapsuleMachine';
import {
  ActivityMagicLotteryBall,
  ActivityMagicOpenBousePreview,
  angleOf,
  MagicRandomEffect,
  qualities,
} from '#activities/lotteries/magic/capsuleWidgets';
import type { SkeletonAnimation } from '#engine/animation/skeleton';
import { track, trackOf } from '#engine/animation/track';
import type { Node } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { languages } from '#framework/text/languages';
import { clickable } from '#kit/buttons';
import { attach, type Child, free, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { colour } from '#kit/theme';
import type { pb } from '#protocol/pb';
import { at, aura, auraRiseTracks, blast, blastTracks, playerOn, shake } from '#resources/Common/shows/show';
import { piece } from '../art/pictures';
import { animated, bobbing, loop, restless } from '../motions';

/** The number of capsules that stand in the globe at their full size. */
const ROOMY = 6;
/** The distance from the globe's centre to a slot. */
const SLOT_RADIUS = 132;
/** The distance from the globe's centre to a spring. */
const SPRING_RADIUS = 296;
/** The chute's height above the globe's centre. */
const CHUTE_Y = -300;

/** Puts a child on a circle, `degrees` counter-clockwise from the top. */
const around = (degrees: number, radius: number, child: Child & object): Node =>
  at(-Math.sin((degrees * Math.PI) / 180) * radius, Math.cos((degrees * Math.PI) / 180) * radius, child);

/**
 * The picture and the number start empty. The name matters for the prize ball, whose tracks in
 * `drawing` look for `prize`.
 */
function ball(name?: string): ActivityMagicLotteryBall {
  const effectSp = sprite('glow', 240, 240, { name: 'glow', opacity: 0 });
  const ballSp = sprite(null, 116);
  const indexLabel = label('', { look: 'count', size: 32 });
  const root = free({ name }, [effectSp, ballSp, at(0, -28, indexLabel)]);
  const tracks = [track('', 'scale', [0, 0.2], [0.3, 1, 'backOut']), track('glow', 'opacity', [0, 255], [0.6, 0])];
  return attach(root, ActivityMagicLotteryBall, {
    effectSp,
    ballSp,
    indexLabel,
    appearAnimation: animated(root, { name: 'appear', tracks }),
  });
}

/** The light that flies from a spring into the globe. It is drawn twice as long as the view shows it. */
function trail(): Node {
  const images = [sprite('glow', 90, 420), sprite('glow', 120, 240)];
  const root = free({}, [free({ name: 'head' }, [at(0, 120, images[0]), images[1], sprite('spark', 60, 120)])]);
  // The head covers 1.7 * 296, about 503 units, in 0.24 s. `appearBall` fires on arrival, while
  // the fade that began at 0.2 s still runs until 0.4 s.
  const animation = animated(root, {
    name: 'line',
    tracks: [track('head', 'y', [0, 0], [0.24, -1.7 * SPRING_RADIUS, 'sineIn']), track('head', 'opacity', [0.2, 255], [0.4, 0])],
    events: [{ time: 0.24, func: 'appearBall' }],
  });
  return attach(root, MagicRandomEffect, { animation, images }).node;
}

/**
 * The name comes from a language key that ends in the quality's value, so a new quality needs its
 * own `magic_lottery_quality_name_` entry.
 */
function spring(quality: pb.MAGIC_EGG_QUALITY): ActivityMagicOpenBousePreview {
  const images = [sprite('glow', 210, 210, { name: 'glow' }), piece('orb')];
  const name = stack({ bg: 'tag', pad: [1, 10] }, [label(languages[`magic_lottery_quality_name_${quality}`], { look: 'rim', size: 20 })]);
  const previewNode = free({ w: 104, h: 104 }, [images[0], sprite('discGold', 104), images[1], sprite('magnifier', 42), at(0, -58, name)]);
  clickable(previewNode);
  // The glow peaks after a third of the time and is back at scale 1 at the end: `idle` reaches 1.2
  // at about 0.67 s of its 2 s.
  const swell = (clip: string, by: number, seconds: number) => ({
    name: clip,
    tracks: [track('glow', 'scale', [0, 1], [seconds / 3, by, 'sineOut'], [seconds, 1, 'sineInOut'])],
  });
  const animation = animated(
    previewNode,
    swell('idle', 1.2, 2),
    swell('MagicBall_top_pow_eff', 1.9, 0.3),
    swell('MagicBall_top_specialpow_eff', 3, 0.6),
  );
  animation.playOnLoad = true;
  const trailParent = free({});
  const root = around(angleOf(quality), SPRING_RADIUS, free({}, [trailParent, previewNode]));
  // `trailPb` gets the function itself, not a built node.
  return attach(root, ActivityMagicOpenBousePreview, { previewNode, animation, images, trailParent, trailPb: trail });
}

/** The capsules whirl, one drops from the chute, comes forward, trembles for `suspense` seconds and bursts. */
function drawing(suspense: number, light: number): SkeletonAnimation {
  const drop = 1;
  const front = 1.7;
  // A suspense of 0.42 bursts at 2.12 s and ends at 2.52 s; 1.19 bursts at 2.89 s and ends at 3.29
  // s. What happens before `front` is timed alike in both.
  const bursts = front + suspense;
  // `lotteryShow` fires at 1.1 s, just as the whirl finishes its three turns and disappears. The
  // prize stays at scale 0 until 0.99 s, so it isn't seen waiting in the chute.
  return {
    events: [
      { name: 'lotteryHide', time: 0 },
      { name: 'lotteryShow', time: drop + 0.1 },
    ],
    tracks: [
      track('whirl', 'angle', [0, 0], [drop + 0.1, -1080, 'sineInOut']),
      track('whirl', 'scale', [0, 1], [0.5, 0.7, 'sineInOut'], [drop + 0.1, 1, 'sineInOut']),
      track('whirl', 'visible', [0, true], [drop + 0.1, false]),
      track('veil', 'opacity', [drop, 0], [front, 215]),
      track('prize', 'y', [drop, CHUTE_Y], [drop + 0.2, CHUTE_Y - 50, 'quadIn'], [front, 0, 'cubicOut']),
      track('prize', 'scale', [drop - 0.01, 0], [drop, 0.4], [drop + 0.2, 0.7], [front, 2, 'backOut'], [bursts, 2], [bursts + 0.15, 3]),
      track('prize', 'opacity', [bursts, 255], [bursts + 0.15, 0]),
      shake('prize', front, bursts, 16),
      ...['glow', 'halo'].map(name => trackOf(Sprite, name, 'colour', [0, light])),
      ...auraRiseTracks(front),
      ...blastTracks(bursts, 760),
    ],
    duration: bursts + 0.4,
  };
}

export function capsuleMachine(): CapsuleMachine {
  const count = ActivityMagicLotteryModule.Instance.settings.maxCount;
  // Shrinks the capsules in step with the gap between neighbours on the ring. Up to 6 capsules the
  // scale is 1; with 10 it is sin 18° / sin 30°, about 0.62, so a ball 116 wide becomes about 72
  // where neighbours are about 82 apart.
  const size = Math.sin(Math.PI / Math.max(ROOMY, count)) / Math.sin(Math.PI / ROOMY);
  const balls = Array.from({ length: count }, () => ball());
  // Runs clockwise and ends at the left: 6 balls stand at 30, -30, -90, -150, -210 and -270
  // degrees, the last being the same place as 90.
  const angles = balls.map((_, i) => 90 - (360 / count) * (i + 1));
  // The scale sits on the slot, not on the ball, because the ball's `appear` clip drives the
  // ball's own scale to 1 and would overwrite it.
  const slots = balls.map((one, i) => around(angles[i], SLOT_RADIUS, free({ name: String(i), scale: size }, [one])));
  const ballsParentNode = free({ name: 'balls' }, slots);
  const floating = restless(free({}, [ballsParentNode]), bobbing('balls', 5, 2.6));
  // The balls stand between the globe's back and its glass, so the glass must come last.
  const globe = free({}, [piece('globe'), sprite('glow', 460, 460, { name: 'light', opacity: 0 }), floating, piece('glass')]);
  const ballBgAnimation = animated(
    globe,
    loop('idle', track('light', 'opacity', [0, 20], [1.3, 90, 'sineInOut'], [2.6, 20, 'sineInOut'])),
    { name: 'shake', tracks: [shake('', 0, 0.98, 5)] },
    {
      name: 'done',
      tracks: [track('light', 'opacity', [0, 255], [0.5, 20]), track('', 'scale', [0, 1], [0.1, 1.05], [0.35, 1, 'backOut'])],
    },
  );

  const prizeBall = ball('prize');
  // Uses the same angles and radius as the real slots, a little smaller. The common parent lets
  // one track turn and shrink the whole ring.
  const whirl = free(
    { name: 'whirl' },
    angles.map(angle => around(angle, SLOT_RADIUS, piece('anyCapsule', {}, 0.9 * size))),
  );
  const veil = sprite('glow', 1100, 1100, { name: 'veil', tint: 'night', opacity: 0 });
  const lotterySpAnimation = playerOn(free({ hidden: true }, [whirl, veil, ...aura(760, 'gold'), prizeBall, ...blast(760, 'gold')]), {
    animation: drawing(0.42, colour.sky),
    animation_red: drawing(1.19, colour.bad),
  });
  const items = qualities.map(spring);
  const body = at(0, 12, free({}, [at(0, -282, piece('pedestal')), globe, ...items, lotterySpAnimation]));
  return attach(free({ w: 690, h: 752 }, [body]), CapsuleMachine, {
    ballsParentNode,
    balls,
    items,
    ballBgAnimation,
    lotterySpAnimation,
    prizeBall,
  });
}
