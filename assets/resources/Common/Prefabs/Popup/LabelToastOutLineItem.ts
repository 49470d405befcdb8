import { attach, stack } from '#kit/node';
import { label } from '#kit/show';
import { ToastItemView } from '#ui/popups/ToastItemView';

/** A toast without a band, for news over a busy picture. */
export default () => {
  const toastTxt = label('', { look: 'rim', colour: 'gold', size: 28 });
  const root = stack({ pad: 8 }, [toastTxt]);
  // Anchored at the lower edge, so gaps stay even whatever the heights.
  root.setAnchor(0.5, 0);
  return attach(root, ToastItemView, { toastTxt });
};
