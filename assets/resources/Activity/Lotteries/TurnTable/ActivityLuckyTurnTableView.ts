/*
 * Builds the lucky turntable's screen: the wheel, the control for the number of arrows, the spin
 * button and an entry for a video. `turntable` makes the wheel's parts slot by slot and returns
 * them under the view's field names, so the default export can spread them straight into the view.
 * Prizes, counters and big prizes share one top layer, made before them and placed in the wheel
 * after them. Layout components set the prizes on their circles, whereas the sectors and lights
 * get their angles here.
 */
import { LuckyTurnTableBigRewardLayout, LuckyTurnTableLayout } from '#activities/lotteries/common/circleLayouts';
import { ActivityLuckyTurnTableHelpTool } from '#activities/lotteries/luckyTurnTable/ActivityLuckyTurnTableModule';
import { ActivityLuckyTurnTableNormalHighLightController } from '#activities/lotteries/luckyTurnTable/ActivityLuckyTurnTableNormalHighLightController';
import { ActivityLuckyTurnTableView } from '#activities/lotteries/luckyTurnTable/ActivityLuckyTurnTableView';
import {
  ActivityLuckyTurnTableBigBonusGridViewCell,
  ActivityLuckyTurnTableNormalBonusGridViewCell,
  ActivityLuckyTurnTableNormalBonusInfo,
  ActivityLuckyTurnTableNormalBonusInventoryGridViewCell,
} from '#activities/lotteries/luckyTurnTable/prizeCells';
import { SLOTS } from '#activities/lotteries/luckyTurnTable/WheelArcs';
import { track } from '#engine/animation/track';
import type { Node } from '#engine/node';
import { iconButton } from '#kit/buttons';
import { itemView } from '#kit/items';
import { attach, column, free, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { ADDailyFreeMode, AdDailyFreeController } from '#platform/ads/AdDailyFreeController';
import { pb } from '#protocol/pb';
import { businessIcon } from '#resources/Activity/Collection/businessIcon';
import { at, hold, playerOn } from '#resources/Common/shows/show';
import { view } from '#resources/Common/view';
import { entryParts } from '#resources/System/Menu/entry';
import { COMMON_ACTIVITY_COLLECTION_TYPE } from '#ui/jump/COMMON_ACTIVITY_COLLECTION_TYPE';
import { HelpID } from '#ui/lists/HelpID';
import { piece } from '../art/pictures';
import { RADIUS } from '../art/wheels';
import { animated, burst, loop, popUp, sparks } from '../motions';
import { drawButton, gameScreen, hint, sectorAt, skipToggle, wheelOf } from '../pieces';

const SLOT_DEGREES = 360 / SLOTS;
const PRIZE_RING = 192;
const ARROWS = ['redArrow', 'blueArrow', 'greenArrow'] as const;
/**
 * Common start of the big cell's two clip names, which end in `_Normal` and `_Close`.
 */
const BIG_CLIP = 'An_ActivityLuckyTurnTableBigRewardGridViewCell';

const eachSlot = <T>(make: (position: number) => T): T[] => Array.from({ length: SLOTS }, (_, i) => make(i));

function prizeCell(targetLayer: Node): ActivityLuckyTurnTableNormalBonusGridViewCell {
  const item = itemView({ size: 84 });
  // Lies over the item as its last child and stays hidden until the prize has run out.
  const hasEmptyNode = stack({ w: 84, h: 84, bg: 'glass', hidden: true }, [label('抽完', { look: 'rim', colour: 'rose', size: 26 })]);
  const root = stack({ w: 84, h: 84 }, [item, hasEmptyNode]);
  const parts = { item, hasEmptyNode, targetLayer, appearAnimation: animated(root, popUp()), normalBonusEffectPb: sparks(300, 'plain') };
  return attach(root, ActivityLuckyTurnTableNormalBonusGridViewCell, parts);
}

function countDown(): Node {
  // The text rises 80 units in 0.9 s and stays fully opaque for the first 0.6 s, so it can be read
  // before it fades.
  const tracks = [track('tips', 'y', [0, 0], [0.9, 80, 'cubicOut']), track('tips', 'opacity', [0.6, 255], [0.9, 0])];
  return animated(free({}, [label('', { name: 'tips', look: 'damage', size: 44 })]), { name: 'fly', tracks }).node;
}
function counter(targetLayer: Node): ActivityLuckyTurnTableNormalBonusInventoryGridViewCell {
  const inventoryLabel = label('', { look: 'rim', size: 20, colour: 'lime' });
  const root = row({ bg: 'tag', pad: [1, 10], gap: 2 }, [label('余', { look: 'rim', size: 20 }), inventoryLabel]);
  // `flyEffectPb` gets the function, so no flying text is built together with the counter.
  return attach(root, ActivityLuckyTurnTableNormalBonusInventoryGridViewCell, { inventoryLabel, targetLayer, flyEffectPb: countDown });
}

function bigCell(position: number, targetLayer: Node) {
  // Drawn at angle 0, unlike the sectors in `turntable`: the big cells' layout component is what
  // places the cell on the wheel.
  const highLight = sectorAt('stripLight', 0, { name: 'highLight', hidden: true }).node;
  const bgNode = free({ name: 'bg' }, [sectorAt('strip', 0), highLight]);
  const item = itemView({ size: 84 });
  const tag = at(0, 46, stack({ bg: 'tagRed', pad: [0, 8] }, [label('大奖', { look: 'rim', size: 20 })]));
  const prizeNode = free({ name: 'item' }, [sprite('rays', 190, 190, { name: 'rays' }), item, tag]);
  const root = free({ name: String(position) }, [bgNode, prizeNode]);
  // `_Normal` holds opacity at 255 and visibility on because `_Close` leaves the root transparent
  // and hidden; without these tracks a closed cell would stay gone when it returns to normal. The
  // path `item/rays` depends on the names given to those two nodes above.
  const anim = animated(
    root,
    loop(`${BIG_CLIP}_Normal`, hold('', 'opacity', 255), track('', 'visible', [0, true]), track('item/rays', 'angle', [0, 0], [4, 60])),
    { name: `${BIG_CLIP}_Close`, tracks: [track('', 'opacity', [0, 255], [0.5, 0]), track('', 'visible', [0, true], [0.5, false])] },
  );
  const comet = [track('light', 'x', [0, 40], [0.7, RADIUS, 'quadIn']), track('light', 'scale', [0, 0.4], [0.7, 1.3])];
  const light = free({ name: 'light' }, [sprite('glow', 170, 110, { tint: 'gold' }), sprite('spark', 80)]);
  // Adds a hidden node to the shared layer as a side effect, one per call. As the comet lies
  // outside the cell's root, the fade in `_Close` doesn't touch it.
  const spineAnim = playerOn(targetLayer.add(free({ hidden: true }, [light])), { Anim: { tracks: comet } });
  const parts = {
    item,
    bgNode,
    anim,
    spineAnim,
    targetLayer,
    appearAnimation: animated(prizeNode, popUp()),
    bonusEffectPb: sparks(520, 'grand'),
  };
  return { highLight, cell: attach(root, ActivityLuckyTurnTableBigBonusGridViewCell, parts) };
}

function turntable() {
  // Must exist before the cells, which keep it as their `targetLayer`; it joins the wheel further
  // down.
  const topNode = free({});
  const cells = eachSlot(() => prizeCell(topNode));
  const counters = eachSlot(() => counter(topNode));
  const bigPrizes = eachSlot(i => bigCell(i, topNode));
  const bigCells = bigPrizes.map(({ cell }) => cell);
  const lights = eachSlot(i => sectorAt('tableLight', i * SLOT_DEGREES, { hidden: true }).node);
  // Both groups use the same radius but are shifted by 8 and -44, so a counter sits 52 units
  // straight below its prize wherever the slot is on the wheel.
  const ring = free({}, [
    at(0, 8, attach(free({}, cells), LuckyTurnTableLayout, { radiusLength: PRIZE_RING })),
    at(0, -44, attach(free({}, counters), LuckyTurnTableLayout, { radiusLength: PRIZE_RING })),
  ]);
  // Order is depth here: plain sectors, their lights, the big prizes, then the ring of normal
  // prizes. The two colours alternate by index, so with an odd `SLOTS` the first and last sectors
  // would both be pale.
  const face = [
    ...eachSlot(i => sectorAt(i % 2 ? 'tableViolet' : 'tablePale', i * SLOT_DEGREES)),
    ...lights,
    attach(free({}, bigCells), LuckyTurnTableBigRewardLayout, { originalOffsetAngle: -SLOT_DEGREES / 2 }),
    ring,
  ];
  // A spin has as many arrows as there are prices.
  const arrows = ActivityLuckyTurnTableHelpTool.CostList.map((_, i, { length }) =>
    animated(sectorAt(ARROWS[i % ARROWS.length], SLOT_DEGREES + (i * 360) / length, { hidden: true }), popUp()),
  );
  // The arrows start hidden and spread evenly from an angle of one slot: three of them stand 120
  // degrees apart. A fourth would reuse `redArrow`, as the pictures repeat after three.
  const arrowNode = free({}, arrows);
  const ballNode = free({}, [piece('tableHub', {}, 0.85), sprite('star', 52)]);
  const freshSpine = burst(900, { Anim: 'grand' });
  const wheel = wheelOf('tableRim', face, [arrowNode, ballNode, topNode, freshSpine]);
  // The normal lights fill the first `SLOTS` places and the big prizes' lights follow, so slot i
  // has its normal light at i and its big one at `SLOTS` + i.
  const highLights = [...lights, ...bigPrizes.map(({ highLight }) => highLight)];
  // The keys double as field names of the view, so renaming one here changes what the view
  // receives. `ring` and `wheel` get their components now, after their children have been built.
  return {
    wheel,
    arrows,
    arrowNode,
    ballNode,
    freshSpine,
    bigCells,
    normalBonusInfo: attach(ring, ActivityLuckyTurnTableNormalBonusInfo, { normalBonusLuckyTurnTables: cells, counters }),
    highLightController: attach(wheel, ActivityLuckyTurnTableNormalHighLightController, { highLights }),
  };
}

export default () => {
  const table = turntable();
  const tipsNode = stack({ w: 660, h: 52, bg: 'band' }, [hint('抽完全部奖励，还有额外大礼')]);
  const timesSubstractNode = iconButton('minus', { disc: 'blue' });
  const timesAddNode = iconButton('plus', { disc: 'blue' });
  const timesLabel = label('', { look: 'count', size: 34 });
  const times = row({ gap: gap.m }, [
    timesSubstractNode,
    row({ w: 180, h: 54, bg: 'pill', gap: gap.s, justify: 'center' }, [hint('指针'), timesLabel]),
    timesAddNode,
  ]);
  const spin = drawButton('main', '转动', '', 300);
  const isSkipAnimationToggle = skipToggle();
  const video = entryParts('icon/clapperboard/paper', '看视频');
  // The controller sits on a stack around the entry, and the entry's own `menuBtn` serves as its
  // ad button.
  const adNode = attach(stack({}, [video]), AdDailyFreeController, {
    adBtn: video.menuBtn,
    mode: ADDailyFreeMode.BONUS_DIRECT,
    adScene: pb.AD_SCENE.AD_SCENE_LUCKY_TURNTABLE,
  });
  const entries = [adNode, businessIcon(COMMON_ACTIVITY_COLLECTION_TYPE.COMMON_ACTIVITY_COLLECTION_TYPE_LUCKY_TURNTABLE)];
  const page = gameScreen({ title: '幸运转盘', theme: 'turntable', help: HelpID.LUCKY_TURNTABLE, entries, foot: [isSkipAnimationToggle] }, [
    column({ gap: 18 }, [tipsNode, table.wheel, times, spin]),
  ]);
  // The spread supplies the wheel, the arrows, the cells and the two controllers; the fields after
  // it come from the page and the controls below the wheel.
  return view(page, ActivityLuckyTurnTableView, {
    ...table,
    tipsNode,
    timesLabel,
    timesAddNode,
    timesSubstractNode,
    isSkipAnimationToggle,
    timerView: page.timerView,
    noticeBar: page.notices,
    lotteryNode: spin.button,
    lotteryCost: spin.cost,
  });
};
