import { attach, node } from '#kit/node';
import { ToastPopupView } from '#ui/popups/ToastPopupView';

export default () => {
  const [content, center] = [node({ name: 'content' }), node({ name: 'center' })];
  // Right below the title of a page, where it hides nothing that it may speak of.
  center.y = 330;
  // Power changes as a hero grows or a triumph shows: this lies below the one's face, and between the other's crest and card.
  content.y = 128;
  return attach(node({}, [content, center]), ToastPopupView, { content, center });
};
