import { attach, node } from '#kit/node';
import { ToastPopupView } from '#ui/popups/ToastPopupView';

export default () => {
  const content = node({ name: 'content' });
  const center = node({ name: 'center' });
  // Toasts appear right below a page's title, where they don't cover what they report.
  center.y = 330;
  // Changes of power appear between the crest and the card of a celebration. On pages `HeroPowerToastItem` moves them up.
  content.y = 128;
  return attach(node({}, [content, center]), ToastPopupView, { content, center });
};
