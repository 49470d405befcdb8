/*
 * Builds the popup that invites the player to rate the game in the store, with a reward strip and
 * a button. The five stars are mere decoration: they are not handed to `FeedbackView` and take no
 * input.
 */
import { button } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { row } from '#kit/node';
import { sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { FeedbackView } from '#social/overseas/FeedbackView';
import { paragraph } from '../pieces';

export default () => {
  // Five rewards of 100 with four gaps of 16 fill the room of 564 exactly.
  const rewardContainer = rewardStrip({ size: 100, gap: 16, room: 564 });
  const gameGroupBtn = button('main', '去评价', { self: 'center' });
  const frame = popup('留下评价', { theme: 'signIn', motto: '玩得开心吗' }, [
    sheet({ pad: 24, gap: gap.l, align: 'center' }, [
      row(
        { gap: gap.m },
        Array.from({ length: 5 }, () => sprite('star', 56)),
      ),
      paragraph('到商店写下你的感受，我们准备了一份谢礼。'),
      rewardContainer,
    ]),
    gameGroupBtn,
  ]);
  return view(frame, FeedbackView, { rewardContainer, gameGroupBtn });
};
