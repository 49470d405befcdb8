import { attach, node } from '#kit/node';
import { ToastPopupView } from '#ui/popups/ToastPopupView';

export default () => {
  const [content, center] = [node({ name: 'content' }), node({ name: 'center' })];
  center.y = 160;
  return attach(node({}, [content, center]), ToastPopupView, { content, center });
};
