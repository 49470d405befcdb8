/*
 * Builds the full screen of the exclusive equipment chest: the animated stage in the middle and a
 * control panel below. The panel has two layers for the status and two for the buttons, one set
 * for levelling or activating the chest and one for the chest once active. These layers start
 * hidden, and the view shows the ones that fit the chest's state. The builder also prepares the
 * panel's entrance clips and a hidden mask over the whole screen.
 */
import { theme } from '#art/scenes/themes';
import type { Node } from '#engine/node';
import { ExclusiveEquipmentChestView } from '#equipment/exclusive/chest/ExclusiveEquipmentChestView';
import { languages } from '#framework/text/languages';
import { button, costLine, helpButton, iconButton } from '#kit/buttons';
import { bar } from '#kit/controls';
import { fullScreen } from '#kit/frames';
import { type Child, column, edges, node, row, shield, space, stack } from '#kit/node';
import { label } from '#kit/show';
import { narrowFootTabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import { appearClip } from '#resources/Common/shows/entrance';
import { view } from '#resources/Common/view';
import { HelpID } from '#ui/lists/HelpID';
import { topBarHeight } from '#ui/topBar/topBarHeight';
import { chestStage } from '../chestStage';

/**
 * One width for the main buttons, so those that share a place cover each other exactly.
 */
const wideButton = { w: 230 };

const statusRow = (...line: Child[]): Node => row({ gap: gap.m, h: 56 }, line);
const note = (text = '') => label(text, { look: 'rim', size: 22, colour: 'sky' });
/** A price whose currency has a picture of full size, and therefore a wider gap. */
const price = () => costLine({ size: 34, gap: 14 });
/**
 * The foot keeps its height of 46 even when its text is empty, so buttons next to each other stay
 * level.
 */
const withFoot = (top: Child, foot: Child): Node => column({ gap: gap.xs }, [top, stack({ h: 46 }, [foot])]);
const magnifier = () => iconButton('magnifier', { disc: 'blue', w: 52 });

export default () => {
  const pool = bar(360, { h: 30, colour: 'sky' });
  const chestLevelBtn = magnifier();
  const chestLevelText = label('', { look: 'rim', size: 26 });
  // Hidden until the view picks a state, so no wrong state flashes up first.
  const chestLevelNode = column({ hidden: true }, [
    statusRow(chestLevelText, pool, chestLevelBtn),
    note('等级越高，越容易开出高品质的专属装备'),
  ]);
  const activeBtn = button('main', '激活宝箱', wideButton);
  const activeCostItem = price();
  const activeBtnNode = stack({ hidden: true }, [withFoot(activeBtn, activeCostItem)]);

  const luck = bar(360, { h: 30, colour: 'gold' });
  const luckDetailBtn = magnifier();
  const rateTipText = label('', { look: 'rim', size: 26 });
  const hadActivedNode = column({ hidden: true }, [
    statusRow(label('幸运值', { look: 'rim', size: 26 }), luck, luckDetailBtn),
    rateTipText,
  ]);
  const openChestBtn = button('main', '开启宝箱', wideButton);
  const openTipText = note();
  const levelUpBtn = button('other', languages.common_level_up, wideButton);
  const levelUpCostItem = price();
  const leaveNumText = label('', { look: 'count', size: 20 });
  // The remaining count hangs on the button itself, so it moves and hides with it.
  levelUpBtn.node.add(
    row({ bg: 'tagRed', pad: [1, 10], pin: { right: -8, top: -14 } }, [label('剩余', { look: 'rim', size: 20 }), leaveNumText]),
  );
  const levelUpNode = withFoot(levelUpBtn, levelUpCostItem);
  const freeLevelUpBtn = button('take', '免费升级', wideButton);
  // Opening and the free upgrade share a stack and so take turns in one place, while the paid
  // upgrade keeps its own place beside them.
  const hadActivedBtnsNode = row({ gap: 50, hidden: true }, [
    withFoot(stack({}, [openChestBtn, freeLevelUpBtn]), openTipText),
    levelUpNode,
  ]);

  // Both status layers lie in one box of fixed height, so switching between them does not resize
  // the panel.
  const statusRows = stack({ h: 96 }, [chestLevelNode, hadActivedNode]);
  const actions = stack({ h: 118 }, [activeBtnNode, hadActivedBtnsNode]);
  const bottomPanel = column({ bg: 'popup', pad: [22, 20, 14, 20], gap: 18 }, [statusRows, actions]);
  const stage = chestStage();
  const chests = narrowFootTabs([languages.exclusive_chest_tittle_name]);
  // The spacers above and below the stage share the spare height and keep it centred between the
  // top and the panel.
  const frame = fullScreen(
    '',
    { theme: theme('hall', '#7c4cc8', 'rogue', 'coins', 'purpleGems'), topBar: true, untitled: true, pad: [8, 14, 94, 14] },
    [
      space(),
      stack({}, [stage]),
      space(),
      bottomPanel,
      helpButton(HelpID.EXCLUSIVE_EQUIPMENT_CHEST, { pin: { right: 20, top: topBarHeight + 14 } }),
      chests,
    ],
  );
  // Added after the frame's content, so it lies over everything, the help button included. It is
  // shielded and stays hidden until the view shows it.
  const maskNode = frame.root.add(shield(node({ pin: edges, hidden: true })));
  // This entrance waits 0.3 and is not handed to the view. The second clip has no delay and
  // becomes the view's anim, for replaying the entrance.
  appearClip(bottomPanel, 'ExclusiveEquipmentChestView_appear1', [statusRows, actions], { delay: 0.3 });
  return view(frame, ExclusiveEquipmentChestView, {
    stage,
    tabGroup: chests.group,
    maskNode,
    anim: appearClip(bottomPanel, 'ExclusiveEquipmentChestView_appear2', [statusRows, actions]),
    chestLevelNode,
    chestLevelText,
    chestLevelExpSlider: pool.bar,
    chestLevelExpSliderNumText: pool.label,
    chestLevelBtn,
    activeBtnNode,
    activeBtn,
    activeCostItem,
    hadActivedNode,
    luckSlider: luck.bar,
    luckSliderNumText: luck.label,
    luckDetailBtn,
    rateTipText,
    hadActivedBtnsNode,
    openChestBtn,
    openTipText,
    freeLevelUpBtn,
    levelUpNode,
    levelUpBtn,
    levelUpCostItem,
    leaveNumText,
  });
};
