/*
 * Builds the dragon boat lottery screen, a pond of closed boxes with a boat title and a grand
 * prize chest above it. cell makes one grid square with its opening clips, bestReward makes the
 * chest and its states, and the default export sizes the board from the module's Rows and Cols.
 * The view receives both the flat list of cells and the rows that contain them.
 */
import { DragonBoatFestivalLotteryGridViewCell } from '#activities/lotteries/dragonBoat/DragonBoatFestivalLotteryGridViewCell';
import { DragonBoatFestivalLotteryModule } from '#activities/lotteries/dragonBoat/DragonBoatFestivalLotteryModule';
import { DragonBoatFestivalLotteryView } from '#activities/lotteries/dragonBoat/DragonBoatFestivalLotteryView';
import { track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import { languages } from '#framework/text/languages';
import { clickable } from '#kit/buttons';
import { attach, column, free, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { appearClip } from '#resources/Common/shows/entrance';
import { chestShow } from '#resources/Common/shows/openings';
import { at, cued, hold, shake } from '#resources/Common/shows/show';
import { view } from '#resources/Common/view';
import { entryParts } from '#resources/System/Menu/entry';
import { HelpID } from '#ui/lists/HelpID';
import { piece, pieceFrame } from '../art/pictures';
import { BOX_GRADE } from '../art/river';
import { animated, bobbing, loop, popUp, restless } from '../motions';
import { gameScreen, hint, opener } from '../pieces';

/**
 * Taken from the game module so that the board has as many squares as the game logic counts.
 */
const { Rows, Cols } = DragonBoatFestivalLotteryModule;
/**
 * Common stem of the chest's two clip names. The suffixes _Normal and _Receive are added in
 * bestReward.
 */
const BOX_CLIP = 'An_DragonBoatFestivalLotteryView_Box';

/**
 * A square holds two layers: contentNode with the box and all its effects, and emptyNode with bare
 * ripples behind it. Hiding contentNode as a whole leaves open water.
 */
function cell(): DragonBoatFestivalLotteryGridViewCell {
  const boxSp = piece('closedBox');
  // Cue times pair with the names that follow. Ordinary fires pop at 1.1 s; Large fires Key at
  // 0.75 s and pop at 1.9 s, which gives the key time to rise before the reward.
  const claimAnimation = chestShow(BOX_GRADE, { scale: 1 / 2.3, hidden: true }, m => ({
    Ordinary: cued({ ...m.open(), cues: [1.1] }, 'pop'),
    Large: cued({ ...m.open(5), cues: [0.75, 1.9] }, 'Key', 'pop'),
  }));
  // The rays turn 60 degrees in 4 s and then start again from 0, so the loop looks smooth only
  // with a picture that repeats every 60 degrees.
  const lightAnimation = animated(
    free({ hidden: true }, () => [sprite('glow', 190, 190, { tint: 'gold' }), sprite('rays', 170, 170, { name: 'rays' })]),
    loop('An_DragonBoatLotteryGridViewCell_Light', track('rays', 'angle', [0, 0], [4, 60])),
  );
  // The key grows from 0.2 to 1.5 while rising 60 in the first 0.35 s, then shrinks to 1 and sinks
  // to 6 by 0.7 s. Both tracks share these times, so size and height change together.
  const keyAnimation = animated(piece('key', { hidden: true }, 1.25), {
    name: 'rise',
    tracks: [
      track('', 'scale', [0, 0.2], [0.35, 1.5, 'backOut'], [0.7, 1]),
      track('', 'y', [0, 0], [0.35, 60, 'cubicOut'], [0.7, 6, 'sineInOut']),
    ],
  });
  const hasClaimAnimation = animated(at(30, -22, sprite('check', 52, 52, { hidden: true })), popUp());
  // Listed from back to front: the pad lies under the box, and the key and the check mark come
  // above the opening effects.
  const contentNode = free({}, [at(0, -38, piece('lilyPad')), boxSp, claimAnimation, lightAnimation, keyAnimation, hasClaimAnimation]);
  const emptyNode = at(0, -34, piece('ripples'));
  const root = free({ w: 152, h: 140 }, [emptyNode, contentNode]);
  // status is ordered closed, then open. Declaring it const keeps it a pair of fixed length in the
  // types, not an array of any length.
  return attach(root, DragonBoatFestivalLotteryGridViewCell, {
    btn: clickable(root),
    status: [pieceFrame('closedBox'), pieceFrame('openBox')] as const,
    contentNode,
    emptyNode,
    boxSp,
    hasClaimAnimation,
    keyAnimation,
    lightAnimation,
    claimAnimation,
  });
}

/**
 * The returned keys are the field names of the main view, because the result is spread straight
 * into its parts. Renaming one here breaks that link.
 */
function bestReward() {
  const bestRewardNode = free({ w: 120, h: 110 }, [
    sprite('rays', 190, 190, { name: 'rays', opacity: 0 }),
    sprite(pictureAt('System/ChestIcon/3'), 112, 112, { name: 'chest' }),
  ]);
  clickable(bestRewardNode);
  // Each clip also sets what the other one changes. Normal holds the chest's angle at 0 and the
  // rays at opacity 0; without this, leaving Receive could keep a tilted chest and visible rays.
  // Receive holds the rays at 255 while they turn.
  const bestRewardAnimation = animated(
    bestRewardNode,
    loop(`${BOX_CLIP}_Normal`, bobbing('chest', 3), hold('chest', 'angle', 0), hold('rays', 'opacity', 0)),
    loop(`${BOX_CLIP}_Receive`, shake('chest', 0, 0.56, 10), hold('rays', 'opacity', 255), track('rays', 'angle', [0, 0], [1.4, 60])),
  );
  const bestRewardHasClaimNode = sprite('check', 60, 60, { pin: { top: 30 }, hidden: true }).node;
  const bestRewardTitleLabel = label('', { look: 'rim', size: 22 });
  const phaseBoxNode = column({ w: 150 }, [
    bestRewardNode,
    stack({ bg: 'tagRed', pad: [2, 14] }, [bestRewardTitleLabel]),
    bestRewardHasClaimNode,
  ]);
  return { phaseBoxNode, bestRewardNode, bestRewardAnimation, bestRewardHasClaimNode, bestRewardTitleLabel };
}

export default () => {
  const cells = Array.from({ length: Rows * Cols }, cell);
  // Row i takes the cells from i * Cols up to but not including (i + 1) * Cols. With 4 columns,
  // row 1 would hold cells 4 to 7, so a cell's flat index equals row * Cols + column.
  const rowsAnimationList = Array.from({ length: Rows }, (_, i) => row({}, cells.slice(i * Cols, (i + 1) * Cols)));
  const board = column({ w: 680, h: 640, bg: pieceFrame('pond'), justify: 'center' }, rowsAnimationList);
  // The entrance works on whole rows, not single cells, so the cells' own clips are left alone.
  const enterAnimation = appearClip(board, 'enter', rowsAnimationList);

  const titleLabel = label('', { look: 'gold', size: 44, w: 210 });
  const boat = free({ name: 'boat' }, [piece('dragonBoat'), at(18, 22, titleLabel)]);
  // The clips address the child by its name, boat, and move it inside a fixed 490 by 170 holder,
  // so the layout around it stays still. The tilt runs 0, 1.2, -1.2 and back to 0 over 3 s, and
  // the title tilts along as part of the boat.
  const rocking = restless(
    free({ w: 490, h: 170 }, [boat]),
    bobbing('boat', 4, 3),
    track('boat', 'angle', [0, 0], [0.75, 1.2], [2.25, -1.2, 'sineInOut'], [3, 0]),
  );
  const best = bestReward();

  const costSp = sprite(null, 44);
  const itemCountLabel = label('', { look: 'rim', size: 26 });
  clickable(costSp);
  const hub = entryParts('icon/present/red', '福利');
  const entries = [opener('icon/magnifying-glass/gold', '奖励', 'DragonBoatFloorRewardPreviewView'), hub];
  const page = gameScreen(
    { title: '龙舟夺宝', theme: 'dragonBoat', help: HelpID.DRAGON_BOAT_LOTTERY, entries, timeCaption: '活动倒计时：' },
    [
      row({ gap: gap.l }, [rocking, best.phaseBoxNode]),
      board,
      row({ h: 54, bg: 'pill', pad: [0, 26], gap: gap.s }, [hint('每次开启'), costSp, itemCountLabel]),
      hint(languages.dragon_boat_lottery_click_tips),
    ],
  );
  // The hub entry is split in two: its root goes in as rankNode and its red dot as
  // packageRedDotItemView.
  return view(page, DragonBoatFestivalLotteryView, {
    ...best,
    cells,
    rowsAnimationList,
    enterAnimation,
    titleLabel,
    costSp,
    itemCountLabel,
    timerView: page.timerView,
    rankNode: hub.root,
    packageRedDotItemView: hub.redDotItemView,
  });
};
