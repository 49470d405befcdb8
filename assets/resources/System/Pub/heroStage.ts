import { type Track, track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import { languages } from '#framework/text/languages';
import { HeroStage } from '#heroes/recruit/reveal/HeroStage';
import { clickable } from '#kit/buttons';
import { figure } from '#kit/figure';
import { attach, column, edges, free, node, row, stack } from '#kit/node';
import { backdrop } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { at, blast, blastGoes } from '#resources/Common/shows/show';

/** Seconds into the entrance at which the hero has arrived, and at which the player may go on. */
export const entranceTimes = { arrived: 0.9, over: 1.6 };
const FLOOR = -170;

/** The place of a new hero, and the button that covers it. */
export function heroStage() {
  const light = sprite(null, 900, 900, { name: 'light' });
  const bigHeroImg = sprite(null, 576, 720, { name: 'portrait', tint: 'night' });
  const heroAnimation = figure(0, 400, { name: 'figure' });
  const heroNameTxt = label('', { look: 'button', size: 60 });
  const [heroQuality, heroType, heroPosition, heroFeature] = [sprite(null, 76), sprite(null, 60), sprite(null, 60), sprite(null, 60)];
  const info = column({ name: 'info', gap: gap.m }, [
    row({ bg: 'band', w: 640, h: 100, justify: 'center', gap: gap.m }, [heroQuality, heroNameTxt]),
    row({ gap: gap.l }, [heroType, heroPosition, heroFeature]),
  ]);
  const title = stack({ name: 'title', w: 520, h: 100, bg: 'ribbon', pad: [0, 0, 14, 0] }, [
    label('新的同伴', { look: 'title', size: 'huge' }),
  ]);
  const emptyTipsTxt = label(languages.common_click_empty_tips, { look: 'rim', colour: 'sky', hidden: true }).node;
  const rays = sprite('rays', 500, 500, { name: 'rays' });
  const scene = free({ name: 'scene', pin: {} }, [
    at(0, 60, light),
    at(0, 60, rays),
    at(130, 130, bigHeroImg),
    at(0, FLOOR - 18, sprite(pictureAt('System/Pub/Textures/quality/hotel_base_05'), 440, 176)),
    at(0, FLOOR + 176, heroAnimation),
    at(
      0,
      40,
      free({ name: 'burst' }, () => blast(760, 'gold')),
    ),
    at(0, 450, title),
    at(0, -380, info),
    at(0, -540, emptyTipsTxt),
  ]);
  const root = node({ name: 'stage', pin: edges }, [backdrop('goddess'), scene]);
  const viewBtn = clickable(root, 1);
  viewBtn.transition = 'none';
  const parts = { light, bigHeroImg, heroAnimation, heroNameTxt, heroQuality, heroType, heroPosition, heroFeature, emptyTipsTxt };
  return { root, viewBtn, stage: attach(root, HeroStage, parts) };
}

/** He walks in as his shadow rises, and the light bursts. For the clip of whoever holds the stage as a child. */
export function entranceTracks(): Track[] {
  const { arrived } = entranceTimes;
  const tracks = [
    track('figure', 'x', [0, 520], [arrived, 0, 'sineOut']),
    track('figure', 'opacity', [0, 0], [0.2, 255]),
    track('portrait', 'opacity', [0, 0], [arrived, 90]),
    track('portrait', 'x', [0, -60], [arrived + 0.6, 130, 'cubicOut']),
    track('light', 'scale', [0, 0.2], [arrived, 0.6], [arrived + 0.3, 1, 'backOut']),
    track('rays', 'opacity', [0, 0], [arrived, 0], [arrived + 0.2, 200]),
    track('rays', 'scale', [0, 0.5], [arrived, 0.5], [arrived + 0.5, 2.2, 'cubicOut']),
    track('rays', 'angle', [0, 0], [arrived, 0], [30, 300]),
    track('title', 'scale', [0, 0], [arrived, 0], [arrived + 0.3, 1, 'backOut']),
    track('info', 'opacity', [0, 0], [arrived + 0.2, 0], [arrived + 0.5, 255]),
    track('info', 'y', [0, -440], [arrived + 0.2, -440], [arrived + 0.5, -380, 'backOut']),
    ...blastGoes(arrived, 760).map(spark => ({ ...spark, node: `burst/${spark.node}` })),
  ];
  return tracks.map(one => ({ ...one, node: `stage/scene/${one.node}` }));
}
