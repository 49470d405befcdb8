/*
 * Builds one recruit card as a tree of nodes and hands its pieces to PubCardItemView. The tree
 * holds a face, a hidden layer that shows the hero who was won, a tilted badge, and an empty node
 * from which points fly. Pictures and most labels start empty, so the view has to fill them before
 * the card says anything. The two clips find their nodes by the names given here, such as
 * `prize/score`, so a node's name and its track must change together.
 */
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import { CENTRE_SECONDS, PubCardItemView } from '#heroes/recruit/cards/PubCardItemView';
import { PubHeroNode } from '#heroes/recruit/cards/PubHeroNode';
import { figure } from '#kit/figure';
import { heroLevelBar } from '#kit/heroes';
import { attach, free, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { at, blast, blastTracks } from '#resources/Common/shows/show';
import { BothLooks } from '#ui/views/BothLooks';

/**
 * Cards stand 230 apart and are 216 wide, which leaves a gap of 14 between neighbours. The shuffle
 * sizes its card backs and places its floor by these numbers too.
 */
export const cardSize = { w: 216, h: 410 };
/** The distance from the middle of one card to the next. */
export const CARD_STEP = 230;

/** The second at which the card has turned. */
const TURNED_AT = 0.16;
/** The second at which the card goes back to its place. */
const LEAVES_AT = CENTRE_SECONDS;
/** Reveals the hero who was won, with shards and score. The card below is already marked as taken. */
const chosen = new Clip({
  name: 'LightNode',
  tracks: [
    track('dusk', 'opacity', [0, 170], [LEAVES_AT, 170], [LEAVES_AT + 0.25, 0]),
    track('light', 'opacity', [0, 255], [LEAVES_AT, 255], [LEAVES_AT + 0.25, 0]),
    track('light', 'scale', [0, 0.5], [0.4, 1.1, 'cubicOut'], [LEAVES_AT, 1]),
    track('rays', 'opacity', [0, 0], [TURNED_AT, 0], [0.3, 200], [LEAVES_AT, 200], [LEAVES_AT + 0.2, 0]),
    track('rays', 'angle', [0, 0], [LEAVES_AT + 0.5, 50]),
    track('prize', 'scaleX', [0, 0], [TURNED_AT, 1, 'sineOut']),
    track('prize', 'opacity', [0, 255], [LEAVES_AT + 0.35, 255], [LEAVES_AT + 0.6, 0]),
    track('prize/brought', 'scale', [0.35, 0], [0.6, 1, 'backOut']),
    track('prize/score', 'scale', [0.5, 0], [0.75, 1, 'backOut']),
    ...blastTracks(TURNED_AT, 620),
  ],
});
/**
 * The empty path means the node that holds the animation, here the badge. It falls from three
 * times its size within 0.22 seconds, bounces to 1.15, rests from 0.42, and has faded out by 2.3.
 * These tracks change scale and opacity alone and do not lift the hidden state in which the badge
 * starts.
 */
const surprising = new Clip({
  name: 'Surprised_appear',
  tracks: [
    track('', 'scale', [0, 3], [0.22, 1, 'cubicIn'], [0.3, 1.15], [0.42, 1]),
    track('', 'opacity', [0, 0], [0.12, 255], [2, 255], [2.3, 0]),
  ],
});

/** A card with a picture of the hero, or with his moving figure. */
export function card(hasPicture: boolean): PubCardItemView {
  const { w, h } = cardSize;
  const cardSp = sprite(null, w, h);
  const pedestal = sprite(null, 170, 68);
  const bottomLight = sprite(null, 54);
  const light = sprite(null, 300);
  const heroAnimation = figure(0, 190);
  const heroNode = attach(free({}, [heroAnimation]), PubHeroNode, {});
  // Stays undefined on a card without a picture. The face then leaves it out, and code that uses
  // this part must allow for its absence. The moving figure is made in both cases.
  const heroillustration = hasPicture ? sprite(null, 188, 235) : undefined;
  const heroname = label('', { look: 'graded', size: 32, w: 140 });
  const cardNumLabel = label('', { look: 'count', size: 34, colour: 'gold' });
  const clipsNode = row({ w: w - 32, h: 44, bg: 'pill', justify: 'center', gap: gap.m }, [
    label('碎片', { look: 'rim', size: 22 }),
    cardNumLabel,
  ]);
  const proBarView = heroLevelBar(w - 36);
  const scoreSp = sprite(null, 34);
  const scoreLabel = label('', { look: 'count', size: 24 });
  const scoreNode = row({ w: 116, h: 38, bg: 'pill', justify: 'center', gap: gap.xs }, [scoreSp, scoreLabel]);
  const pedestalMask = sprite('veil', w - 8, h - 8, { opacity: 150 }).node;
  const tick = stack({ w: 84, h: 84, bg: 'discGreen' }, [sprite('check', 52)]);

  const ribbonLight = sprite(null, 760, 760, { name: 'light' });
  // The scale makes the rays 672 pixels wide. The clip has no scale track for them, so this value
  // lasts while they turn and fade.
  const ribbonRays = sprite('rays', 420, 420, { name: 'rays', scale: 1.6 });
  const wonScoreSp = sprite(null, 34);
  const wonScore = label('', { look: 'count', size: 28 });
  // The won hero has pieces of his own, so the face underneath can change without touching them.
  // The score's picture and number are listed beside their row so that the view can reach them
  // directly.
  const won = {
    card: sprite(null, w, h),
    pedestal: sprite(null, 180, 72),
    figure: figure(0, 214),
    name: label('', { look: 'graded', size: 34, w: 170 }),
    count: label('', { look: 'count', size: 44, colour: 'gold' }),
    scoreNode: row({ name: 'score', w: 156, h: 42, bg: 'pill', justify: 'center', gap: gap.xs }, [
      label('积分', { look: 'rim', size: 22 }),
      wonScoreSp,
      wonScore,
    ]),
    scoreSp: wonScoreSp,
    score: wonScore,
  };
  const brought = row({ name: 'brought', w: w - 36, h: 58, bg: 'pill', justify: 'center', gap: gap.m }, [
    label('碎片', { look: 'rim', size: 24 }),
    won.count,
  ]);
  // One node holds the whole prize, so a single scaleX track turns card, figure and words
  // together. The frame reaches 5 pixels past each edge of the card. The score's middle is at -231
  // and its row is 42 high, so its top lies 5 pixels below the card's lower edge at -205.
  const prize = free({ name: 'prize' }, [
    won.card,
    at(0, -66, won.pedestal),
    at(0, 36, won.figure),
    at(0, 172, stack({ w: w - 24, h: 44, bg: 'band' }, [won.name])),
    sprite('chosen', w + 10, h + 10),
    at(0, -152, brought),
    at(0, -h / 2 - 26, won.scoreNode),
  ]);
  // The size given to the blast must match the one given to `blastTracks` in the clip, 620 in both
  // places.
  const ribbon = free({ hidden: true }, () => [
    sprite('plain', 2400, 2400, { name: 'dusk', tint: 'night' }),
    ribbonLight,
    ribbonRays,
    // The light breaks out from behind the card, since sparks would cross the hero's face.
    ...blast(620, 'gold'),
    prize,
  ]);
  const surprisedImage = sprite(null, 216, 62);
  const badge = stack({ w: 240, h: 76, bg: 'bandRed', hidden: true }, [surprisedImage]);
  badge.angle = 8;

  // Later children lie over earlier ones. The veil therefore dims the hero, name, shards and bar,
  // while the score and the tick stay bright above it. The piece called `bottomLight` stands in
  // the upper left corner, at (-86, 185) from the middle.
  const face = free({ w, h }, [
    cardSp,
    at(0, 40, light),
    at(0, -56, pedestal),
    at(0, 36, free({}, [heroNode])),
    heroillustration && at(0, 62, heroillustration),
    at(0, 172, stack({ w: w - 24, h: 40, bg: 'band' }, [heroname])),
    at(-w / 2 + 22, h / 2 - 20, bottomLight),
    at(0, -120, clipsNode),
    at(0, -168, proBarView),
    pedestalMask,
    at(0, -h / 2 - 14, scoreNode),
    at(0, 20, tick),
  ]);
  const pointsOrigin = free({});
  // Points fly to their counter from here. Wide screens have no room above the card, so they start beside it.
  attach(pointsOrigin, BothLooks, {
    // With this card size the points start at (218, 60) on wide screens and at (0, 315) on others,
    // counted from the card's middle.
    arrange: isWide => (isWide ? pointsOrigin.setPosition(w / 2 + 110, 60) : pointsOrigin.setPosition(0, h / 2 + 110)),
  });
  const root = free({ w, h }, [face, ribbon, at(0, 110, badge), pointsOrigin]);
  // Each clip animation sits on the node its tracks start from: the ribbon for the prize, the
  // badge for the surprise. Moving one to the root would break its paths.
  return attach(root, PubCardItemView, {
    ribbonNew: attach(ribbon, ClipAnimation, { clips: [chosen] }),
    surprisedAnim: attach(badge, ClipAnimation, { clips: [surprising] }),
    face,
    cardSp,
    pedestal,
    bottomLight,
    light,
    heroAnimation,
    heroNode,
    heroillustration,
    heroname,
    cardNumLabel,
    clipsNode,
    proBarView,
    scoreSp,
    scoreLabel,
    scoreNode,
    pedestalMask,
    tick,
    ribbonLight,
    ribbonRays,
    surprisedImage,
    won,
    pointsOrigin,
  });
}
