import { clickable, redDot } from '#kit/buttons';
import { attach, row } from '#kit/node';
import { rich, sprite } from '#kit/show';
import { FormMenuIconView } from '#ui/menu/icons/FormMenuIconView';

/** The latest message of the world, in one line. */
export default () => {
  const redDotItemView = redDot();
  const [icon, content] = [sprite('icon/chat-bubble/silver', 30), rich('欢迎来到这片大陆', { colour: 'cream', size: 'small' })];
  const root = row({ w: 332, h: 46, bg: 'glass', gap: 8, pad: [0, 12] }, [icon, content, redDotItemView]);
  return attach(root, FormMenuIconView, { menuBtn: clickable(root, 0.98), redDotItemView, formName: 'ChatPopupView' });
};
