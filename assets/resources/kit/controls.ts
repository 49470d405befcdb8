/*
 * Builds the controls that a player sets or reads: check boxes, radio buttons, switches, progress
 * bars, sliders and text fields. Each builder makes the sprites and labels, arranges them under
 * one root and attaches the component that drives them. `slider` reuses `bar` for its track and
 * passes on the `ProgressBar` inside it.
 */
import type { Node } from '#engine/node';
import { EditBox } from '#engine/widgets/editBox';
import type { Label } from '#engine/widgets/label';
import { ProgressBar } from '#engine/widgets/progressBar';
import { Slider } from '#engine/widgets/slider';
import type { Sprite } from '#engine/widgets/sprite';
import { Toggle } from '#engine/widgets/toggle';
import { SwitchButton } from '#ui/widgets/switches/SwitchButton';
import { clickable } from './buttons';
import { attach, type Box, free, row, stack } from './node';
import { label, sprite } from './show';
import { type Colour, gap } from './theme';

const marked =
  (off: 'checkBox' | 'radio', on: 'checkBoxOn' | 'radioOn') =>
  (text = '', box: Box & { colour?: Colour } = {}): Toggle => {
    const { colour, ...outer } = box;
    const offMark = sprite(off, 36).node;
    const onMark = sprite(on, 36).node;
    // Both marks share one box of 36, so switching between them doesn't move the text. The
    // `Toggle` sits on the whole row, text included.
    const root = row({ gap: gap.s, ...outer }, [stack({ w: 36, h: 36 }, [offMark, onMark]), text ? label(text, { colour }) : null]);
    return attach(root, Toggle, { offMark, onMark, transition: 'none' });
  };
export const checkBox = marked('checkBox', 'checkBoxOn');
export const radio = marked('radio', 'radioOn');

/** A switch for settings. */
export function onOff(box: Box = {}): SwitchButton {
  const [w, h] = [84, 38];
  const check = sprite('switchOn', w, h).node;
  const dot = sprite('knob', 36).node;
  const root = free({ w, h, ...box }, [sprite('switchOff', w, h), check, dot]);
  // A zoom of 1 keeps the switch from changing size when pressed. The offset is (84 - 38) / 2 =
  // 23, so the knob, 36 wide, reaches 23 + 18 = 41 of the 42 from the middle to the edge.
  return attach(root, SwitchButton, { check, dot, btn: clickable(root, 1), dotOffsetX: (w - 38) / 2 });
}

export interface BarParts {
  readonly root: Node;
  readonly bar: ProgressBar;
  readonly filling: Sprite;
  readonly label: Label;
}
/** A progress bar with a text over it. */
export function bar(w: number, box: Omit<Box, 'w'> & { colour?: Colour } = {}): BarParts {
  // `h` is taken out of the box because the filling and the text depend on it too: the default of
  // 24 gives a text size of 18.
  const { colour = 'lime', h = 24, ...outer } = box;
  const filling = sprite('bar', w, h, { tint: colour });
  const text = label('', { look: 'rim', size: Math.round(h * 0.75) });
  const root = stack({ w, h, bg: 'barBack', ...outer }, [filling, text]);
  return { root, bar: attach(root, ProgressBar, { bar: filling }), filling, label: text };
}

export function slider(w: number, box: Omit<Box, 'w' | 'h'> = {}): Slider {
  // The track is only 20 high and the root 48, which leaves room for the knob of 44. The track's
  // own label stays empty.
  const track = bar(w, { h: 20, colour: 'gold', pin: {} });
  const knob = sprite('knob', 44).node;
  const root = free({ w, h: 48, ...box }, [track, knob]);
  return attach(root, Slider, { handle: knob, bar: track.bar });
}

export interface InputOptions extends Box, Partial<Pick<EditBox, 'maxLength' | 'multiline' | 'password' | 'kind'>> {
  align?: 'left' | 'center';
}
/** An input field for text. */
export function input(hint: string, options: InputOptions = {}): EditBox {
  const { maxLength = 0, multiline = false, password = false, kind = 'text', align = 'left', ...box } = options;
  // Shared by the text and the hint, so that typed words appear exactly where the hint stood. In
  // the default field of 300 by 52 this leaves an area of 272 by 44.
  const inside = {
    pin: { left: 14, right: 14, top: 4, bottom: 4 },
    align,
    overflow: 'clamp',
    verticalAlign: multiline ? 'top' : 'center',
  } as const;
  const text = label('', inside);
  const placeholder = label(hint, { ...inside, colour: 'dim' });
  const root = free({ w: 300, h: 52, bg: 'input', ...box }, [text, placeholder]);
  return attach(root, EditBox, { label: text, hint: placeholder, maxLength, multiline, password, kind });
}
