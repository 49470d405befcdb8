/*
 * Builds the screen where daemons are hatched from eggs: a title area, an altar with the egg and
 * fireflies, a foot panel with points and two draw buttons, and a button that leads to deployment.
 * The nested parts are made first and attached to one `DaemonDrawNode` on the root, which the
 * outer view then receives. Two clips on the same root fade the controls in and out and find their
 * targets by node name. Many parts start hidden or empty.
 */
import { theme } from '#art/scenes/themes';
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import type { Node } from '#engine/node';
import { DaemonDrawButton, DaemonDrawCostItem } from '#heroes/growth/daemons/DaemonDrawButton';
import { DaemonDrawNode } from '#heroes/growth/daemons/DaemonDrawNode';
import { DaemonDrawView } from '#heroes/growth/daemons/DaemonDrawView';
import { button, clickable, iconButton } from '#kit/buttons';
import { bar } from '#kit/controls';
import { fullScreen } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { attach, column, free, node, type Picture, row, stack } from '#kit/node';
import { label, rich, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { at, playerOn } from '#resources/Common/shows/show';
import { view } from '#resources/Common/view';
import { altarEgg } from '../hatching';

/** The height between the title and the panel on the shortest phone. */
const stageHeight = 592;

/** Fireflies around the altar. */
function fireflies(): SkeletonPlayer {
  // The heights come from the index, so no two flies share one: the factor 5 modulo 6 gives 0, 5,
  // 4, 3, 2, 1, hence y from -130 through 120, 70, 20 and -30 to -80. Odd flies sway up by 24 and
  // even ones down by 24.
  const places = [-290, -230, -180, 170, 240, 300].map((x, i) => ({
    name: `fly${i}`,
    x,
    y: ((i * 5) % 6) * 50 - 130,
    sway: i % 2 ? 24 : -24,
  }));
  // Each fly returns to its first values after four seconds, so a repeat has no jump. Opacity
  // follows the sway: a fly with 24 goes from 98 to 242 and back, while one with -24 goes from 242
  // to 98, so some glow as others dim.
  const tracks = places.flatMap(({ name, y, sway }) => [
    track(name, 'y', [0, y], [2, y + sway, 'sineInOut'], [4, y, 'sineInOut']),
    track(name, 'opacity', [0, 170 - 3 * sway], [2, 170 + 3 * sway, 'sineInOut'], [4, 170 - 3 * sway, 'sineInOut']),
  ]);
  const flies = places.map(({ name, x, y }) => at(x, y, sprite('spark', 34, 34, { name, tint: 'gold' })));
  // The tracks find the flies by the names given to the sprites, so both must be made from the
  // same `places`.
  return playerOn(free({ w: 1, h: 1, pin: { bottom: 260 } }, flies), { BG: { tracks } });
}

/**
 * One price in three labels: plain, discounted and original. `DaemonDrawCostItem` gets them
 * separately, so the row can show a plain price or a reduced one beside the old one.
 */
function costItem(): Node {
  const icon = sprite(null, 36);
  const costNumNoDiscount = label('', { look: 'count' });
  const costNumWithDiscount = label('', { look: 'count', colour: 'lime' });
  const costNumOriginal = label('', { look: 'count', size: 20, colour: 'dim' });
  // The strike-through line is a child pinned to both sides of the label, so it takes its width
  // from the price text and needs no width of its own.
  costNumOriginal.node.add(node({ h: 2, bg: 'plain', tint: 'bad', pin: { left: 0, right: 0 } }));
  const root = row({ gap: gap.xs }, [icon, costNumNoDiscount, costNumWithDiscount, costNumOriginal]);
  return attach(root, DaemonDrawCostItem, { icon, costNumNoDiscount, costNumWithDiscount, costNumOriginal }).node;
}

/**
 * The root is both the button's picture and its click area. `costItem` is passed as a function,
 * not as a node, so that `DaemonDrawButton` can make its own price entries for `container`.
 */
function drawButton(bg: Picture): DaemonDrawButton {
  const btnTxt = label('', { look: 'button', size: 28 });
  const container = row({ h: 36, gap: gap.s });
  const discountLabel = label('', { look: 'rim', size: 20 });
  // The negative offsets let the discount tag stick out 6 pixels past the right edge and 12 above
  // the top. Being pinned, it takes no place in the column.
  const discountNode = stack({ bg: 'tagRed', pad: [2, 12], pin: { right: -6, top: -12 } }, [discountLabel]);
  const root = column({ w: 270, h: 100, bg, pad: [4, 0, 10, 0], justify: 'center' }, [btnTxt, container, discountNode]);
  return attach(root, DaemonDrawButton, { btn: clickable(root), btnTxt, container, costItem, discountNode, discountLabel });
}

/**
 * Returns the root for the layout and, separately, the widgets that `DaemonDrawNode` needs. The
 * keys in `parts` are spread into that component unchanged, so they must match its field names.
 */
function points() {
  const filling = bar(470, { h: 30, colour: 'gold' });
  const descTxt = label('', { colour: 'cream', size: 20 });
  const rewardDot = sprite('dot', 24, 24, { pin: { right: -4, top: -4 } }).node;
  const prize = stack({ w: 84, h: 84, bg: 'quality5' }, [
    sprite('icon/big-egg/paper', 56),
    label('兑换', { look: 'rim', size: 20, pin: { bottom: 0 } }),
    rewardDot,
  ]);
  const detailBtn = iconButton('info', { w: 48, disc: 'blue' });
  const tipText = rich('召唤可以获得积分，召唤等级越高，积分越多。积分攒满后，点击右侧的蛋即可兑换。', {
    colour: 'cream',
    size: 20,
    wrap: true,
    w: 420,
    lineHeight: 28,
  });
  const tipCard = stack({ bg: 'tipCard', pad: [14, 18], pin: { left: 0, bottom: 96 }, hidden: true }, [tipText]);
  // The empty path addresses the node that carries the animation, here the tip card. The card
  // fades in during 0.15 seconds, stays until 3.5 and is gone at 3.8.
  const showing = new Clip({ name: 'TipNode_idle', tracks: [track('', 'opacity', [0, 0], [0.15, 255], [3.5, 255], [3.8, 0])] });
  const root = row({ name: 'ProgressNode', gap: gap.m, justify: 'center' }, [
    detailBtn,
    column({ gap: gap.s }, [filling, descTxt]),
    prize,
    tipCard,
  ]);
  // What is handed on as `tipNode` is the animation on the card, not the card's node.
  const tipNode = attach(tipCard, ClipAnimation, { clips: [showing] });
  return {
    root,
    parts: { progress: filling.bar, progressTxt: filling.label, descTxt, rewardBtn: clickable(prize), rewardDot, detailBtn, tipNode },
  };
}

export default () => {
  const levelTitle = label('', { look: 'button', size: 48 });
  const cdTimerView = countdown();
  const topTxtNode = row({ bg: 'bandRed', h: 42, pad: [0, 70], gap: gap.m, hidden: true }, [
    label('限时开启', { look: 'rim', size: 22 }),
    cdTimerView,
  ]);
  const rewardContainer = rewardStrip({ size: 68 });
  const rewardNode = column({ bg: 'glass', pad: [8, 16, 12, 16], gap: gap.s, hidden: true }, [
    label('可能孵出', { colour: 'sky', size: 20 }),
    rewardContainer,
  ]);
  const helpBtn = iconButton('question', { w: 56, disc: 'blue', pin: { right: 8, top: 4 } });
  // The title area starts transparent, and the appear clip brings it to full opacity.
  const top = column({ name: 'TopNode', gap: gap.s, opacity: 0 }, [levelTitle, topTxtNode, rewardNode, helpBtn]);

  const { eggSpine, hatchlings } = altarEgg();
  const leftSpine = fireflies();
  const adBtn = button('take', '看视频领券', { name: 'video', small: true, w: 160, h: 54, pin: { right: 0, bottom: 6 }, hidden: true });
  // On a long phone the altar stands in the middle of the clearing, not at its lower end.
  const altar = stack({ h: stageHeight, pin: {} }, [
    sprite(pictureAt('System/Pub/Textures/quality/3'), 440, 160, { pin: { bottom: 26 } }),
    leftSpine,
    eggSpine,
  ]);
  // The names `stage` and `video` form the path `stage/video` used by the fade clips, so renaming
  // either one would leave the button out of the fade.
  const stage = stack({ name: 'stage', grow: 1 }, [altar, adBtn]);

  const score = points();
  const btnList = [drawButton('buttonBlue'), drawButton('buttonGold')];
  const bottomView = column({ w: 680, h: 250, bg: 'popup', pad: [22, 20], gap: gap.l, justify: 'center', hidden: true }, [
    score,
    row({ name: 'BtnsNode', gap: gap.xl }, btnList),
  ]);
  // The wrapper has a fixed height, so the space below the stage stays reserved while the panel
  // inside it is hidden. The fade clips also address this wrapper, which leaves the panel's own
  // opacity untouched.
  const foot = free({ name: 'foot', h: 250 }, [bottomView]);
  // Pinned 84 pixels below the root's lower edge, the button lies in the frame's bottom padding of
  // 100.
  const goEquipBtn = button('other', '前往出战', {
    name: 'equip',
    w: 220,
    icon: 'icon/visored-helm/paper',
    pin: { right: 6, bottom: -84 },
  });
  const root = column({ grow: 1, gap: gap.s, align: 'stretch' }, [top, stage, foot, goEquipBtn]);
  // A zero at either end is replaced by 120 for the foot and the equip button. On appearing they
  // go from 120 to 255 and on disappearing from 255 to 120, so they are dimmed while the title
  // area and video button vanish completely.
  const fade = (name: string, from: number, to: number) =>
    new Clip({
      name,
      tracks: [
        track('TopNode', 'opacity', [0, from], [0.25, to]),
        track('stage/video', 'opacity', [0, from], [0.25, to]),
        ...['foot', 'equip'].map(part => track(part, 'opacity', [0, from || 120], [0.25, to || 120])),
      ],
    });
  // The animation sits on the root because the track paths are relative to it. It must exist
  // before `DaemonDrawNode` is attached, since that component takes it as a part.
  const nodeAnimation = attach(root, ClipAnimation, {
    clips: [fade('DaemonDrawView_appear', 0, 255), fade('DaemonDrawView_disappear', 255, 0)],
  });
  const drawNode = attach(root, DaemonDrawNode, {
    levelTitle,
    topTxtNode,
    cdTimerView,
    rewardNode,
    rewardContainer,
    helpBtn,
    adBtn,
    ...score.parts,
    eggSpine,
    hatchlings,
    leftSpine,
    bottomView,
    nodeAnimation,
    btnList,
  });
  // The frame gets no title of its own, since `levelTitle` inside the draw node fills that role.
  const frame = fullScreen(
    '',
    { theme: theme('forest', '#3cb4c8', 'slime-blue', 'potion', 'crystal'), topBar: true, untitled: true, pad: [14, 14, 100, 14] },
    [drawNode],
  );
  return view(frame, DaemonDrawView, { drawNode, goEquipBtn });
};
