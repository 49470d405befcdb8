/*
 * Builds the popup that announces a coming season: a banner, a dark well with the countdown, and a
 * checkbox. The well holds both the countdown and a jump button. `PeakArenaPreviewView` receives
 * those parts by name, so the keys passed to `view` must match its fields.
 */
import { languages } from '#framework/text/languages';
import { button } from '#kit/buttons';
import { checkBox } from '#kit/controls';
import { heading, popup } from '#kit/frames';
import { attach, column, stack } from '#kit/node';
import { banner } from '#kit/scenes';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { PeakArenaPreviewView } from '#modes/arena/peak/PeakArenaPreviewView';
import { view } from '#resources/Common/view';
import { CDTimerView } from '#ui/widgets/CDTimerView';

export default () => {
  const timeLabel = label('--:--:--', { look: 'critical', size: 68 });
  const timer = attach(stack({}, [timeLabel]), CDTimerView, { timeLabel });
  const tittleNode = heading('距离开赛', { colour: 'gold' });
  // Starts hidden, so the well opens with just the heading and the countdown in it.
  const jumpBtn = button('main', languages.common_jump_imd, { w: 260, h: 82, hidden: true });
  const toggle = checkBox('今日不再提示', { colour: 'cream', self: 'center' });
  const frame = popup(languages.peak_arena_tittle, { gap: gap.l }, [
    banner('peakArena', { h: 320, title: '新赛季将至', subtitle: '各服强者，同登天梯' }),
    column({ h: 150, bg: 'well', justify: 'center' }, [tittleNode, timer, jumpBtn]),
    toggle,
  ]);
  return view(frame, PeakArenaPreviewView, { timer, tittleNode, jumpBtn, toggle });
};
