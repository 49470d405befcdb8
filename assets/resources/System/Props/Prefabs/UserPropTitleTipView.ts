/*
 * Builds a bubble with the facts of a title in their dark look, followed by a golden line for the
 * duration, and hands both to the view.
 */
import { bubbleView, tipBubble } from '#kit/itemTips';
import { attach } from '#kit/node';
import { label } from '#kit/show';
import { titleFacts } from '#resources/System/User/titleFacts';
import { UserPropTitleTipView } from '#social/titles/UserPropTitleTipView';

export default () => {
  const facts = titleFacts({ isDark: true });
  const durationLabel = label('', { colour: 'gold', size: 'small' });
  const bubble = tipBubble({}, [facts, durationLabel]);
  return attach(bubble, UserPropTitleTipView, { ...bubbleView, bubble, facts, durationLabel });
};
