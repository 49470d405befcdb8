import type { Node } from '../../../src/engine/node';
import { EditBox } from '../../../src/engine/widgets/editBox';
import type { Label } from '../../../src/engine/widgets/label';
import { ProgressBar } from '../../../src/engine/widgets/progressBar';
import { Slider } from '../../../src/engine/widgets/slider';
import type { Sprite } from '../../../src/engine/widgets/sprite';
import { Toggle } from '../../../src/engine/widgets/toggle';
import { ToggleGroup } from '../../../src/engine/widgets/toggleGroup';
import type { BaseButton } from '../../../src/ui/views/BaseButton';
import { clickable, iconButton, redDot } from './buttons';
import { attach, type Box, column, free, node, row, stack } from './node';
import { label, sprite } from './show';
import { type Colour, gap } from './theme';

export interface TabParts {
  readonly root: Node;
  readonly toggle: Toggle;
  readonly onLabel: Label;
  readonly offLabel: Label;
  readonly dot: Sprite;
}

/** Stands on the upper edge of a page and grows out of it when chosen. */
export function tab(text: string, box: Box = {}): TabParts {
  const onLabel = label(text, { look: 'bold', size: 26 });
  const offLabel = label(text, { look: 'rim', colour: 'sky' });
  const onMark = stack({ bg: 'tabOn', self: 'stretch' }, [onLabel]);
  const offMark = stack({ bg: 'tabOff', self: 'stretch', pad: [6, 0, 0, 0] }, [offLabel]);
  const dot = redDot({ right: 2, top: -2 });
  const root = stack({ w: 150, h: 58, ...box }, [offMark, onMark, dot]);
  const toggle = attach(root, Toggle, { onMark, offMark, transition: 'none' });
  return { root, toggle, onLabel, offLabel, dot };
}
/** A choice inside a page. */
export function choice(text: string, box: Box = {}): TabParts {
  const onLabel = label(text, { look: 'rim', size: 22 });
  const offLabel = label(text, { colour: 'dim', size: 22 });
  const onMark = stack({ bg: 'choiceOn', self: 'stretch' }, [onLabel]);
  const offMark = stack({ bg: 'choiceOff', self: 'stretch' }, [offLabel]);
  const dot = redDot();
  const root = stack({ w: 130, h: 44, ...box }, [offMark, onMark, dot]);
  const toggle = attach(root, Toggle, { onMark, offMark, transition: 'none' });
  return { root, toggle, onLabel, offLabel, dot };
}

export interface Tabs {
  readonly root: Node;
  readonly tabs: TabParts[];
  readonly group: ToggleGroup;
}
/** As many as there are texts, of equal width. The first is chosen. */
export function tabs(texts: readonly string[], box: Box & { make?: typeof tab; gap?: number } = {}): Tabs {
  const { make = tab, gap: between = gap.s, ...outer } = box;
  const made = texts.map(text => make(text, { grow: 1 }));
  const root = row({ gap: between, ...outer }, made);
  const group = attach(root, ToggleGroup, { toggles: made.map(t => t.toggle) });
  group.selected = 0;
  return { root, tabs: made, group };
}

export interface PageTab {
  readonly root: Node;
  readonly button: BaseButton;
  readonly label: Label;
  /** Shown while chosen. */
  readonly selected: Node;
  readonly lock: Node;
  readonly dot: Sprite;
}
/** The look of a tab alone, for components that choose by themselves. */
export function pageTab(text = '', box: Box = {}): PageTab {
  const caption = label(text, { look: 'rim' });
  const selected = node({ bg: 'tabOn', self: 'stretch', hidden: true });
  const closed = sprite('lock', 30, 30, { pin: { left: 8 }, hidden: true }).node;
  const dot = redDot({ right: 2, top: -2 });
  const root = stack({ w: 150, h: 58, ...box }, [node({ bg: 'tabOff', self: 'stretch' }), selected, caption, closed, dot]);
  return { root, button: clickable(root, 1), label: caption, selected, lock: closed, dot };
}

const marked =
  (off: 'checkBox' | 'radio', on: 'checkBoxOn' | 'radioOn') =>
  (text = '', box: Box & { colour?: Colour } = {}): Toggle => {
    const { colour, ...outer } = box;
    const [offMark, onMark] = [sprite(off, 36).node, sprite(on, 36).node];
    const root = row({ gap: gap.s, ...outer }, [stack({ w: 36, h: 36 }, [offMark, onMark]), text ? label(text, { colour }) : null]);
    return attach(root, Toggle, { offMark, onMark, transition: 'none' });
  };
export const checkBox = marked('checkBox', 'checkBoxOn');
export const radio = marked('radio', 'radioOn');

export interface SwitchParts {
  readonly root: Node;
  readonly button: BaseButton;
  /** Shown while it is on. */
  readonly check: Node;
  /** Stands at `reach` while on, at `-reach` while off. */
  readonly knob: Node;
  readonly reach: number;
}
/** On or off, as settings are. Whoever owns it moves the knob. */
export function onOff(box: Box = {}): SwitchParts {
  const [w, h] = [84, 38];
  const check = sprite('switchOn', w, h).node;
  const knob = sprite('knob', 36).node;
  const root = free({ w, h, ...box }, [sprite('switchOff', w, h), check, knob]);
  const reach = (w - 38) / 2;
  knob.x = reach;
  return { root, button: clickable(root, 1), check, knob, reach };
}

export interface BarParts {
  readonly root: Node;
  readonly bar: ProgressBar;
  readonly filling: Sprite;
  readonly label: Label;
}
/** A share, with a text over it. */
export function bar(w: number, box: Omit<Box, 'w'> & { colour?: Colour } = {}): BarParts {
  const { colour = 'lime', h = 24, ...outer } = box;
  const filling = sprite('bar', w, h, { tint: colour });
  const text = label('', { look: 'rim', size: Math.round(h * 0.75) });
  const root = stack({ w, h, bg: 'barBack', ...outer }, [filling, text]);
  return { root, bar: attach(root, ProgressBar, { bar: filling }), filling, label: text };
}

export function slider(w: number, box: Omit<Box, 'w' | 'h'> = {}): Slider {
  const track = bar(w, { h: 20, colour: 'gold', pin: {} });
  const knob = sprite('knob', 44).node;
  const root = free({ w, h: 48, ...box }, [track, knob]);
  return attach(root, Slider, { handle: knob, bar: track.bar });
}

export interface InputOptions extends Box, Partial<Pick<EditBox, 'maxLength' | 'multiline' | 'password' | 'kind'>> {
  align?: 'left' | 'center';
}
/** Where the player writes. */
export function input(hint: string, options: InputOptions = {}): EditBox {
  const { maxLength = 0, multiline = false, password = false, kind = 'text', align = 'left', ...box } = options;
  const inside = {
    pin: { left: 14, right: 14, top: 4, bottom: 4 },
    align,
    overflow: multiline ? 'grow' : 'clamp',
    verticalAlign: multiline ? 'top' : 'center',
  } as const;
  const [text, placeholder] = [label('', inside), label(hint, { ...inside, colour: 'dim' })];
  const root = free({ w: 300, h: 52, bg: 'input', ...box }, [text, placeholder]);
  return attach(root, EditBox, { label: text, hint: placeholder, maxLength, multiline, password, kind });
}

export interface CounterParts {
  readonly root: Node;
  readonly less: BaseButton;
  readonly more: BaseButton;
  readonly most: BaseButton;
  readonly input: EditBox;
}
/** How many: one less, one more, all, or typed in. */
export function counter(box: Box = {}): CounterParts {
  const field = input('', { kind: 'number', w: 110, align: 'center', maxLength: 6 });
  const [less, more, most] = [
    iconButton('minus', { disc: 'blue' }),
    iconButton('plus', { disc: 'blue' }),
    iconButton('more', { disc: 'gold' }),
  ];
  return { root: row({ gap: gap.m, ...box }, [less, field, more, most]), less, more, most, input: field };
}

export interface DropDownParts {
  readonly root: Node;
  readonly header: BaseButton;
  readonly title: Label;
  /** Hidden while closed; `items` takes the cells. */
  readonly content: Node;
  readonly items: Node;
}
/** A header that opens a list below it. */
export function dropDown(text: string, box: Box = {}): DropDownParts {
  const w = box.w ?? 200;
  const title = label(text, { colour: 'cream', w: w - 60 });
  const header = clickable(row({ w, h: 46, bg: 'night', gap: gap.s, justify: 'center' }, [title, sprite('arrowDown', 22)]));
  const items = column({ gap: 2, align: 'stretch' });
  const content = column({ w, bg: 'night', pad: 8, align: 'stretch', pin: { top: 48 }, hidden: true }, [items]);
  return { root: free({ w, h: 46, ...box }, [header, content]), header, title, content, items };
}
export const dropDownItem = (text: string): BaseButton =>
  clickable(stack({ h: 42, bg: 'veil' }, [label(text, { colour: 'sky', size: 22 })]), 1);

/** One of the dots that say which page is shown. */
export function pageDot(shown = false): { root: Node; active: Node } {
  const active = sprite('pageDotOn', 16, 16, { hidden: !shown }).node;
  return { root: stack({ w: 16, h: 16 }, [sprite('pageDot', 16), active]), active };
}
