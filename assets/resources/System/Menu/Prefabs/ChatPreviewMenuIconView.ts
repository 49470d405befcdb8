/*
 * Builds a wide bar that shows chat text beside a bubble icon and is one single button.
 */
import { clickable, overMap } from '#kit/buttons';
import { attach, row } from '#kit/node';
import { rich, sprite } from '#kit/show';
import { ChatPreviewMenuIconView } from '#social/chat/ChatPreviewMenuIconView';

export default () => {
  // The text gets what the row leaves: 336 - 2 * 8 - 30 - 6 = 284.
  const content = rich('', { colour: 'cream', size: 20, w: 284, h: 54, align: 'left', overflow: 'clamp' });
  // The widest preview that fits beside four buttons.
  const root = row({ w: 336, h: 56, bg: 'glass', gap: 6, pad: [0, 8] }, [sprite('icon/chat-bubble/silver', 30), content]);
  return attach(root, ChatPreviewMenuIconView, { menuBtn: overMap(clickable(root, 0.98)), content });
};
