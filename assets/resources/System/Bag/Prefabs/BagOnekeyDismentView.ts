/*
 * Fills the shared dismantling window with a single line of text, which the view receives along
 * with the window's own parts.
 */
import { BagOneKeyDismentView } from '#equipment/dismantle/BagOneKeyDismentView';
import { label } from '#kit/show';
import { view } from '#resources/Common/view';
import { dismantleWindow } from '../dismantling';

export default () => {
  const breakTipsLabel = label('', { look: 'bold' });
  const { frame, parts } = dismantleWindow(5, [breakTipsLabel]);
  return view(frame, BagOneKeyDismentView, { ...parts, breakTipsLabel });
};
