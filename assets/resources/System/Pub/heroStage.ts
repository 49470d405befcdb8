import { puppetByName } from '#art/figures/cast';
import type { EffectPicture } from '#art/figures/effects/shapes';
import { animationOf } from '#art/figures/skeletonOf';
import { plainMotion } from '#art/figures/timing';
import type { SkeletonAnimation } from '#engine/animation/skeleton';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { type Track, track, trackOf } from '#engine/animation/track';
import { Sprite } from '#engine/widgets/sprite';
import { languages } from '#framework/text/languages';
import { HeroStage } from '#heroes/recruit/reveal/HeroStage';
import { clickable } from '#kit/buttons';
import { figure } from '#kit/figure';
import { ribbon } from '#kit/frames';
import { attach, column, edges, free, node, row } from '#kit/node';
import { backdrop } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { pb } from '#protocol/pb';
import { at, blast, blastTracks, playerOn } from '#resources/Common/shows/show';

/** Seconds into the entrance at which the hero has arrived, and at which the player may go on. */
export const entranceTimes = { arrived: 1.15, over: 1.85 };
/** The second from which the hero is seen from head to foot. */
const seen = 0.36;
const FLOOR_Y = -212;
const FIGURE_HEIGHT = 612;

const { HERO_FEATURE: F } = pb;
/** Effects by element: the burst behind a hero, and the haze around the hero's feet. */
const elementShows: Readonly<Record<number, readonly [burst: EffectPicture, haze: EffectPicture]>> = {
  [F.HERO_FEATURE_POISON]: ['blast.poison', 'haze.poison'],
  [F.HERO_FEATURE_BLEED]: ['pillar.blood', 'haze.blood'],
  [F.HERO_FEATURE_BURN]: ['pillar.fire', 'haze.fire'],
  [F.HERO_FEATURE_FROZEN]: ['spikes.frost', 'haze.frost'],
  [F.HERO_FEATURE_DARK]: ['pillar.dark', 'haze.dark'],
  [F.HERO_FEATURE_PARALYSIS]: ['bolt.storm', 'haze.storm'],
  [F.HERO_FEATURE_PHYSICAL]: ['quake.steel', 'haze.steel'],
  [F.HERO_FEATURE_HOLY]: ['pillar.holy', 'haze.holy'],
};

/** A player with one animation for each element, named by the element's number. */
function elementShow(which: 0 | 1, times: number): SkeletonPlayer {
  const shown = Object.entries(elementShows).map(([feature, pictures]): [string, SkeletonAnimation] => {
    const puppet = puppetByName(pictures[which])!;
    return [feature, animationOf(puppet, plainMotion('Play', puppet.clips.Play))];
  });
  const { width, height } = puppetByName(elementShows[F.HERO_FEATURE_BURN][which])!;
  return playerOn(free({ hidden: true }, [sprite(null, width, height, { name: 'Figure', scale: times })]), Object.fromEntries(shown));
}

/** The stage for a new hero, and a button that covers it. */
export function heroStage() {
  const scenery = backdrop('goddess');
  const light = sprite(null, 980, 980, { name: 'light' });
  const bigHeroImg = sprite(null, 720, 900, { name: 'portrait' });
  const heroAnimation = figure(0, FIGURE_HEIGHT, { name: 'figure' });
  const pedestal = sprite(null, 600, 228);
  const burst = elementShow(0, 2.7);
  const haze = elementShow(1, 2.2);
  const heroNameTxt = label('', { look: 'graded', size: 60 });
  const heroQuality = sprite(null, 84);
  const signs = Array.from({ length: 3 }, () => {
    const picture = sprite(null, 62);
    const word = label('', { look: 'rim', size: 22, colour: 'cream' });
    return { picture, word, root: column({ w: 110, gap: gap.xs }, [picture, word]) };
  });
  const [heroType, heroPosition, heroFeature] = signs.map(({ picture }) => picture);
  const info = column({ name: 'info', gap: gap.m }, [
    row({ bg: 'band', w: 660, h: 100, justify: 'center', gap: gap.m }, [heroQuality, heroNameTxt]),
    row(
      { gap: gap.m, align: 'start' },
      signs.map(({ root }) => root),
    ),
  ]);
  const title = ribbon(label('新的同伴', { look: 'title', size: 'huge' }), { name: 'title', w: 520, h: 100, pad: [0, 0, 14, 0] });
  const emptyTipsTxt = label(languages.common_click_empty_tips, { look: 'rim', colour: 'sky', hidden: true }).node;
  const rays = sprite('rays', 500, 500, { name: 'rays' });
  const scene = free({ name: 'scene', pin: {} }, [
    at(0, 60, light),
    at(0, 40, rays),
    at(0, 10, bigHeroImg),
    at(0, 0, free({ name: 'ground' }, [at(0, FLOOR_Y - 20, pedestal), at(0, FLOOR_Y, haze), at(0, FLOOR_Y + 6, burst)])),
    // The title comes first, since tall weapons lie before it.
    at(0, 478, title),
    at(0, FLOOR_Y + FIGURE_HEIGHT * 0.44, heroAnimation),
    free(
      { name: 'motes' },
      Array.from({ length: motes }, (_, i) => sprite('spark', 54, 54, { name: `mote${i}`, opacity: 0 })),
    ),
    at(
      0,
      40,
      free({ name: 'burst' }, () => blast(860, 'cream')),
    ),
    at(0, -428, info),
    at(0, -576, emptyTipsTxt),
  ]);
  const root = node({ name: 'stage', pin: edges }, [
    scenery,
    node({ name: 'dusk', pin: edges, bg: 'plain', tint: 'night', opacity: 0 }),
    scene,
    sprite('glow', 1400, 1400, { name: 'flash', pin: {}, opacity: 0 }),
  ]);
  const viewBtn = clickable(root, 1);
  viewBtn.transition = 'none';
  const parts = {
    scenery,
    light,
    rays,
    bigHeroImg,
    heroAnimation,
    pedestal,
    burst,
    haze,
    heroNameTxt,
    heroQuality,
    heroType,
    heroPosition,
    heroFeature,
    signTxts: signs.map(({ word }) => word),
    emptyTipsTxt,
  };
  return { root, viewBtn, stage: attach(root, HeroStage, parts) };
}

/** Number of motes that fly to the hero on the way to the podium. */
const motes = 12;
const gathering = Array.from({ length: motes }, (_, i): Track[] => {
  const turn = i * 2.4;
  const start = seen + (i % 4) * 0.13;
  const end = start + 0.34;
  const [x, y] = [Math.cos(turn) * 430, 30 + Math.sin(turn) * 470];
  return [
    track(`motes/mote${i}`, 'x', [0, x], [start, x], [end, x * 0.12, 'quadIn']),
    track(`motes/mote${i}`, 'y', [0, y], [start, y], [end, y * 0.12, 'quadIn']),
    track(`motes/mote${i}`, 'opacity', [0, 0], [start, 0], [start + 0.12, 255], [end - 0.02, 255], [end, 0]),
  ];
}).flat();

/** Tracks of the hero who walks from the background onto the podium, and of the light that gathers on the way. */
function walkInTracks(): Track[] {
  const there = entranceTimes.arrived - 0.05;
  const far = 0.5;
  const right = 215;
  const back = 110;
  /** How much lower the hero's middle is while he is small. */
  const rise = back - FIGURE_HEIGHT * 0.44 * (1 - far);
  const along = (name: string, y: number): Track[] => [
    track(name, 'x', [0, right], [seen, right], [there, 0]),
    track(name, 'y', [0, y + rise], [seen, y + rise], [there, y, 'sineIn']),
  ];
  return [
    ...along('figure', FLOOR_Y + FIGURE_HEIGHT * 0.44),
    ...along('light', 60),
    ...along('motes', 0),
    track('figure', 'scale', [0, far], [seen, far], [there, 1, 'sineIn']),
    trackOf(Sprite, 'figure/foot/Animation/Sprite', 'colour', [0, 0x8890c0], [seen, 0x8890c0], [there, 0xffffff]),
  ];
}

/**
 * Tracks of a new hero's entrance, for the clip of the view that holds the stage. They show a close-up first, then the hero in the dusk
 * while light gathers, and after a flash the hero on the stage.
 */
export function entranceTracks(): Track[] {
  const { arrived } = entranceTimes;
  /** The second at which one figure replaces another. There is no fade, since a half-transparent figure shows its joints. */
  const cut = seen - 0.001;
  const inScene = [
    track('figure', 'opacity', [0, 0], [cut, 0], [seen, 255]),
    track('portrait', 'opacity', [0, 255], [cut, 255], [seen, 0]),
    track('portrait', 'y', [0, -330], [seen - 0.1, -290], [seen, 0, 'cubicIn']),
    track('portrait', 'scale', [0, 2.3], [seen - 0.1, 2.1], [seen, 1.1, 'cubicIn']),
    track('ground', 'opacity', [0, 0], [cut, 0], [seen, 110], [arrived, 255, 'quadIn']),
    track('light', 'scale', [0, 0.3], [seen, 0.3], [arrived, 0.9], [arrived + 0.3, 1, 'backOut']),
    track('light', 'opacity', [0, 0], [cut, 0], [seen, 150], [arrived, 230], [arrived + 0.05, 255], [arrived + 0.5, 170]),
    ...walkInTracks(),
    ...gathering,
    track('rays', 'opacity', [0, 0], [arrived, 0], [arrived + 0.2, 200]),
    track('rays', 'scale', [0, 0.5], [arrived, 0.5], [arrived + 0.5, 2.6, 'cubicOut']),
    track('rays', 'angle', [0, 0], [arrived, 0], [30, 300]),
    track('title', 'scale', [0, 0], [arrived + 0.1, 0], [arrived + 0.4, 1, 'backOut']),
    track('info', 'opacity', [0, 0], [arrived + 0.2, 0], [arrived + 0.5, 255]),
    track('info', 'y', [0, -488], [arrived + 0.2, -488], [arrived + 0.5, -428, 'backOut']),
    ...blastTracks(arrived, 860).map(spark => ({ ...spark, node: `burst/${spark.node}` })),
  ].map(one => ({ ...one, node: `scene/${one.node}` }));
  const tracks = [
    ...inScene,
    // The hero comes down with his whole weight.
    track('scene', 'scale', [0, 1], [seen, 1.04], [arrived, 1.2, 'quadIn'], [arrived + 0.35, 1, 'cubicOut']),
    track('dusk', 'opacity', [0, 170], [arrived - 0.06, 170], [arrived + 0.04, 0]),
    track('flash', 'opacity', [0, 0], [arrived - 0.12, 0], [arrived - 0.02, 255], [arrived + 0.08, 255], [arrived + 0.35, 0]),
    track('flash', 'scale', [0, 0.2], [arrived - 0.12, 0.2], [arrived + 0.08, 3.2, 'quadOut']),
  ];
  return tracks.map(one => ({ ...one, node: `stage/${one.node}` }));
}
