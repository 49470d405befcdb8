/*
 * Builds the refining page: a workbench with a large centre slot, six grids around it, wings and a
 * title, and a panel with levels, attributes, rate, cost and buttons. RefineMainView holds the
 * whole and gets the appear and disappear clips, while RefineWorkbench has the bench and
 * RefineCenterView the panel. The content starts hidden, so it stays unseen until the view turns
 * it on. Tracks find the wings, beam and spark by name, so names and tracks must change together.
 */
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { type Track, type TrackKey, track } from '#engine/animation/track';
import type { Node } from '#engine/node';
import { RefineCenterView } from '#equipment/refine/RefineCenterView';
import { RefineMainView } from '#equipment/refine/RefineMainView';
import { RefineSlotItem, RefineWorkbench } from '#equipment/refine/RefineWorkbench';
import { languages } from '#framework/text/languages';
import { button, clickable } from '#kit/buttons';
import { fullScreen, halves, sheet } from '#kit/frames';
import { explainButton } from '#kit/gear';
import { itemView, rewardStrip } from '#kit/items';
import { attach, column, free, row, space, stack } from '#kit/node';
import { prop } from '#kit/scenes';
import { label, rich, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { pulse } from '#resources/Common/shows/entrance';
import { at, aura, auraTurnTracks, blast, blastTracks, cued, emblem, playerOn } from '#resources/Common/shows/show';
import { view } from '#resources/Common/view';
import { FlashItem } from '#ui/widgets/motion/FlashItem';
import { additionRow } from '../refining';
import { effectPlace, refineMarks } from '../wardrobe';

/** Positions of the grids, at which the flash points. */
const places = [
  [-268, 142],
  [-280, -4],
  [-268, -146],
  [268, 142],
  [280, -4],
  [268, -146],
] as const;

/**
 * Gives a node a pair of clips named after name, such as TitleSprite_appear and
 * TitleSprite_disappear, with further ones behind. After the second clip the node stays at opacity
 * 0, so another clip has to bring it back before it can be seen.
 */
function appearAndDisappear(node: Node, name: string, ...more: Clip[]): ClipAnimation {
  const appear = [track('', 'opacity', [0, 0], [0.2, 255]), track('', 'scale', [0, 0.9], [0.3, 1, 'backOut'])];
  const disappear = [track('', 'opacity', [0, 255], [0.15, 0])];
  const clips = [new Clip({ name: `${name}_appear`, tracks: appear }), new Clip({ name: `${name}_disappear`, tracks: disappear }), ...more];
  return attach(node, ClipAnimation, { clips });
}

/**
 * Sizes follow the slot: at 108 the glow is about 205 and the icon 73, at 156 about 296 and 106.
 * The glow is wider than the slot and lies first in the stack, so it shows as a rim behind it.
 */
function slot(size: number, name: string): RefineSlotItem {
  const lightNode = sprite('glow', size * 1.9, size * 1.9, { tint: 'gold', hidden: true }).node;
  const iconSprite = sprite(null, size * 0.68);
  const marks = refineMarks(size);
  const overloadNode = stack({ bg: 'tagRed', pad: [1, 10], pin: { bottom: -8 } }, [
    label(languages.refine_overload_tips, { look: 'rim', size: 20 }),
  ]);
  const root = stack({ name, w: size, h: size }, [lightNode, sprite('slotNight', size), iconSprite, marks.qualitySprite, overloadNode]);
  const lightAnimation = pulse(root, 'Light_idle', lightNode, 1.15);
  return attach(root, RefineSlotItem, { lightNode, lightAnimation, iconSprite, overloadNode, ...marks, btn: clickable(root, 0.95) });
}

/**
 * One drawing serves for both wings. The sign puts it 56 to the left or right, mirrors it through
 * scaleX and turns its angles round, so that the pair beats evenly.
 */
function wings() {
  const signs = [-1, 1];
  const pair = signs.map(sign => {
    const wing = at(sign * 56, -46, emblem('wing', 1.45, { name: `wing${sign}` }), [0.05, 0.15]);
    wing.scaleX = sign;
    return wing;
  });
  // A key of [2, 8] turns wing-1 to -8 degrees and wing1 to 8 at time 2.
  const beat = (...keys: [time: number, degrees: number][]): Track[] =>
    signs.map(sign =>
      track(`wing${sign}`, 'angle', ...keys.map(([time, degrees]): TrackKey<number> => [time, sign * degrees, 'sineInOut'])),
    );
  // The beats start and end at 0 degrees, so one clip can follow another without a jump. In Switch
  // the wings are turned furthest at 0.15, where the cue lies, and the blast starts slightly
  // earlier, at 0.12.
  return playerOn(free({}, [...aura(520, 'gold'), ...pair, ...blast(520, 'gold')]), {
    Wings_idle: { tracks: [...auraTurnTracks, ...beat([0, 0], [2, 8], [4, 0])] },
    Switch: cued({ cues: [0.15], tracks: [...beat([0, 0], [0.15, 50], [0.45, 0]), ...blastTracks(0.12, 380)] }, 'Switch'),
    Unlock: { tracks: [...beat([0, 0], [0.15, -25], [0.35, 30], [0.7, 0]), ...blastTracks(0.1, 640)] },
  });
}

/**
 * The beam is 230 long around 170, so it spans 55 to 285 and points straight up; the grids'
 * centres lie 280 to 305 from the middle.
 */
function flash(): FlashItem {
  const flashNode = free({}, [
    at(0, 170, sprite('glow', 46, 230, { name: 'beam', tint: 'gold' })),
    sprite('spark', 44, 44, { name: 'spark' }),
  ]);
  const tracks = [
    track('beam', 'opacity', [0, 0], [0.25, 255]),
    track('spark', 'y', [0, 70], [0.35, 250, 'quadOut']),
    track('spark', 'opacity', [0, 255], [0.3, 255], [0.45, 0]),
  ];
  const flashAnimation = attach(flashNode, ClipAnimation, { clips: [new Clip({ name: 'FlashItem', tracks })] });
  return attach(free({}, [flashNode]), FlashItem, { flashNode, flashAnimation });
}

/**
 * Time, costs, lucky stone and the single text share a row, and the two buttons share a spot. None
 * of them is hidden here, so RefineCenterView has to show those that fit the current state.
 */
function panel() {
  const curLevelTxt = rich('', { look: 'rim', size: 'big' });
  const nextLevelTxt = rich('', { look: 'rim', size: 'big' });
  const arrow = sprite('arrowRight', 32).node;
  const levelInfoNode = row({ gap: gap.l, justify: 'center' }, [curLevelTxt, arrow, nextLevelTxt]);
  const attrItems = [additionRow(), additionRow()];
  const succRateValueTxt = label('', { look: 'bold', size: 'big', colour: 'good' });
  const failedTxt = rich('', { size: 22 });
  const rateNode = row({ gap: gap.m, pad: [0, 10] }, [
    label(languages.refine_succ_rate, { look: 'bold' }),
    succRateValueTxt,
    space(),
    failedTxt,
  ]);
  const addTipsTxt = label(languages.refine_click_add_lucky_stone, { look: 'rim', size: 20, pin: { bottom: 3 } });
  const luckyStone = itemView();
  const effectParent = effectPlace();
  const addBtn = clickable(stack({ name: 'luckySlot', w: 96, h: 96, bg: 'slotAdd' }, [addTipsTxt, luckyStone, effectParent]));
  const costContainer = rewardStrip({ size: 96, gap: gap.xl });
  const singleTxt = label('', { look: 'bold', size: 26 });
  const overloadTxt = rich(languages.refine_overload_desc, { size: 'small' });
  const timeTxt = label('', { look: 'bold', size: 34, colour: 'power' });
  const refineBtn = button('main', languages.refine_btn_txt, { w: 280, h: 72 });
  const speedBtn = button('main', languages.refine_speed_up_btn_txt, { w: 280, h: 72 });
  const root = column({ align: 'stretch', gap: 8 }, [
    column({ h: 420, bg: 'popup', pad: 20, gap: 8, align: 'stretch' }, [
      stack({ h: 44 }, [levelInfoNode]),
      ...attrItems,
      sheet({ gap: gap.xs }, [
        rateNode,
        row({ grow: 1, gap: gap.l, justify: 'center' }, [timeTxt, costContainer, addBtn, singleTxt]),
        overloadTxt,
      ]),
    ]),
    stack({ h: 72 }, [refineBtn, speedBtn]),
  ]);
  const centerView = attach(root, RefineCenterView, {
    curLevelTxt,
    nextLevelTxt,
    arrow,
    attrItems,
    rateNode,
    succRateValueTxt,
    failedTxt,
    overloadTxt,
    timeTxt,
    singleTxt,
    costContainer,
    addBtn,
    addTipsTxt,
    luckyStone,
    effectParent,
    refineBtn,
    speedBtn,
  });
  // The level row lies inside the panel but is returned apart, because RefineMainView takes it and
  // RefineCenterView doesn't receive it.
  return { centerView, levelInfoNode };
}

export default () => {
  const wingsSpine = wings();
  const flashItem = flash();
  const refineSlotItem = slot(156, 'chosenGrid');
  // The order matches places: grid1 to grid3 run down the left side, grid4 to grid6 down the
  // right.
  const refineSlotItemList = places.map((_, i) => slot(108, `grid${i + 1}`));
  // The six grids have a node of their own, so they can fade as a group while the centre slot
  // stays.
  const ring = free(
    {},
    places.map(([x, y], i) => at(x, y, refineSlotItemList[i])),
  );
  const slotTitleTxt = label('', { look: 'gold', size: 38 });
  const title = at(0, 184, stack({ w: 320, h: 58, bg: 'band' }, [slotTitleTxt]));
  // The title is flat at 0.12, and just then the event calls onChangeTitleName, so the text
  // changes while it can't be seen. The constant opacity undoes the 0 that a disappear clip may
  // have left.
  const flip = new Clip({
    name: 'TitleSprite_qiehuan',
    tracks: [track('', 'scaleY', [0, 1], [0.12, 0], [0.28, 1, 'backOut']), track('', 'opacity', [0, 255])],
    events: [{ func: 'onChangeTitleName', time: 0.12 }],
  });
  const bench = free({ grow: 1 }, [wingsSpine, flashItem, at(0, -150, prop('anvil', 140)), refineSlotItem, ring, title]);
  const helpBtn = explainButton(60, { name: 'helpBtn', pin: { right: 4, bottom: 6 } });
  const { centerView, levelInfoNode } = panel();
  const content = column({ grow: 1, align: 'stretch', hidden: true }, [...halves(bench, centerView), helpBtn]);
  const frame = fullScreen('精炼', { theme: 'forge', topBar: true, double: true, pad: [100, 14, 14, 14] }, [content]);
  return view(frame, RefineMainView, {
    content,
    centerView,
    levelInfoNode,
    slotTitleTxt,
    flashItem,
    workbenchView: attach(bench, RefineWorkbench, { helpBtn, wingsSpine, refineSlotItem, refineSlotItemList }),
    attributeAnimation: appearAndDisappear(centerView.node, 'AttributeNode'),
    equipSlotAnimation: appearAndDisappear(ring, 'EquipmentNode'),
    titleAnimation: appearAndDisappear(title, 'TitleSprite', flip),
  });
};
