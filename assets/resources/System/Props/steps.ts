import { button, iconButton } from '#kit/buttons';
import { stack } from '#kit/node';
import { label } from '#kit/show';
import type { BaseButton } from '#ui/views/BaseButton';

/** Controls that count up and down. */

/** A button that takes taps as fast as they come. */
export const stepButton = (icon: 'plus' | 'minus', w = 56): BaseButton =>
  Object.assign(iconButton(icon, { disc: 'blue', w }), { isCD: false });
export const endButton = (text: '最小' | '最大'): BaseButton => button('other', text, { small: true, w: 96 });

/** A number that can't be typed. */
export function numberField() {
  const text = label('', { look: 'bold', size: 26 });
  return { root: stack({ w: 130, h: 52, bg: 'input' }, [text]), text };
}
