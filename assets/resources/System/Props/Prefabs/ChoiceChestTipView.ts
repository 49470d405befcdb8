/*
 * Builds the tip of a chest whose contents the player picks in chosen amounts. The card holds an
 * empty wrapping area; PropChoiceChestTipView receives that area together with the prefab for one
 * choice, so the number of choices isn't fixed here.
 */
import { Prefab } from '#engine/assets/prefab';
import { languages } from '#framework/text/languages';
import { PropChoiceChestTipItemView, PropChoiceChestTipView } from '#items/chests/PropChoiceChestTipView';
import { button } from '#kit/buttons';
import { input } from '#kit/controls';
import { itemView } from '#kit/items';
import { attach, column, row, wrap } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { chestCard } from '../chestTip';
import { stepButton } from '../steps';

const chestItemPrefab = new Prefab(() => {
  const icon = itemView({ size: 86 });
  const nameLabel = label('', { look: 'bold', size: 'small', w: 150 });
  // The order of the keys is also the order on screen, because the row below is built from
  // Object.values. The same keys name the parts of the item view, so renaming one breaks that
  // link. The three parts take 42 + 66 + 42 and two gaps of 2, which is 154 of the card's 168.
  const counter = {
    minusButton: stepButton('minus', 42),
    numEditBox: input('', { kind: 'number', w: 66, h: 42, align: 'center', maxLength: 3 }),
    plusButton: stepButton('plus', 42),
  };
  const root = column({ w: 168, bg: 'card', pad: [12, 0], gap: gap.xs }, [icon, nameLabel, row({ gap: 2 }, Object.values(counter))]);
  return attach(root, PropChoiceChestTipItemView, { icon, nameLabel, ...counter });
});

export default () => {
  // Three cards of 168 take 504, which leaves 12 for the two gaps between them.
  const content = wrap({ w: 516, gap: gap.s, justify: 'start' });
  const useButton = button('main', '使用', { self: 'center' });
  const hint = label(languages.prop_choice_chest_tip, { colour: 'cream', size: 22 });
  const { frame, parts } = chestCard(content, 404, [hint, useButton]);
  return view(frame, PropChoiceChestTipView, { ...parts, content, chestItemPrefab, useButton });
};
