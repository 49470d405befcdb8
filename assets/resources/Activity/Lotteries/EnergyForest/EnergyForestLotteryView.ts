/*
 * Builds the energy forest lottery screen: a tree with a grand prize crown, floors of reward
 * slots, a round progress bar with stage chests, and single and tenfold draw buttons. fruit is the
 * basic reward piece, used by slot for the floors and by crown for the top prize. Floors, slots
 * and chests vary in number, so the view gets builders for them and fills empty containers, while
 * fixed parts are made once and handed over.
 */
import { EnergyForestButton } from '#activities/lotteries/energyForest/EnergyForestButton';
import { EnergyForestCustomRewardFloor } from '#activities/lotteries/energyForest/EnergyForestCustomRewardFloor';
import { EnergyForestLotteryItemView } from '#activities/lotteries/energyForest/EnergyForestLotteryItemView';
import { EnergyForestLotteryView } from '#activities/lotteries/energyForest/EnergyForestLotteryView';
import { EnergyForestLotteryFloorInfoBonus, EnergyForestLotteryFloorInfoGridViewCell } from '#activities/lotteries/energyForest/floorRows';
import { track } from '#engine/animation/track';
import { languages } from '#framework/text/languages';
import { clickable, iconButton } from '#kit/buttons';
import { bar } from '#kit/controls';
import { itemView } from '#kit/items';
import { attach, column, free, row, stack } from '#kit/node';
import { chest } from '#kit/rewards';
import { label, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { at, emblemFrame, hold, shake } from '#resources/Common/shows/show';
import { view } from '#resources/Common/view';
import { entryParts } from '#resources/System/Menu/entry';
import { CommonTaskChestNode } from '#tasks/board/chestNodes';
import { HelpID } from '#ui/lists/HelpID';
import { piece } from '../art/pictures';
import { animated, burst, loop, popUp, restless } from '../motions';
import { drawButton, gameScreen, opener, skipToggle } from '../pieces';

/**
 * Everything scales from size. At 100 the item is 88 and the count text 25; at 136 they come to
 * 119.68 and 34.
 */
function fruit(size: number): EnergyForestLotteryItemView {
  const bgSprite = sprite(null, size);
  const propItem = itemView({ size: size * 0.88 });
  const propCountLabel = label('', { look: 'count', size: size / 4, pin: { bottom: -4 } });
  const root = stack({ w: size, h: size }, [bgSprite, propItem, propCountLabel]);
  return attach(root, EnergyForestLotteryItemView, { bgSprite, propItem, propCountLabel, appearAnimation: animated(root, popUp()) });
}

/**
 * Builds one reward place on a floor. lowerSp is listed before the fruit so that its burst plays
 * behind the reward, while the promotion tag and check mark lie in front.
 */
function slot(): EnergyForestLotteryFloorInfoBonus {
  const bonus = fruit(100);
  const lowerSp = burst(340, { 2: 'grand' });
  const advance = row({ bg: 'tagRed', pad: [1, 8], pin: { top: -14 }, hidden: true }, () => [
    sprite('rise', 18),
    label('晋级', { look: 'rim', size: 20 }),
  ]);
  const hasClaimNode = animated(sprite('check', 60), popUp());
  const root = stack({ w: 100, h: 100 }, [lowerSp, bonus, advance, hasClaimNode]);
  // The view expects a list of promotion nodes, so the single tag is wrapped in an array.
  return attach(root, EnergyForestLotteryFloorInfoBonus, { bonus, lowerSp, hasClaimNode, isAdvanceNodes: [advance] });
}

/**
 * contentNode starts empty and bonusPb makes a new slot per call, so one floor layout serves any
 * number of rewards. The bough comes first in the root and so lies behind them.
 */
function floor(): EnergyForestLotteryFloorInfoGridViewCell {
  const contentNode = row({ gap: 14, pin: { top: 10 } });
  // Used three times below, at 150, 134 and 124, to form rings one inside the other.
  const halo = (size: number) => sprite(emblemFrame('halo'), size, size, { tint: 'gold' });
  // Normal swells to 1.08 and back to 1 every 0.4 s. Close shrinks from 1.3 to 1, stays solid
  // until 0.7 s and fades to 0 at 1.1 s. Since Close leaves the light at opacity 0, Normal holds
  // it at 255; without that, the next loop would run unseen.
  const lightAnimation = animated(
    free({ hidden: true }, () => [sprite('glow', 150, 150, { tint: 'gold', opacity: 150 }), halo(150), halo(134), halo(124)]),
    loop('Normal', hold('', 'opacity', 255), track('', 'scale', [0, 1], [0.2, 1.08], [0.4, 1])),
    { name: 'Close', tracks: [track('', 'opacity', [0, 255], [0.7, 255], [1.1, 0]), track('', 'scale', [0, 1.3], [0.25, 1, 'backOut'])] },
  );
  const upSpine = burst(300, { 1: 'plain', 2: 'grand' }, { event: 'play' });
  const root = free({ w: 660, h: 146 }, [at(0, -50, piece('bough')), contentNode, lightAnimation, upSpine]);
  return attach(root, EnergyForestLotteryFloorInfoGridViewCell, { contentNode, bonusPb: () => slot().node, lightAnimation, upSpine });
}

/**
 * The crown has two faces in the same place: a prompt to choose a prize, and bonusNode with the
 * chosen prize and its change button. Both start hidden until the view knows which one applies.
 */
function crown(): EnergyForestCustomRewardFloor {
  const customReward = fruit(136);
  const selectBtnNode = at(66, -48, iconButton('icon/cycle/silver', { disc: 'blue', w: 52 }));
  const bonusNode = free({ hidden: true }, [customReward, selectBtnNode]);
  const prompt = column({ w: 136, h: 136, bg: 'discGold', justify: 'center', hidden: true }, [
    sprite('plus', 54),
    label('选择大奖', { look: 'rim', size: 22 }),
  ]);
  // Click starts from 0.88, the scale where Pressed ends, so releasing the button carries on
  // without a jump. Changing one of these numbers means changing the other.
  animated(
    prompt,
    { name: 'Pressed', tracks: [track('', 'scale', [0, 1], [0.08, 0.88])] },
    { name: 'Click', tracks: [track('', 'scale', [0, 0.88], [0.2, 1, 'backOut'])] },
  );
  const rays = restless(sprite('rays', 270, 270), track('', 'angle', [0, 0], [5, 60]));
  const lowerSp = burst(760, { 3: 'grand' });
  const upSp = burst(420, { 3: 'grand' }, { event: 'play' });
  // The order sets the depth: rays and lowerSp lie behind the prompt and the prize, and upSp plays
  // in front of them.
  const root = free({ w: 300, h: 200 }, [rays, lowerSp, prompt, bonusNode, upSp]);
  // EnergyForestButton goes on the prompt that already carries the Pressed and Click clips. The
  // resulting component, not the bare node, is what the floor view receives as emptyNode.
  const emptyNode = attach(prompt, EnergyForestButton, {});
  return attach(root, EnergyForestCustomRewardFloor, { customReward, selectBtnNode, bonusNode, emptyNode, lowerSp, upSp });
}

/**
 * The chest is both the host of the new component and its icon part, so no extra node is wrapped
 * around it.
 */
function stageChest(): CommonTaskChestNode {
  const icon = chest();
  return attach(icon, CommonTaskChestNode, { icon });
}

export default () => {
  const customRewardFloor = crown();
  // The column runs in reverse, so floors added later stand above earlier ones and the tower grows
  // upwards.
  const floorsNode = column({ reverse: true });
  // Many floors shrink towards the crown.
  floorsNode.setAnchor(0.5, 1);
  const tip = stack({ bg: 'tipCard', pad: [14, 22], pin: { top: 172 }, hidden: true }, [
    label(languages.energy_forest_lottery_select_custom_tips, { look: 'rim', colour: 'gold' }),
    sprite('tipArrow', 28, 16, { pin: { top: -13 } }),
  ]);
  clickable(tip);
  // The two tracks follow each other: the tip pops from 0.4 to full size in 0.25 s, and the shake
  // runs from that moment until 0.67 s.
  const emptyTipsAnimation = animated(tip, {
    name: 'appear',
    tracks: [track('', 'scale', [0, 0.4], [0.25, 1, 'backOut']), shake('', 0.25, 0.67, 4)],
  });
  const appearSp = burst(900, { Upgrade: 'grand' }, { light: 'lime', pin: {} });
  // The tree picture comes first as the backdrop. The tip and appearSp come after the crown and
  // floors so that neither is covered by them.
  const tree = column({ w: 690, h: 690 }, [piece('tree', { pin: { top: -4 } }, 0.94), customRewardFloor, floorsNode, tip, appearSp]);

  const curRoundLabel = label('', { look: 'gold', size: 32, w: 120 });
  // The bar and stagesNode below are both 460 wide, so a position along one matches the same
  // position along the other. Change the two widths together, or the chests drift away from the
  // progress they mark.
  const progress = bar(460, { h: 20, colour: 'gold' });
  const stagesNode = free({ w: 460, h: 72 });
  // The single draw is given a free caption and the tenfold one is not, which is why just the
  // single button's freeNode is passed to the view.
  const single = drawButton('other', languages.lottery_once, languages.energy_forest_lottery_free);
  const ten = drawButton('main', languages.lottery_ten_times);
  // Hangs 28 below the single button and starts hidden. It shares a stack with that button, so it
  // moves along with it, and the row's padding leaves some room for it.
  const freeCDTimerView = countdown('', { pin: { bottom: -28 }, hidden: true });
  const hub = entryParts('icon/present/red', '福利');
  const skipAnimToggle = skipToggle();
  // The record entry names its popup by a string, which must match that view's name. The hub entry
  // is kept in a variable because its root and red dot are needed again below.
  const entries = [opener('icon/scroll-unfurled/gold', '记录', 'EnergyForestLotteryRewardRecordView'), hub];
  const page = gameScreen(
    {
      title: languages.energy_forest_lottery_title,
      theme: 'energyForest',
      help: HelpID.ENERGY_FOREST_LOTTERY,
      entries,
      foot: [skipAnimToggle],
    },
    [
      tree,
      row({ h: 118, bg: 'glass', pad: [0, 14, 12, 10] }, [curRoundLabel, stack({ w: 532, h: 100 }, [progress, stagesNode])]),
      row({ gap: 40, pad: [0, 0, 16, 0] }, [stack({}, [single, freeCDTimerView]), ten]),
    ],
  );
  // Parts come from three places: pieces built above, members of the page such as the timer and
  // notices, and the insides of the draw buttons. freeNode is the free mark on the single button,
  // not the button itself.
  return view(page, EnergyForestLotteryView, {
    customRewardFloor,
    floorsNode,
    emptyTipsAnimation,
    appearSp,
    curRoundLabel,
    stagesNode,
    freeCDTimerView,
    skipAnimToggle,
    // Returns a new floor node per call, so the view can add as many floors as the round has.
    floorPb: () => floor().node,
    // Works like floorPb: the view calls it per stage and places the chests in stagesNode over the
    // bar.
    stagePb: () => stageChest().node,
    curProgressSp: progress.bar,
    timerView: page.timerView,
    commonNoticeBar: page.notices,
    singleDrawNode: single.button.node,
    singleCost: single.cost,
    freeNode: single.freeNode,
    tenDrawNode: ten.button.node,
    tenCost: ten.cost,
    packNode: hub.root,
    packageRed: hub.redDotItemView,
  });
};
