/*
 * Puts a whole recruit page together: three cards, the controls, the shuffle, the stage for a new
 * hero, a skip button and a curtain. The order of the root's children decides what covers what.
 * Clips on the root, named after the page's prefix, fade the controls and run the hero's entrance,
 * and they call functions by name at set times. Their tracks reach nodes by paths from the root,
 * so the names `controls`, `head`, `foot` and `stage` are part of the contract.
 */
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { type Track, track, trackOf } from '#engine/animation/track';
import { flexOf } from '#engine/layout/flex';
import { pin } from '#engine/layout/pin';
import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { WideHall } from '#heroes/recruit/pages/WideHall';
import { PubNewHero } from '#heroes/recruit/reveal/PubNewHero';
import { clickable, iconButton } from '#kit/buttons';
import { ribbon } from '#kit/frames';
import { attach, type Child, column, edges, free, node, shield } from '#kit/node';
import { type Banner, backdrop } from '#kit/scenes';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { at } from '#resources/Common/shows/show';
import { curtainShow } from '#resources/Common/shows/stages';
import { BothLooks } from '#ui/views/BothLooks';
import { pageContentWidth } from '#ui/views/PageWidth';
import { CARD_STEP, card } from './card';
import { buttonBar, timer } from './controls';
import { entranceTimes, entranceTracks, heroStage } from './heroStage';
import { shuffle } from './shuffle';

/** Tracks that fade controls in. They also set `visible`, since hidden controls must take no taps. */
export const fadeInTracks = (name: string): Track[] => [track(name, 'visible', [0, true]), track(name, 'opacity', [0, 0], [0.25, 255])];
/**
 * Visibility goes off at 0.2 seconds, when the opacity has reached 0. If it went off sooner, the
 * fade would be cut short.
 */
export const fadeOutTracks = (name: string): Track[] => [
  track(name, 'opacity', [0, 255], [0.2, 0]),
  track(name, 'visible', [0, true], [0.2, false]),
];

/**
 * Paths from the page's root to the two columns that `page` builds under `controls`.
 */
const bars = ['controls/head', 'controls/foot'];
/**
 * The events name functions as plain strings, so renaming one of those functions breaks the page
 * without a type error. An event need not wait for every track: the appearing page reports itself
 * complete at 0.3, while `aside` moves until 0.45. When the page disappears, the report at 0.22
 * comes just after the bars are hidden at 0.2.
 */
const clipsOf = (prefix: string): Clip[] => [
  new Clip({
    name: `${prefix}_appear`,
    tracks: [...bars.flatMap(fadeInTracks), trackOf(WideHall, '', 'aside', [0, 0], [0.45, 1, 'sineInOut'])],
    events: [
      { time: 0.02, func: 'playClipsAnimation', params: [0] },
      { time: 0.3, func: 'onStateMachineAppearComplete' },
      { time: 0.5, func: 'onStateMachinePlayBounsTip' },
    ],
  }),
  new Clip({
    name: `${prefix}_disappear`,
    tracks: [...bars.flatMap(fadeOutTracks), trackOf(WideHall, '', 'aside', [0, 1], [0.3, 0, 'sineInOut'])],
    events: [{ time: 0.22, func: 'onStateMachineDisappearComplete' }],
  }),
  new Clip({
    name: `${prefix}_newhero`,
    tracks: entranceTracks(),
    events: [
      { time: entranceTimes.arrived, func: 'onStateMachineHeroIdle' },
      { time: entranceTimes.over, func: 'onStateMachineCloseNewHero' },
    ],
  }),
];
/**
 * These play on the title itself, hence the empty paths. The second clip leaves the opacity at 0,
 * and the first brings it back to 255.
 */
const titleClips = [
  new Clip({
    name: 'NewHero_appear',
    tracks: [track('', 'scale', [0, 2], [0.25, 1, 'backOut']), track('', 'opacity', [0, 0], [0.1, 255])],
  }),
  new Clip({ name: 'NewHero_disappear', tracks: [track('', 'opacity', [0, 255], [0.3, 0])] }),
];

interface Page {
  /** Prefix of the clips' names. */
  prefix: string;
  ground: Child;
  /** Makes the pieces above the cards, 692 pixels wide. The banner takes any extra height. */
  head: (helpBtn: Node) => readonly [Banner, ...Child[]];
  /**
   * Passed on to each card. When false, the cards have no still picture of the hero, just the
   * moving figure.
   */
  hasPictures: boolean;
}
/** The height of the cards' middle above the middle of the screen. */
const CARDS_Y = 22;

/** A page of the hall, and the parts that all pages have. */
export function page({ prefix, ground, head, hasPictures }: Page) {
  // The list runs from left to right, with the cards at x -230, 0 and 230.
  const pubCardViewList = [-1, 0, 1].map(place => {
    const made = card(hasPictures);
    made.node.x = place * CARD_STEP;
    return made;
  });
  // Both tables raise their children by the same 22 pixels. A position in the container of the
  // cards therefore means the same spot in `upCardLay`, which lies above the mask.
  const table = (...children: Child[]): Node =>
    free(
      { pin: {} },
      children.map(child => child && at(0, CARDS_Y, child)),
    );
  const heroCardContainer = free({ hidden: true }, pubCardViewList);
  const upCardLay = free({});
  const timerView = timer();
  const recruitButtonView = buttonBar();
  const { player: getHeroSpine, light: lightNode } = shuffle();
  const helpBtn = iconButton('question', { disc: 'blue' });
  // The tavern goes on behind the cards, at dusk.
  const maskNode = shield(node({ pin: edges, hidden: true }, [backdrop('recruit', { tint: 'dim' })]));
  const title = ribbon(label(languages.pub_get_hero, { look: 'title', size: 'huge' }), { w: 480, h: 96, pad: [0, 0, 14, 0], hidden: true });
  const skipTxt = label(languages.pub_click_skip_anim, { look: 'rim', colour: 'sky', pin: { bottom: 200 } }).node;
  // The words stand lower on wide screens, since the cards reach farther down there.
  attach(skipTxt, BothLooks, { arrange: isWide => pin(skipTxt, { bottom: isWide ? 100 : 200 }) });
  const skipBtn = clickable(node({ pin: edges, hidden: true }, [skipTxt]), 1);
  skipBtn.transition = 'none';
  // The curtain appears by closing and disappears by opening.
  const screeAnimator = curtainShow({ hidden: true }, m => ({ appear: m.close, disappear: m.open }));
  shield(screeAnimator.node);
  const { root: stageNode, stage, viewBtn } = heroStage();
  // The entrance tracks do not activate the stage, so it must be made active before the new hero's
  // clip can show anything.
  stageNode.active = false;

  const cards = table(heroCardContainer);
  const shows = table(upCardLay, getHeroSpine);
  // The title has a holder of its own. The title's clips scale and fade the title, while WideHall
  // receives the holder, so the two do not work on the same node.
  const titlePlace = free({ pin: {} }, [at(0, 392, title)]);
  // The banner must come first in what `head` returns, since the first piece is the one told to
  // grow into the spare height.
  const [picture, ...rest] = head(helpBtn.node);
  flexOf(picture.root).grow = 1;
  const top = column({ name: 'head', w: pageContentWidth, pin: {}, gap: gap.m, align: 'stretch' }, [picture, ...rest]);
  const foot = column({ name: 'foot', pin: { bottom: 104 }, gap: gap.m }, [timerView, recruitButtonView]);
  const controls = node({ name: 'controls', pin: edges }, [top, foot]);
  // The mask covers the cards and controls but lies under the shuffle and the lifted card. The
  // skip button comes after those so that it gets the taps, and the curtain and the stage can
  // cover everything before them.
  const root = node({ name: prefix, pin: edges, hidden: true }, [
    ground,
    cards,
    controls,
    maskNode,
    shows,
    titlePlace,
    skipBtn,
    screeAnimator,
    stageNode,
  ]);
  // WideHall has to sit on the root, because the clips drive its `aside` with an empty path. It
  // gets both tables, which must stay in line with each other.
  attach(root, WideHall, { controls, head: top, foot, tables: [cards, shows], title: titlePlace });
  const parts = {
    pubAnimation: attach(root, ClipAnimation, { clips: clipsOf(prefix) }),
    newHeroTitle: attach(title, ClipAnimation, { clips: titleClips }),
    newHeroView: attach(stageNode, PubNewHero, { stage, viewBtn }),
    pubCardViewList,
    heroCardContainer,
    upCardLay,
    timerView,
    recruitButtonView,
    getHeroSpine,
    lightNode,
    helpBtn,
    maskNode,
    skipTxt,
    skipBtn,
    screeAnimator,
  };
  return { root, parts };
}
