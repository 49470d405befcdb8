/*
 * Builds the popup that asks the player to confirm replacing one buff by another, with the old one
 * above an arrow and the new one below. Both rows come from `buffRow` and differ in their
 * background alone.
 */
import { BuffPropReplaceView } from '#items/potions/BuffPropReplaceView';
import { button } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { row, space } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

/**
 * The returned object serves twice: the sheet places it as a child by its `root`, and the view
 * receives it whole to fill `desc` and `time`.
 */
function buffRow(bg: 'cardGrey' | 'cardOwn') {
  const desc = label('', { look: 'bold' });
  const time = label('', { colour: 'soft', size: 22 });
  return { root: row({ h: 72, bg, pad: [0, 22] }, [desc, space(), time]), desc, time };
}

export default () => {
  const before = buffRow('cardGrey');
  const after = buffRow('cardOwn');
  const cancelBtn = button('other', '取消');
  const confirmBtn = button('main', '确定');
  const question = label('使用后，当前的增益将被替换。', { wrap: true, align: 'center' });
  const page = sheet({ pad: [24, 20] }, [question, before, sprite('arrowDown', 36, 36, { self: 'center' }), after]);
  const frame = popup('替换增益', { w: 580, gap: gap.l }, [page, row({ justify: 'center', gap: 40 }, [cancelBtn, confirmBtn])]);
  return view(frame, BuffPropReplaceView, { before, after, cancelBtn, confirmBtn });
};
