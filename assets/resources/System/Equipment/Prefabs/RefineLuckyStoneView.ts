/*
 * Builds the popup for choosing how many lucky stones to put into a refinement, with the resulting
 * success rate below. One number has three controls, a text field, a slider and a pair of buttons,
 * and nothing here links them, so RefineLuckyStoneView must keep them in step. It also fills
 * rateParent with rows made by rateRow.
 */
import type { Node } from '#engine/node';
import { RefineLuckyStoneView, RefineRateItem } from '#equipment/refine/RefineLuckyStoneView';
import { languages } from '#framework/text/languages';
import { button, iconButton } from '#kit/buttons';
import { input, slider } from '#kit/controls';
import { popup, sheet } from '#kit/frames';
import { itemView } from '#kit/items';
import { attach, column, row, space } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

/**
 * Returns a node, since the view uses it as the prefab for a rate row. The space between pushes
 * the value to the right edge.
 */
function rateRow(): Node {
  const nameTxt = label('', { colour: 'soft' });
  const rateValTxt = label('', { look: 'bold', colour: 'power' });
  return attach(row({ h: 46, bg: 'card', pad: [0, 20] }, [nameTxt, space(), rateValTxt]), RefineRateItem, { nameTxt, rateValTxt }).node;
}

export default () => {
  const luckyStone = itemView({ size: 108 });
  const luckyStoneNumTxt = label('', { look: 'bold', size: 32 });
  // Six digits allow at most 999999; a limit by the stones owned has to come from the view.
  const editBox = input('0', { kind: 'number', w: 130, align: 'center', maxLength: 6 });
  const subBtn = iconButton('minus', { disc: 'blue' });
  const addBtn = iconButton('plus', { disc: 'blue' });
  subBtn.isCD = addBtn.isCD = false;
  // Called stones because slider is the imported function; the view still gets it as slider.
  const stones = slider(380);
  const succRateValueText = label('', { look: 'bold', size: 32, colour: 'good' });
  const rateParent = column({ gap: gap.s, align: 'stretch' });
  const confirmBtn = button('main', languages.common_sure, { self: 'center' });
  const frame = popup(languages.refine_lucky_title, { w: 640 }, [
    sheet({ grow: 0, pad: 20, gap: 16 }, [
      row({ gap: gap.l }, [
        luckyStone,
        column({ grow: 1, align: 'start' }, [label(languages.refine_put_into_lucky_stone_num, { colour: 'soft' }), luckyStoneNumTxt]),
        editBox,
      ]),
      row({}, [subBtn, space(), stones, space(), addBtn]),
      row({ h: 60, bg: 'cardOwn', pad: [0, 20] }, [label(languages.refine_succ_rate_tips, { look: 'bold' }), space(), succRateValueText]),
      rateParent,
    ]),
    confirmBtn,
  ]);
  return view(frame, RefineLuckyStoneView, {
    luckyStone,
    luckyStoneNumTxt,
    editBox,
    subBtn,
    addBtn,
    slider: stones,
    succRateValueText,
    rateParent,
    rateItemPrefab: rateRow,
    confirmBtn,
  });
};
