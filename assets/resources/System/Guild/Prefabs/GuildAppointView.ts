/*
 * Builds a confirm dialog for choosing between two guild titles. Each row from titleRow() is a
 * button as a whole, with an icon, a name, a mark for a full title and a radio tick. The view gets
 * the rows, the text and both answer buttons.
 */
import { confirm } from '#kit/frames';
import { attach, column, row, space, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { GuildAppointItemView, GuildAppointView } from '#modes/guild/hall/GuildAppointView';
import { view } from '#resources/Common/view';
import { BaseButton } from '#ui/views/BaseButton';

function titleRow(): GuildAppointItemView {
  const titleIcon = sprite(null, 52);
  const titleLabel = label('', { look: 'bold', size: 26 });
  // Lies over the plain radio mark in the stack below, so switching this one node changes the row
  // between chosen and not chosen.
  const tick = sprite('radioOn', 40).node;
  const fullMark = label('名额已满', { colour: 'bad', size: 'small' }).node;
  const root = row({ h: 84, bg: 'card', pad: [0, 20], gap: 16 }, [
    titleIcon,
    titleLabel,
    space(),
    fullMark,
    stack({}, [sprite('radio', 40), tick]),
  ]);
  // The button sits on the row itself and is attached first, because the item script takes it as a
  // part.
  const choose = attach(root, BaseButton, { transition: 'none' });
  return attach(root, GuildAppointItemView, { titleIcon, titleLabel, tick, fullMark, button: choose });
}

export default () => {
  const items = [titleRow(), titleRow()];
  const frame = confirm('', { ok: '确定', cancel: '取消' }, { children: [column({ gap: gap.s, align: 'stretch' }, items)] });
  // The dialog brings a plain and a rich text. The plain one is switched off and the rich one on,
  // because descText is bound to the rich one.
  frame.content.node.active = false;
  frame.richContent.node.active = true;
  const answers = { okBtn: frame.ok.button, cancelBtn: frame.cancel.button };
  return view(frame, GuildAppointView, { titleLabel: frame.title, descText: frame.richContent, items, ...answers });
};
