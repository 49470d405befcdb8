/*
 * Builds the screen of a wish lottery: a wheel of eight reward slots around a grand reward, a
 * panel for the leading player above it and two draw buttons below. Nodes are made from the inside
 * out, because each component is attached together with the parts it drives, and the view receives
 * them last. The slots turn with the wheel's face, while the grand reward, the pointer and the
 * star lie over the face and don't turn with it. Player names and reward counts start as empty
 * labels.
 */
import { LuckyTurnTableRotateLayout } from '#activities/lotteries/common/circleLayouts';
import { ActivityAutoLeaderControl } from '#activities/lotteries/wishes/ActivityQiXiAutoLeaderView';
import { ActivityQiXiEffect } from '#activities/lotteries/wishes/ActivityQiXiEffect';
import { ActivityQiXiTopOneInfo } from '#activities/lotteries/wishes/ActivityQiXiTopOneInfo';
import { ActivityQiXiView } from '#activities/lotteries/wishes/ActivityQiXiView';
import { ActivityQiXiNormalBonusDisplay, ActivityQiXiNormalBonusGridViewCell } from '#activities/lotteries/wishes/wheelSlots';
import { track } from '#engine/animation/track';
import { languages } from '#framework/text/languages';
import { itemView } from '#kit/items';
import { attach, column, free, row, space, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { businessIcon } from '#resources/Activity/Collection/businessIcon';
import { at, blast, blastTracks, emblem, playerOn } from '#resources/Common/shows/show';
import { view } from '#resources/Common/view';
import { COMMON_ACTIVITY_COLLECTION_TYPE } from '#ui/jump/COMMON_ACTIVITY_COLLECTION_TYPE';
import { HelpID } from '#ui/lists/HelpID';
import { piece, pieceFrame } from '../art/pictures';
import { RADIUS } from '../art/wheels';
import { animated, burst, sparks } from '../motions';
import { blocker, drawButton, gameScreen, opener, sectorAt, skipToggle, wheelOf } from '../pieces';
import { wisher } from './wishers';

/**
 * Sectors are drawn pointing right from their tip, so a turn of 90 degrees stands them upright,
 * below the pointer.
 */
const TOP_ANGLE = 90;

/** A slot of the wheel. It is built at the top; the view rotates it into place. */
function slot(): ActivityQiXiNormalBonusGridViewCell {
  // The three sectors share one place and size, so the lucky and light ones cover the pale one
  // exactly when they are shown.
  const bkSp = sectorAt('wishPale', TOP_ANGLE);
  const lucky = sectorAt('wishLucky', TOP_ANGLE, { hidden: true });
  // Two quick flashes, then a steady light from 0.7 to 1.3 seconds and a fade to nothing at 1.7.
  // The light ends at opacity 0, so it leaves no trace on the slot.
  const bonusAnimation = animated(sectorAt('wishLight', TOP_ANGLE, { hidden: true }), {
    name: 'An_NormBonusGridViewCell_HGuang',
    tracks: [track('', 'opacity', [0, 0], [0.1, 255], [0.25, 60], [0.4, 255], [0.55, 60], [0.7, 255], [1.3, 255], [1.7, 0])],
  });
  const bonusItemView = itemView({ size: 80 });
  const bonusCountLabel = label('', { look: 'count', size: 24, pin: { bottom: -18 } });
  const tag = stack({ bg: 'tagRed', pad: [1, 8], pin: { top: -16 }, hidden: true }, [label('幸运', { look: 'rim', size: 20 })]);
  // The reward sits 192 out from the wheel's centre, within the face's radius of 270. It shares
  // the slot's origin, so it swings round with the sector when the slot is rotated.
  const bonusNode = at(0, 192, stack({ w: 80, h: 80 }, [bonusItemView, bonusCountLabel, tag]));
  return attach(free({}, [bkSp, lucky, bonusAnimation, bonusNode]), ActivityQiXiNormalBonusGridViewCell, {
    bkSp,
    bonusAnimation,
    bonusItemView,
    bonusCountLabel,
    bonusNode,
    sps: [pieceFrame('wishPale'), pieceFrame('wishRosy')] as const,
    luckyNodes: [lucky.node, tag],
  });
}

function leaderPanel() {
  // The label is placed inside the card, above the name, but it is returned separately because the
  // view takes it as a part of its own.
  const qixiLabel = label('', { look: 'gold', size: 26 });
  const card = wisher(100, { above: qixiLabel });
  const bigRewardSpine = burst(520, { Anim: 'grand' }, { pin: {} });
  const entries = [
    opener('icon/podium/gold', '幸运榜', 'ActivityQiXiRankView'),
    opener('icon/crown/gold', '每轮之星', 'ActivityQiXiLeaderView'),
  ];
  const root = row({ w: 680, h: 132, bg: 'glass', pad: [0, 24, 0, 18], gap: 24 }, [card, space(), ...entries, bigRewardSpine]);
  // The panel folds flat and springs open again. Both events fire at 0.18 seconds, when its height
  // is down to 5%, so a change of player at that moment is hardly seen. Moving the fold's key
  // means moving the events too.
  const turning = animated(root, {
    name: 'change',
    tracks: [track('', 'scaleY', [0, 1], [0.18, 0.05, 'sineIn'], [0.45, 1, 'backOut'])],
    events: ['toggleTopOne', 'playBigEffect'].map(func => ({ time: 0.18, func })),
  });
  return { topOneInfo: attach(root, ActivityQiXiTopOneInfo, { card, bigRewardSpine }), qixiLabel, turning };
}

/** A star gathers on the grand reward and shoots up to the leader's panel. */
function risingStar() {
  // The star grows until 0.4 seconds, settles until 0.6 and then flies. The end point follows from
  // the layout: the face's centre is at -340 + 18 + 50 = -272, and the panel's middle is 310 + 26
  // + 66 = 402 above the wheel's centre. A change to the panel's size, its padding or the column's
  // gap shifts that target. The different easings of x and y bend the path into a curve.
  const tracks = [
    ...blastTracks(0.05, 420),
    track('star', 'scale', [0, 0], [0.4, 1.5, 'backOut'], [0.6, 1], [1.1, 0.6]),
    track('star', 'angle', [0, 0], [1.1, 400]),
    track('star', 'x', [0.6, 0], [1.1, -270, 'quadIn']),
    track('star', 'y', [0.6, 0], [1.1, 400, 'sineInOut']),
    track('star', 'opacity', [1.05, 255], [1.2, 0]),
  ];
  const star = free({ name: 'star' }, [sprite('glow', 220, 220, { tint: 'gold' }), emblem('flare', 0.9)]);
  // The event comes at 1.1 seconds, just as the star arrives and while it is fading out.
  return playerOn(free({ hidden: true }, [...blast(420, 'gold'), star]), {
    animation: { tracks, events: [{ name: 'TouXiang', time: 1.1 }] },
  });
}

export default () => {
  // Eight slots fill the circle because the wish sectors span 45 degrees each; another count needs
  // sectors of another width.
  const cells = Array.from({ length: 8 }, slot);
  const ring = free({}, cells);
  const rotateLayout = attach(ring, LuckyTurnTableRotateLayout, { count: cells.length });
  // Each slot's origin is the wheel's centre, so setting its angle is enough to move it to its
  // place on the ring.
  for (const [i, cell] of cells.entries()) cell.node.angle = rotateLayout.getAngleByIndex(i);

  const bigReward = itemView({ size: 100 });
  const heart = free({}, [
    piece('wishHub', {}, 1.7),
    bigReward,
    at(0, -66, stack({ bg: 'tagGold', pad: [1, 10] }, [label('本轮大奖', { look: 'rim', size: 20 })])),
  ]);
  const pointer = at(0, 0, emblem('pointer', 1.5), [0.5, 0.32]);
  // The half turn is set on the inner node. The tick animates the angle of the outer node and ends
  // at 0, which would undo the half turn if both shared one node.
  pointer.angle = 180;
  const arrow = animated(at(0, RADIUS + 24, free({}, [pointer])), {
    name: 'tick',
    tracks: [track('', 'angle', [0, 18], [0.16, 0, 'backOut'])],
  });
  const targetNode = free({});
  const bigRewardSp = risingStar();
  // The ring is the only child of the turning face. The later list is stacked in order, so the
  // star passes over the grand reward and the pointer.
  const wheel = wheelOf('wishRim', [ring], [heart, arrow, targetNode, bigRewardSp]);

  const { topOneInfo, qixiLabel, turning } = leaderPanel();
  const isSkipAnimationToggle = skipToggle();
  const once = drawButton('other', languages.lottery_once);
  const ten = drawButton('main', languages.lottery_ten_times);
  const entries = [
    opener('icon/magnifying-glass/gold', '奖励', 'ActivityQiXiBonusPreview'),
    businessIcon(COMMON_ACTIVITY_COLLECTION_TYPE.COMMON_ACTIVITY_COLLECTION_TYPE_QIXI),
  ];
  const page = gameScreen({ title: '七夕许愿', theme: 'wishes', help: HelpID.QIXI_WISH, entries, foot: [isSkipAnimationToggle] }, [
    column({ gap: 26 }, [topOneInfo, wheel, row({ gap: 40 }, [once, ten])]),
  ]);
  // The blocker is added once the page is complete, so it lies above the page's other children. It
  // starts hidden and lets touches through until it is shown.
  attach(page.root, ActivityAutoLeaderControl, { maskNode: page.root.add(blocker()) });
  // The effect gets the panel's fold along with the wheel's own parts, although the panel lies
  // outside the wheel.
  const effectParts = { wheel, arrow, targetNode, bigRewardSp, isSkipAnimationToggle, topOneAnimations: [turning] };
  return view(page, ActivityQiXiView, {
    topOneInfo,
    qixiLabel,
    bigReward,
    rotateLayout,
    effect: attach(wheel, ActivityQiXiEffect, { ...effectParts, normalBonusEffectPb: sparks(280, 'plain') }),
    normalBonusDisplay: attach(ring, ActivityQiXiNormalBonusDisplay, { cells }),
    timerView: page.timerView,
    noticeBar: page.notices,
    lotteryOnceNode: once.button.node,
    singleCost: once.cost,
    lotteryTenNode: ten.button.node,
    tenCost: ten.cost,
  });
};
