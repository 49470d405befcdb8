/*
 * Builds a toast band 700 wide, whose empty label is handed to `ToastItemView` for the text.
 */
import { attach, stack } from '#kit/node';
import { label } from '#kit/show';
import { ToastItemView } from '#ui/popups/ToastItemView';

export default () => {
  const toastTxt = label('', { look: 'title', size: 38 });
  return attach(stack({ w: 700, bg: 'bandRed', pad: [20, 0] }, [toastTxt]), ToastItemView, { toastTxt });
};
