import { attach, stack } from '#kit/node';
import { label } from '#kit/show';
import { ToastItemView } from '#ui/popups/ToastItemView';

export default () => {
  const toastTxt = label('', { look: 'rim', colour: 'cream', size: 32 });
  const root = stack({ bg: 'tipCard', pad: [12, 36] }, [toastTxt]);
  // Toasts are stacked by their lower edges, so that they keep their distance whatever their heights.
  root.setAnchor(0.5, 0);
  return attach(root, ToastItemView, { toastTxt });
};
