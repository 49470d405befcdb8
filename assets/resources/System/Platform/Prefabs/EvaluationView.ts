/*
 * Builds the popup that asks for a store rating after a rare hero was won. EvaluationView gets
 * only the message and the button.
 */
import { button } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { row } from '#kit/node';
import { label, sprite } from '#kit/show';
import { EvaluationView } from '#platform/rating/EvaluationView';
import { view } from '#resources/Common/view';

export default () => {
  const content = label('恭喜获得稀有英雄！如果喜欢这次冒险，请到商店为我们打个分，您的评价是我们前进的动力。', {
    wrap: true,
    align: 'center',
  });
  const goBtn = button('main', '去评价');
  const page = sheet({ pad: [28, 30], gap: 24 }, [
    row(
      { justify: 'center', gap: 8 },
      Array.from({ length: 5 }, () => sprite('star', 60)),
    ),
    content,
  ]);
  const frame = popup('喜欢这款游戏吗', { w: 620, theme: 'recruit', motto: '英雄来投' }, [page, row({ justify: 'center' }, [goBtn])]);
  return view(frame, EvaluationView, { content, goBtn });
};
