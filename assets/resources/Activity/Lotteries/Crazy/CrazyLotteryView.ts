/*
 * Builds the tower lottery screen: the top floor's plate and rewards, a scrolling list of floors,
 * a row of possible moves and two draw buttons. Small builders make the reward cells, floor rows
 * and number cells, and attach the view class that drives them. The default export assembles these
 * in a gameScreen and hands the parts to CrazyLotteryView. Numbers, rewards and prices are left
 * empty, since they depend on the state of play.
 */
import type { CrazyLotteryConfigData } from '#activities/lotteries/crazy/CrazyLotteryConfigData';
import { CrazyLotteryView } from '#activities/lotteries/crazy/CrazyLotteryView';
import { CrazyLotteryNumItemView, MOVES, NumberRow } from '#activities/lotteries/crazy/NumberRow';
import { CrazyLotteryLayerItemView, CrazyLotteryLayerPropItemView, FloorRewards } from '#activities/lotteries/crazy/towerFloors';
import { heroes } from '#content/world';
import { track } from '#engine/animation/track';
import { Sprite } from '#engine/widgets/sprite';
import { figure } from '#kit/figure';
import { itemView } from '#kit/items';
import { list } from '#kit/lists';
import { attach, type Box, column, edges, node, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { businessIcon } from '#resources/Activity/Collection/businessIcon';
import { view } from '#resources/Common/view';
import { COMMON_ACTIVITY_COLLECTION_TYPE } from '#ui/jump/COMMON_ACTIVITY_COLLECTION_TYPE';
import { HelpID } from '#ui/lists/HelpID';
import { pieceFrame } from '../art/pictures';
import { animated, burst, popUp, restless } from '../motions';
import { blocker, drawButton, gameScreen, hint, skipToggle } from '../pieces';

/**
 * Both the floor rows and the top plate use this cell, at 84 and 94. The chosen frame is 6 larger
 * than the item so that it shows around it.
 */
function rewardCell(size: number): CrazyLotteryLayerPropItemView {
  const propItemView = itemView({ size });
  // Opacity goes from 255 down to 90 at 0.6 s and back to 255 at 1.2 s. Equal ends let the glow
  // repeat without a jump.
  const light = node({ hidden: true }, () => [restless(sprite('chosen', size + 6), track('', 'opacity', [0, 255], [0.6, 90], [1.2, 255]))]);
  const getNode = stack({ bg: 'tagGreen', pad: [0, 8], pin: { top: -10 }, hidden: true }, () => [
    label('可领取', { look: 'rim', size: 20 }),
  ]);
  const ticked = sprite('check', 52, 52, { hidden: true }).node;
  const root = node({ w: size, h: size }, [propItemView, light, getNode, ticked]);
  return attach(root, CrazyLotteryLayerPropItemView, { propItemView, light, getNode, ticked, anim: animated(root, popUp()) });
}
/**
 * The row starts without cells. FloorRewards receives a template that closes over size, so cells
 * it makes later fit the row's height.
 */
const floorRewards = (size: number, box: Box): FloorRewards =>
  attach(row({ gap: gap.m, h: size, ...box }), FloorRewards, { rewardTemplate: () => rewardCell(size).node });

/**
 * Builds one floor in two forms, an ordinary disc and a red disc with the knight beside it. Both
 * are pinned 34 from the left, so they overlap unless one of them is hidden.
 */
function layerRow(): CrazyLotteryLayerItemView {
  // Order matters: index 0 goes on the ordinary disc and index 1 on the red one. Two labels are
  // needed because a label can stand under one parent only.
  const layerLabel = [label('', { look: 'count', size: 38 }), label('', { look: 'count', size: 38 })];
  const layerNode = stack({ w: 68, h: 68, bg: 'disc', pin: { left: 34, top: 22 } }, [layerLabel[0]]);
  const heroFigure = figure(heroes.knight.id, 100);
  heroFigure.facesRight = true;
  const curLayerNode = row({ pin: { left: 34, top: 8 }, gap: gap.xs }, [
    stack({ w: 68, h: 68, bg: 'discRed' }, [layerLabel[1]]),
    heroFigure,
  ]);
  animated(curLayerNode, popUp());
  const rewards = floorRewards(84, { pin: { right: 30, top: 18 } });
  const skeleton = burst(420, { 5: 'plain' }, { pin: { left: 140 } });
  const topBG = node({ h: 26, bg: 'fadeDown', tint: 'night', opacity: 140, pin: { left: 16, right: 16, top: 0 } });
  // Children are listed from back to front, which puts the burst over the discs and rewards. The
  // shade at the top is inset by 16 on both sides, leaving 588 of the 620 width.
  const root = stack({ w: 620, h: 132 }, [topBG, layerNode, curLayerNode, rewards, skeleton]);
  // The background Sprite is added to the root itself, so it draws behind the children. Its
  // picture is not set here.
  return attach(root, CrazyLotteryLayerItemView, {
    bgSprite: root.addComponent(Sprite),
    layerLabel,
    layerNode,
    curLayerNode,
    rewards,
    skeleton,
    topBG,
  });
}

/**
 * The sign of move picks the colours. A move of 1 gives a lime number, a gold button and gold
 * light; a move of -1 gives rose, red and rose. Zero would fall in with the negative moves.
 */
function numberCell(move: number): CrazyLotteryNumItemView {
  const layerLabel = [label('', { look: 'count', size: 44, colour: move > 0 ? 'lime' : 'rose' }), label('', { look: 'count', size: 54 })];
  const normalNode = stack({ pin: edges, bg: 'slotNight' }, [layerLabel[0]]);
  const selectNode = stack({ pin: edges, bg: move > 0 ? 'buttonGold' : 'buttonRed', hidden: true }, [layerLabel[1]]);
  const numSk = burst(300, { animation: 'plain' }, { pin: {}, light: move > 0 ? 'gold' : 'rose' });
  const root = stack({ w: 112, h: 84 }, [normalNode, selectNode, numSk]);
  // The cell swells to 1.25 at 0.12 s and settles at 1 by 0.5 s. Because the clip starts and ends
  // at scale 1, the cell is left at its normal size.
  const floorAnim = animated(root, {
    name: 'An_CrazyLotteryNumItemView_Floor_Light',
    tracks: [track('', 'scale', [0, 1], [0.12, 1.25], [0.5, 1, 'backOut'])],
  });
  return attach(root, CrazyLotteryNumItemView, { layerLabel, normalNode, selectNode, numSk, floorAnim });
}

export default () => {
  const maxLayerLabel = label('', { look: 'count', size: 38 });
  const maxLayerRewards = floorRewards(94, { pin: { right: 60, bottom: 26 } });
  const maxLayerSpine = burst(800, { 6: 'grand' }, { pin: {} });
  const plate = column({ pin: { left: 64, bottom: 22 }, gap: -12 }, [
    sprite('icon/crown/gold', 44),
    stack({ w: 68, h: 68, bg: 'discGold' }, [maxLayerLabel]),
  ]);
  const top = stack({ w: 680, h: 214, bg: pieceFrame('towerTop') }, [plate, maxLayerRewards, maxLayerSpine]);
  const layerScroll = list<CrazyLotteryConfigData>(layerRow, { w: 620, h: 420, grow: 1, padStart: 0, padEnd: 0 });
  const refreshSkeleton = burst(1000, { appear: 'grand' }, { pin: {} });

  // There is one cell per entry of MOVES, in the same order, so an index means the same move in
  // both. map also passes the index, which numberCell ignores; a second parameter added there
  // would receive it.
  const numItemViews = MOVES.map(numberCell);
  const protectLabel = hint('');
  const numberRow = attach(row({ gap: gap.m }, numItemViews), NumberRow, { numItemViews });
  const free = drawButton('take', '免费攀登', '可能下落');
  const pay = drawButton('main', '');
  // This button shows its free caption in place of a price. The state is set once here, since the
  // view is handed neither of these two parts.
  free.freeNode.active = true;
  free.cost.node.active = false;
  const bottomPanel = column({ w: 690, bg: 'popup', pad: [20, 0, 18, 0], gap: gap.s }, [
    numberRow,
    stack({ h: 32 }, [protectLabel]),
    row({ gap: 40 }, [free, pay]),
  ]);
  const skip = skipToggle();
  const entries = [businessIcon(COMMON_ACTIVITY_COLLECTION_TYPE.COMMON_ACTIVITY_COLLECTION_TYPE_CRAZY_LOTTERY)];
  // The toggle goes in the foot and the activity icon among the entries, while the tower and
  // controls share the growing column. refreshSkeleton comes last there, so it plays over the
  // floors and the bottom panel.
  const page = gameScreen({ title: '狂欢夺宝', theme: 'crazyLottery', help: HelpID.CRAZY_LOTTERY, entries, foot: [skip] }, [
    column({ grow: 1 }, [top, layerScroll, bottomPanel, refreshSkeleton]),
  ]);
  // freeNode here is the root of the whole free button, not the part called freeNode that
  // drawButton returns, so hiding it removes the button. The blocker is added to the page root
  // after the content is in place and therefore lies above it.
  return view(page, CrazyLotteryView, {
    maxLayerLabel,
    maxLayerRewards,
    maxLayerSpine,
    layerScroll,
    refreshSkeleton,
    numberRow,
    protectLabel,
    freeBtn: free.button.node,
    freeNode: free.root,
    timerView: page.timerView,
    payBtn: pay.button.node,
    payBtnText: pay.caption,
    cost: pay.cost,
    skipToggle: skip,
    fullScreenMask: page.root.add(blocker()),
  });
};
