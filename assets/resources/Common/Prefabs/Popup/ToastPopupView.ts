import { attach, node } from '#kit/node';
import { ToastPopupView } from '#ui/popups/ToastPopupView';

export default () => {
  const [content, center] = [node({ name: 'content' }), node({ name: 'center' })];
  center.y = 160;
  // Power changes as a hero grows or a result shows: this lies below the one's name and above the other's card.
  content.y = 365;
  return attach(node({}, [content, center]), ToastPopupView, { content, center });
};
