import { attach, node } from '#kit/node';
import { ToastPopupView } from '#ui/popups/ToastPopupView';

export default () => {
  const content = node({ name: 'content' });
  const center = node({ name: 'center' });
  // Toasts stand right below the title of a page, where they hide nothing that they may speak of.
  center.y = 330;
  // A change of power shows between the crest and the card of a triumph. On pages its toast draws itself higher.
  content.y = 128;
  return attach(node({}, [content, center]), ToastPopupView, { content, center });
};
