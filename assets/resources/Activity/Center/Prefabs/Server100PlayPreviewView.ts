/*
 * Builds the preview popup for the server celebration: a banner, one line about the opening, and a
 * button to the details.
 */
import { Server100PlayPreviewView } from '#activities/server100/server100Views';
import { theme } from '#art/scenes/themes';
import { languages } from '#framework/text/languages';
import { button } from '#kit/buttons';
import { popup } from '#kit/frames';
import { row, stack } from '#kit/node';
import { banner } from '#kit/scenes';
import { label } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

export default () => {
  const timeView = countdown();
  // The countdown is inside this row, so hiding `lock` hides the timer too. `lock` and `unlock`
  // share one stack, 40 high, and neither is hidden here; the view has to choose between them.
  const lock = row({ gap: gap.s }, [label('距离开启', { look: 'rim' }), timeView]);
  const unlock = label('庆典已经开启', { look: 'rim', colour: 'lime' }).node;
  const jumpBtn = button('main', languages.server_100_preview_check_detail, { w: 240, self: 'center' });
  const look = theme('festival', '#e8483c', 'knight', 'gifts', 'lantern');
  const frame = popup(languages.server_100_preview_title, {}, [
    banner(look, { title: '百服同庆', subtitle: '感谢一路相伴', h: 340 }),
    stack({ h: 40 }, [lock, unlock]),
    jumpBtn,
  ]);
  return view(frame, Server100PlayPreviewView, { timeView, lock, unlock, jumpBtn });
};
