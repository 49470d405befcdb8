/*
 * Builds a popup with player details in two text columns and two buttons for copying identifiers.
 * The popup's own close button is passed on too, so the view class can handle closing.
 */
import { button } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { row } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { DevPlayerInfoView } from '#tools/overlays/DevPlayerInfoView';

export default () => {
  // The two labels differ in width alone: 230 pixels for the left and 360 for the right.
  const [leftLabel, rightLabel] = [230, 360].map(w => label('', { w, wrap: true, size: 'small', lineHeight: 34 }));
  const uidButton = button('other', '复制UID');
  const roleidButton = button('other', '复制RoleID');
  const { root, closeBtn } = popup('玩家信息', {}, [
    sheet({}, [row({ align: 'start', gap: gap.s }, [leftLabel, rightLabel])]),
    row({ justify: 'center', gap: gap.xl }, [uidButton, roleidButton]),
  ]);
  return view({ root }, DevPlayerInfoView, { leftLabel, rightLabel, uidButton, roleidButton, closeButton: closeBtn });
};
