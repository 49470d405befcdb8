/*
 * Builds the pieces of result screens and battle displays as node trees, and attaches to most of
 * them the component that works with their parts. The frame is `runResult`: it takes finished
 * panels, sets them below the crest and team from `overTheFight`, and gives the same nodes to the
 * entrance clip. The panels share one width from `resultPanel`, and the reward grid and the ways
 * to grow are sized to fit inside it.
 */
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import { TeamAfterFight } from '#heroes/team/widgets/TeamAfterFight';
import { button, clickable, type Meaning, redDot } from '#kit/buttons';
import { figure } from '#kit/figure';
import { heading } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { scroll } from '#kit/lists';
import { attach, type Child, column, edges, free, type Picture, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { darkBackdrop } from '#kit/triumphs';
import { RewardGrid } from '#modes/core/RewardGrid';
import { MAP_VEIL_OPACITY, RunResult } from '#modes/core/RunResult';
import { SideHealth } from '#modes/core/SideHealth';
import { WayToGrow } from '#modes/core/WayToGrow';
import { pb } from '#protocol/pb';
import { appearClip } from '#resources/Common/shows/entrance';
import { type CrestName, resultShow } from '#resources/Common/shows/result';
import { largeWindow } from '#resources/Common/view';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import type { BaseButton } from '#ui/views/BaseButton';

/** Pieces that the battle modes share. */

const { FUNCTION_BUILDING_TYPE_PUB, FUNCTION_BUILDING_TYPE_TRAINING } = pb.FUNCTION_BUILDING_TYPE;

const teamSize = 7;
/** The team on a phone's result screen. The heroes stand side by side on the panel below, so large that seven just fit. */
function teamAfterFight(): TeamAfterFight {
  const figures = Array.from({ length: teamSize }, () => figure(0, 146));
  // The negative gap lets the boxes of neighbouring figures overlap by 18 pixels.
  return attach(row({ gap: -18, align: 'start', hidden: true }, figures), TeamAfterFight, { figures });
}

/** A result's crest over the map, with the team that has fought. */
export function overTheFight(crest: SkeletonPlayer) {
  const team = teamAfterFight();
  // The shade hides the map's fighters behind crest and team, and the rest of the battle display.
  const shade = sprite('glow', 1200, 900, { tint: 'black', opacity: 210, pin: { y: 70 } });
  // The shade is pinned, so the column places crest and team as if it weren't there, and as the
  // first child it lies beneath them. The veil is returned apart from the column, for the caller
  // to place.
  return { veil: darkBackdrop(MAP_VEIL_OPACITY), team, head: column({}, [shade, crest, team]) };
}

/** The root of a result: a crest, and panels below it, which appear with the named clip. */
export function runResult(clip: string, looks: { win?: string; lose?: string; crest?: CrestName }, panels: readonly Node[]): RunResult {
  const crest = resultShow(looks);
  const { veil, team, head } = overTheFight(crest);
  // The veil starts fully transparent. It isn't among the panels given to the clip, but goes to
  // `RunResult` as a part of its own.
  veil.opacity = 0;
  const root = largeWindow(column({ w: 660, gap: 26 }, [veil, head, ...panels]));
  const anim = appearClip(root, clip, panels, { delay: 0.4, step: 0.15, events: { icon_appear: 1 } });
  return attach(root, RunResult, { veil, crest, team, anim });
}

/**
 * Padding takes 26 of the 640 pixels at each side, so 588 remain for the children.
 */
export const resultPanel = (children: readonly Child[]): Node => column({ w: 640, bg: 'popup', pad: [22, 26, 26, 26], gap: 14 }, children);

export const resultButton = (meaning: Meaning, text: string): BaseButton => button(meaning, text, { w: 250, h: 82 });

/**
 * Rewards stand five to a line, in a window that starts one line high: 96 + 28 = 124 pixels with
 * padding. `lines` doesn't change this size here, it is only passed on.
 */
export function rewardGrid(lines = 2): RewardGrid {
  const size = 96;
  const strip = rewardStrip({ size, gap: 14, columns: 5 });
  const light = stack({ w: 320, h: 220, hidden: true }, [
    sprite('glow', 320, 220, { tint: 'gold', pin: {} }),
    sprite('glow', 240, 210, { tint: 'cream', pin: {} }),
    sprite('rays', 240, 240, { tint: 'gold', pin: {} }),
  ]);
  const nameLayer = free({ pin: edges });
  // Five cells and four gaps take 5 * 96 + 4 * 14 = 536 of the 570 pixels. The light's layer comes
  // before the strip and the name layer after it, so they lie beneath and above the cells. Both
  // are pinned, so the strip alone gives the content its size.
  const scrollView = scroll({ w: 5 * (size + 14) + 20, h: size + 28, pad: [14, 0] }, [free({ pin: edges }, [light]), strip, nameLayer]);
  const nameRow = () => label('', { look: 'rim', size: 22, colour: 'cream', w: size }).node;
  return attach(scrollView, RewardGrid, { strip, scrollView, light, nameLayer, nameRow, lines });
}

function way(sign: Picture, text: string, dot: number, building?: pb.FUNCTION_BUILDING_TYPE): BaseButton {
  // The pinned glow reaches 17 pixels past each side of the face, 150 against 116, without
  // widening it.
  const face = stack({ w: 116, h: 116 }, [sprite('glow', 150, 150, { tint: 'sky', opacity: 120, pin: {} }), sprite(sign, 92)]);
  const redDotItemView = redDot({ right: 6, top: 6 });
  const piece = column({ w: 180, bg: 'well', pad: [10, 0, 14, 0], gap: 2 }, [face, label(text, { look: 'rim', size: 24 }), redDotItemView]);
  return clickable(attach(piece, WayToGrow, { redDotItemView, dot, building }), 0.95);
}

/** Puts a plate behind a line below the panels, so that it is readable on any ground. */
export const onPill = (line: Child): Node => row({ bg: 'pill', pad: [6, 22] }, [line]);

/** The three ways to get stronger that are offered after a defeat. */
export function waysToGrow() {
  const parts = {
    upgradeBtn: way('icon/armor-upgrade/gold', '英雄升级', RedDotEnum.RED_DOT_TYPE_HERO_UPGRADE_LEVEL),
    pubBtn: way('icon/beer-stein/amber', '招募英雄', RedDotEnum.RED_DOT_TYPE_PUB_BUILDING, FUNCTION_BUILDING_TYPE_PUB),
    trainingBtn: way('icon/muscle-up/red', '前往训练', RedDotEnum.RED_DOT_TYPE_TRAINING_BUILDING, FUNCTION_BUILDING_TYPE_TRAINING),
  };
  // `Object.values` keeps the order of the keys above, so that is also the buttons' order on
  // screen. Three buttons and two gaps take 3 * 180 + 2 * 14 = 568 of the panel's 588 pixels.
  return { root: resultPanel([heading('变得更强，再来挑战', { colour: 'gold' }), row({ gap: 14 }, Object.values(parts))]), parts };
}

/**
 * One fighter's name, health bar and power, aligned to the left or right edge. `isLeft` also picks
 * the bar's tint and the sign of its `fillRange`, so the two sides mirror each other.
 */
export function sideHealth(isLeft: boolean, w: number): SideHealth {
  const userName = label('', { look: 'rim', size: 24, w: w - 10, align: isLeft ? 'left' : 'right' });
  const powerText = label('', { look: 'count', size: 24, colour: 'gold' });
  const hpPercent = label('', { look: 'count', size: 22 });
  const hpSlider = Object.assign(sprite('bar', w, 30, { tint: isLeft ? 'lime' : 'bad' }), {
    fill: 'horizontal',
    fillRange: isLeft ? 1 : -1,
  });
  const root = column({ w, gap: gap.xs, align: isLeft ? 'start' : 'end' }, [
    userName,
    stack({ w, h: 30, bg: 'barBack' }, [hpSlider, hpPercent]),
    row({ gap: gap.xs }, [sprite('icon/crossed-swords/gold', 26), powerText]),
  ]);
  return attach(root, SideHealth, { userName, powerText, hpPercent, hpSlider, isLeft });
}
