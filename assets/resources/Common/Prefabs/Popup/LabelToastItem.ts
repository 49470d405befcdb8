import { attach, stack } from '#kit/node';
import { label } from '#kit/show';
import { ToastItemView } from '#ui/popups/ToastItemView';

export default () => {
  const toastTxt = label('', { look: 'rim', colour: 'cream', size: 32 });
  const root = stack({ bg: 'tipCard', pad: [12, 36] }, [toastTxt]);
  // Anchored at the lower edge, so that toasts of any height are evenly spaced.
  root.setAnchor(0.5, 0);
  return attach(root, ToastItemView, { toastTxt });
};
