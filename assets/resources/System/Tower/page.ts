/*
 * Builds the page that the trial tower and the element tower share. It returns the root with the
 * named parts, and the caller attaches its own view to them. A list of storeys from storeyCell
 * fills the page, with clouds, a shade, side buttons and a bottom panel over it. The panel joins
 * the progress to the next box with the main button. No tower data is read here: numbers start
 * blank, and the main button stays hidden until a view shows it.
 */
import { Clip, WrapMode } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { buttonFace, clickable, costLine } from '#kit/buttons';
import { menuIcon } from '#kit/cells';
import { list } from '#kit/lists';
import { attach, type Box, type Child, column, edges, free, node, type Picture, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import type { TowerItemData } from '#modes/towers/data/TowerItemData';
import { TrialTowerMainRewardProgressItemView, TrialTowerMainRewardProgressView } from '#modes/towers/hub/TrialTowerMainRewardProgressView';
import { appearClip, pulse } from '#resources/Common/shows/entrance';
import { topBarHeight } from '#ui/topBar/topBarHeight';
import type { BaseButton } from '#ui/views/BaseButton';
import { storeyCell } from './storey';

function slot(): Node {
  const progressNum = label('', { look: 'count', size: 22 });
  const greenLightNode = sprite('discGreen', 38).node;
  const highLightNode = sprite('discGold', 48).node;
  // Disc, green light, gold light and number lie on one another in this order, so the number stays
  // readable whichever light is on.
  const root = stack({ w: 52, h: 48 }, [sprite('disc', 38), greenLightNode, highLightNode, progressNum]);
  return attach(root, TrialTowerMainRewardProgressItemView, { progressNum, greenLightNode, highLightNode }).node;
}

function progress(): TrialTowerMainRewardProgressView {
  const progressSlider = Object.assign(sprite('bar', 520, 14, { tint: 'lime' }), { fill: 'horizontal', fillRange: 1 });
  // The view fills the bar from its far end, so it is mirrored to grow from the left.
  progressSlider.node.scaleX = -1;
  // As wide as the bar, so the slots that the view makes from the prefab spread along its whole
  // length.
  const itemParent = row({ w: 520, h: 48 });
  const progressLabel = label('', { look: 'count', size: 20, pin: { bottom: -10 } });
  const chest = stack({ w: 76, h: 76, pin: { right: 0 } }, [sprite(pictureAt('System/ChestIcon/3'), 72), progressLabel]);
  const root = row({ w: 560, h: 76 }, [stack({ w: 520, h: 48 }, [stack({ bg: 'barBack' }, [progressSlider]), itemParent]), chest]);
  return attach(root, TrialTowerMainRewardProgressView, {
    progressSlider,
    itemParent,
    itemPrefab: slot,
    progressLabel,
    rewardBoxBtn: clickable(chest),
  });
}

/** Clouds that drift to and fro, and hide how far the tower goes on. With a `side` of -1 they hang from above. */
function cloudCover(pin: Box['pin'], side: 1 | -1): Node {
  // With a side of 1 the bank goes from -30 to 30 and back in 14 seconds; with -1 it starts at 30,
  // so the two covers move against each other. The bank is 900 wide in a frame of 720, so even at
  // 30 off the middle it reaches 60 past the nearer edge.
  const drift = side * 30;
  const bank = sprite(pictureAt('System/Tower/Textures/Cloud/bank'), 900, 220, { name: 'bank' });
  bank.node.scaleY = side;
  const tracks = [track('bank', 'x', [0, -drift], [7, drift, 'sineInOut'], [14, -drift, 'sineInOut'])];
  const clip = new Clip({ name: 'drift', tracks, wrapMode: WrapMode.Loop });
  return attach(free({ w: 720, h: 220, pin }, [bank]), ClipAnimation, { clips: [clip], defaultClip: clip, playOnLoad: true }).node;
}

/**
 * Gives back the button component, which a page can both lay out as a child and hand to its view.
 */
export const sideButton = (sign: Picture, text: string): BaseButton => menuIcon(sign, text, { w: 80 }).button;

/** The tower from edge to edge, with buttons at its right, and below it the progress to the next box and the main button. */
export function towerPage(buttons: readonly Child[], extras: { over?: Child; atTop?: Child; aboveBottomPanel?: Child } = {}) {
  // Not draggable, so the view has to move the list. The padding leaves room at both ends beyond
  // the first and last storey.
  const itemScroll = list<TowerItemData>(storeyCell, { pin: edges, gap: 0, padStart: 250, padEnd: 430, draggable: false });
  const progressView = progress();
  const fightCostItem = costLine({ size: 32, h: 28 });
  const fightNode = column({}, [label(languages.common_fight_tittle, { look: 'button', size: 30 }), fightCostItem]);
  const openBoxNode = label(languages.trial_tower_open_box_name, { look: 'button', size: 30 }).node;
  // One button with two faces, fight and open box, in the same place. Neither face is hidden here,
  // so the view must turn one off before it shows the button.
  const fightBtn = clickable(stack({ w: 280, h: 96, bg: buttonFace('main'), pad: [0, 0, 8, 0], hidden: true }, [fightNode, openBoxNode]));
  const maxFloorContent = row({ gap: gap.s, hidden: true }, [
    sprite('icon/crown/gold', 44),
    label(languages.trial_tower_max_floor_tip, { look: 'gold', size: 32 }),
  ]);
  // Button and top-floor sign share this holder. The clips move the holder and not the button, so
  // whichever of the two is shown appears and pulses in the same way.
  const holder = stack({ w: 300, h: 96 }, [fightBtn, maxFloorContent]);
  appearClip(holder, 'fightBtn_appear', [holder]);
  const fightBtnAnimation = pulse(holder, 'fightBtn_idle', holder, 1.04);
  const rankBtn = sideButton('icon/laurels-trophy/gold', '排行');
  const selectTeamBtn = sideButton('icon/three-friends/blue', '阵容');
  const resumeCopupTimerView = countdown('', { hidden: true });
  // The countdown's stack has a fixed height of 28, so the panel doesn't jump when the countdown
  // is shown or hidden.
  const bottomPanel = column({ w: 692, bg: 'popup', pad: [14, 20, 12, 20], gap: gap.s }, [
    progressView,
    row({ gap: 50 }, [selectTeamBtn, holder, rankBtn]),
    stack({ h: 28 }, [resumeCopupTimerView]),
  ]);
  const side = column({ pin: { right: 4, top: topBarHeight + 24 }, gap: 30 }, buttons);
  const downCloudNode = cloudCover({ bottom: 260 }, 1);
  // Order is depth: the clouds and the shade cover the list, `over` covers the clouds, and the
  // buttons and panels come last so that nothing hides them. The bottom of 110 clears the foot
  // band of 104 in TowerView by 6.
  const root = node({ pin: edges }, [
    itemScroll,
    cloudCover({ top: 0 }, -1),
    // Without this shade the next floor's name would shine through the top bar.
    node({ bg: 'fadeDown', h: topBarHeight + 24, pin: { left: 0, right: 0, top: 0 } }),
    downCloudNode,
    extras.over,
    side,
    extras.atTop,
    column({ pin: { bottom: 110 }, gap: gap.s }, [extras.aboveBottomPanel, bottomPanel]),
  ]);
  const mainAnimation = appearClip(root, 'TrialTowerMainView_appear', [bottomPanel, side]);
  // A clip without tracks moves nothing, but playing the idle state by this name finds a clip. The
  // element tower gets the same clip names, since both pages are made here.
  mainAnimation.addClip(new Clip({ name: 'TrialTowerMainView_idle', tracks: [] }));
  const parts = { itemScroll, progressView, fightBtn, fightBtnAnimation, fightNode, openBoxNode, fightCostItem, maxFloorContent };
  return { root, parts: { ...parts, mainAnimation, downCloudNode, rankBtn, selectTeamBtn, resumeCopupTimerView } };
}
