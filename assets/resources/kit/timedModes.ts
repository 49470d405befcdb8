/*
 * Builds windows and small pieces of interface for timed modes out of the kit's nodes. A builder
 * either ends in `view`, which puts a given component on the finished tree and hands it its labels
 * and buttons, or returns loose parts that its caller passes on. Labels made with an empty text
 * are handed out by reference, so whoever holds them fills them later. Each call builds new nodes,
 * so nothing is shared between two windows.
 */
import type { ComponentType } from '#engine/component';
import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { button, costButton } from '#kit/buttons';
import { menuIcon } from '#kit/cells';
import { confirm, heading, popup, sheet } from '#kit/frames';
import { resultButton, resultPanel, rewardGrid, runResult } from '#kit/modes';
import { attach, type Child, column, type Picture, row, signOf, stack } from '#kit/node';
import type { Look } from '#kit/scenes';
import { label, rich, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import type { ModePreviewView } from '#modes/lobby/ModePreviewView';
import { ModeTeamTipView } from '#modes/lobby/ModeTeamTipView';
import { RunRespawnView } from '#modes/lobby/run/RunRespawnView';
import type { CrestName } from '#resources/Common/shows/result';
import { view } from '#resources/Common/view';
import { CDTimerView } from '#ui/widgets/CDTimerView';

/** Pieces shared by the temple and the battlefield. */

/** The buttons for fund, tasks and packs in an `EventLobby`. They are hidden until these run. */
export function sideButtons() {
  const signs: readonly [Picture, string][] = [
    ['icon/gold-stack/gold', '基金'],
    ['icon/scroll-unfurled', '任务'],
    ['icon/present/red', '礼包'],
  ];
  const icons = signs.map(([sign, text]) => menuIcon(sign, text, { w: 80, hidden: true }));
  // Both lists keep the order of `signs`, so index 1 is the task button in one and its red dot in
  // the other. A new entry has to go into `signs`, never into one list alone.
  return { sideBtns: icons.map(icon => icon.button), sideRedDots: icons.map(icon => icon.dot) };
}

/** The level's number on a ribbon. */
export function levelRibbon(caption: string, ribbon: Picture) {
  // The same label stands in the ribbon and is returned beside it, so the caller can set the level
  // without searching the tree.
  const number = label('', { look: 'count', size: 44, colour: 'gold' });
  return {
    root: row({ w: 360, h: 72, bg: ribbon, pad: [0, 0, 12, 0], gap: gap.m, justify: 'center' }, [
      label(caption, { look: 'rim', size: 26 }),
      number,
    ]),
    number,
  };
}

interface PreviewLook {
  title: string;
  theme: Look;
  motto: string;
  /** Short notes on what the mode offers. */
  points: readonly (readonly [sign: Picture, title: string, text: string])[];
}

/**
 * Builds a card for each point and, below the sheet, one stack that holds both the countdown and
 * the button. They share the same 96 pixels, and neither is hidden here, so it's up to the view to
 * show one of them through `lock` and `unlock`.
 */
export function modePreview(type: ComponentType<ModePreviewView>, { title, theme, motto, points }: PreviewLook): ModePreviewView {
  const lines = points.map(([sign, name, text]) =>
    row({ bg: 'card', pad: [12, 16], gap: 16 }, [
      stack({ w: 80, h: 80, bg: 'disc' }, [sprite(signOf(sign), 56)]),
      column({ gap: gap.xs, align: 'start' }, [label(name, { look: 'bold', size: 26 }), label(text, { colour: 'soft', size: 22 })]),
    ]),
  );
  const timeLabel = label('', { look: 'count', size: 42, colour: 'gold' });
  const lock = row({ gap: gap.m }, [sprite('icon/hourglass', 40), label('距离开启', { look: 'rim', size: 26 }), timeLabel]);
  // The timer sits on the very label that it's given as `timeLabel`, which is also a child of
  // `lock`. Hiding that row therefore hides the countdown too.
  const timeView = attach(timeLabel, CDTimerView, { timeLabel });
  const jumpBtn = button('main', '前往挑战', { w: 280, h: 86 });
  const frame = popup(title, { theme, motto }, [sheet({}, lines), stack({ h: 96 }, [lock, jumpBtn])]);
  return view(frame, type, { timeView, lock, unlock: jumpBtn.node, jumpBtn });
}

export function teamTip(): ModeTeamTipView {
  // The captions and the fields of the view must agree: `ok` says to change the team and becomes
  // `teamBtn`, `cancel` says to go on and becomes `continueBtn`. Swapping one pair alone would
  // make each button do the opposite of its text.
  const ask = confirm(languages.common_tip, { ok: languages.common_less_team_btn_change, cancel: languages.common_less_team_btn_continue });
  ask.content.string = languages.common_less_team_tip;
  return view(ask, ModeTeamTipView, { teamBtn: ask.ok.button, continueBtn: ask.cancel.button });
}

/**
 * Offers to revive the team for a price or to give up. The 30 seconds and 30% are part of the
 * fixed text, so they must be edited here when the effect changes. The count starts empty, and the
 * price is a part of the cost button.
 */
export function respawnOffer(): RunRespawnView {
  const respawnButton = costButton('main', languages.common_relive, { w: 240, h: 88 });
  const cancelBtn = button('other', '放弃', { w: 240, h: 88 });
  const respawnCount = rich('', { look: 'rim', size: 24, self: 'center' });
  const { root, closeBtn } = popup('全队倒下', { w: 620 }, [
    sheet({ pad: [20, 24] }, [
      row({ gap: gap.l }, [
        sprite('icon/heart-wings/red', 110),
        rich('复活全队继续战斗，<color=#24703A>30秒内攻击提升30%</color>。放弃则本次挑战失败。', { w: 390, wrap: true, lineHeight: 36 }),
      ]),
    ]),
    respawnCount,
    row({ gap: gap.xl, justify: 'center' }, [cancelBtn, respawnButton]),
  ]);
  // The question must be answered, so the window has no cross.
  closeBtn.node.active = false;
  return view({ root }, RunRespawnView, { respawnBtn: respawnButton.button, price: respawnButton.cost, cancelBtn, respawnCount });
}

/** The parts of a `RunWinView`, which goes onto `result`. */
export function victory(title: string, crest: CrestName) {
  // These labels go into the panel and are also returned, because the component that fills them is
  // put onto `result` by the caller. The return button stands after the panel, not in it.
  const tittleText = label('', { look: 'rim', size: 26, colour: 'sky' });
  const scoreText = label('', { look: 'count', size: 48, colour: 'gold' });
  const loot = rewardGrid();
  const returnBtn = resultButton('main', '返回');
  const panel = resultPanel([
    row({ bg: 'well', pad: [8, 50], gap: gap.l }, [tittleText, scoreText]),
    heading('获得奖励', { colour: 'gold' }),
    loot,
  ]);
  return {
    result: runResult('HavocTempleBattleWinView_appear', { win: title, crest }, [panel, returnBtn.node]),
    tittleText,
    scoreText,
    loot,
    returnBtn,
  };
}

/** A note on a battle display, with an icon, a word and figures. */
export const hudPill = (sign: Picture, text: string, figures: readonly Child[], bg: Picture = 'pill'): Node =>
  row({ h: 46, bg, pad: [0, 18, 0, 8], gap: gap.s }, [
    sprite(sign, 34),
    text !== '' && label(text, bg === 'pill' ? { look: 'rim', size: 20 } : { look: 'bold', size: 20 }),
    ...figures,
  ]);

/**
 * A function and not a constant, since a node has one parent and each display needs its own
 * button.
 */
export const exitButton = () => menuIcon('icon/exit-door/red', '退出', { w: 80, pin: { left: 20, bottom: 40 } }).button;
