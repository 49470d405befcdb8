import { attach, node } from '#kit/node';
import { ToastPopupView } from '#ui/popups/ToastPopupView';

export default () => {
  const content = node({ name: 'content' });
  const center = node({ name: 'center' });
  // Right below the title of a page, where it hides nothing that it may speak of.
  center.y = 330;
  // Power changes as a triumph shows: this lies between its crest and card. On pages the toast draws itself higher.
  content.y = 128;
  return attach(node({}, [content, center]), ToastPopupView, { content, center });
};
