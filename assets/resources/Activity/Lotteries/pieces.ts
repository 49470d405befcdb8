import { SpinningWheel } from '#activities/lotteries/common/SpinningWheel';
import { track } from '#engine/animation/track';
import type { Node } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import type { Toggle } from '#engine/widgets/toggle';
import { languages } from '#framework/text/languages';
import { buttonParts, helpButton, type Meaning } from '#kit/buttons';
import { checkBox } from '#kit/controls';
import { fullScreen } from '#kit/frames';
import { attach, type Box, type Child, column, edges, free, node, type Picture, row, shield, space, stack } from '#kit/node';
import { noticeBar } from '#kit/noticeBar';
import { neededItem } from '#kit/rewards';
import type { Look } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { at } from '#resources/Common/shows/show';
import { entryParts } from '#resources/System/Menu/entry';
import type { HelpID } from '#ui/lists/HelpID';
import type { ViewFormName } from '#ui/lists/ViewForms';
import { CommonNoticeBar } from '#ui/views/CommonNoticeBar';
import { OpenView } from '#ui/views/OpenView';
import { type PieceName, piece } from './art/pictures';
import { RADIUS, RIM } from './art/wheels';
import { animated, restless } from './motions';

interface Screen {
  title: string;
  theme: Look;
  help: HelpID;
  /** Round buttons at the upper right. */
  entries: readonly Child[];
  /** Text in front of the time left. */
  timeCaption?: string;
  /** Controls at the lower right, beside the back button. */
  foot?: readonly Child[];
}

/** A game's screen below the top bar. The children are centred, and may be 950 pixels high in total. */
export function gameScreen({ title, theme, help, entries, timeCaption, foot = [] }: Screen, children: readonly Child[]) {
  const timerView = countdown();
  const bar = noticeBar({ w: 420 });
  const notices = attach(stack({ w: 420, h: 36, pin: { left: 96, bottom: 32 } }, [bar]), CommonNoticeBar, { bar });
  const head = row({ h: 96, gap: gap.m, pad: [0, 4, 0, 8] }, [
    column({ align: 'start' }, [
      row({ gap: gap.m }, [label(title, { look: 'gold', size: 46 }), helpButton(help, { w: 44 })]),
      row({}, [timeCaption ? label(timeCaption, { look: 'rim', size: 'small' }) : null, timerView]),
    ]),
    space(),
    ...entries,
  ]);
  const frame = fullScreen('', { theme, untitled: true, pad: [6, 14, 96, 14], gap: 0 }, [
    head,
    column({ grow: 1, justify: 'center', gap: gap.s }, children),
    notices,
    row({ pin: { right: 22, bottom: 26 }, h: 48, gap: gap.l }, foot),
  ]);
  return { ...frame, timerView, notices };
}

export const skipToggle = (): Toggle => checkBox(languages.energy_forest_lottery_skip_animation, { colour: 'cream' });

/** A round button that opens a view. */
export function opener(icon: Picture, text: string, viewName: ViewFormName): Node {
  return attach(entryParts(icon, text).root, OpenView, { viewName }).node;
}

/** A button below its price, or below `freeText`. The price is not part of the button, since a tap on its icon shows the item's details. */
export function drawButton(meaning: Meaning, text: string, freeText = '', w = 250) {
  const { button, caption } = buttonParts(meaning, text, { w, h: 76 });
  caption.fontSize = 30;
  const cost = neededItem();
  const freeNode = label(freeText, { look: 'rim', size: 22, colour: 'lime', hidden: true }).node;
  const root = column({}, [stack({ w: 160, h: 38, bg: 'band' }, [cost, freeNode]), button]);
  return { root, button, caption, cost, freeNode };
}

export const hint = (text: string): Label => label(text, { look: 'rim', size: 22, colour: 'cream' });

/** Blocks all touches below it while it is active. */
export function blocker(): Node {
  return shield(node({ pin: edges, hidden: true }));
}

/** A sector of a wheel's face, rotated about its tip. */
export function sectorAt(name: PieceName, angle: number, box: Box = {}) {
  const part = piece(name, box);
  at(0, 0, part, [0, 0.5]).angle = angle;
  return part;
}

function bulbs(count: number): Node {
  const ring = (shift: number): Node[] =>
    Array.from({ length: count / 2 }, (_, i) => {
      const turn = ((2 * i + shift) / count) * 2 * Math.PI;
      const reach = RADIUS + RIM / 2 - 1;
      return node({ w: 48, h: 48, bg: 'glow', tint: 'gold', at: [Math.cos(turn) * reach, Math.sin(turn) * reach] }, [
        sprite('pageDotOn', 15),
      ]);
    });
  const root = free({}, [free({ name: 'even' }, ring(0)), free({ name: 'odd' }, ring(1))]);
  const blink = (name: string, a: number, b: number) => track(name, 'opacity', [0, a], [0.5, a], [0.6, b], [1.1, b], [1.2, a]);
  return restless(root, blink('even', 255, 80), blink('odd', 80, 255)).node;
}

/** A wheel whose `face` turns within a rim of lights. `over` lies on top and doesn't turn. */
export function wheelOf(rim: PieceName, face: readonly Child[], over: readonly Child[]): SpinningWheel {
  const side = 2 * (RADIUS + RIM);
  const rotatePanelNode = free({ name: 'face' }, face);
  const moHuBallNode = piece('blur').node;
  const moHuNode = free({ hidden: true }, [moHuBallNode]);
  const baiGuangAnimation = animated(sprite('glow', 300, 300, { opacity: 0 }), {
    name: 'flash',
    tracks: [track('', 'opacity', [0, 255], [0.5, 0]), track('', 'scale', [0, 1.6], [0.5, 3.2, 'cubicOut'])],
  });
  const root = free({ w: side, h: side }, [piece(rim), bulbs(24), rotatePanelNode, moHuNode, ...over, baiGuangAnimation]);
  return attach(root, SpinningWheel, { rotatePanelNode, moHuNode, moHuBallNode, baiGuangAnimation });
}
