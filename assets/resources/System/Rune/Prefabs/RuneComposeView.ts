/*
 * Builds the popup for combining three runes into a better one. The upper part is an altar with
 * three slots around a wheel and the chance of success in the middle; the lower part has a card of
 * attributes for each slot. `slot` makes the two pieces together, and the slot's component holds
 * its card, so the view deals with slots alone. The order left, top, right is shared by slots,
 * cards and the list given to the view.
 */
import { theme } from '#art/scenes/themes';
import { pictureAt } from '#engine/assets/picture';
import { RuneComposeItem, RuneComposeItemAttrView, RuneComposeView } from '#equipment/runes/RuneComposeView';
import { button, buttonFace, clickable, helpButton } from '#kit/buttons';
import { popup } from '#kit/frames';
import { itemView } from '#kit/items';
import { attach, column, edges, free, row, stack } from '#kit/node';
import { runePicture } from '#kit/runes';
import { scenePath } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { at } from '#resources/Common/shows/show';
import { view } from '#resources/Common/view';
import { halo } from '#resources/System/Team/pieces';
import { HelpID } from '#ui/lists/HelpID';

/**
 * Three cards side by side take 600 plus two gaps, so a wider card needs a check against the
 * popup's width.
 */
const CARD_SIZE = { w: 200, h: 196 };

/**
 * Makes a slot and its card as separate trees, because they stand in different parts of the popup.
 * They are linked only by `runeComposeItemAttrView`, through which the slot reaches its card.
 */
function slot() {
  const propItemView = itemView({ size: 108, hidden: true });
  const effectParent = free({ w: 1, h: 1, scale: 1.4 });
  // The plus lies under the item, which covers it once a rune is put in. The effect parent comes
  // last, so effects play over the rune.
  const root = stack({ name: 'composeSlot', w: 108, h: 108, bg: 'slotNight' }, [sprite('plus', 40), propItemView, effectParent]);
  const runeName = label('', { look: 'bold', size: 22, w: 180 });
  // There are five labels from the start, and no more are made here, so a rune with more lines
  // than that would need a longer array.
  const attrLabels = Array.from({ length: 5 }, () => label('', { look: 'graded', size: 20, w: 180 }));
  const panel = column({ bg: 'paper', pin: edges, pad: [12, 8], gap: 3 }, [runeName, ...attrLabels]);
  const runeComposeItemAttrView = attach(panel, RuneComposeItemAttrView, { runeName, attrLabels });
  // The panel is wrapped in a box of fixed size, so hiding the panel leaves its place free and the
  // other cards don't move.
  return {
    item: attach(root, RuneComposeItem, { runeItemBtn: clickable(root), propItemView, effectParent, runeComposeItemAttrView }),
    card: stack(CARD_SIZE, [panel]),
  };
}

export default () => {
  const slots = [slot(), slot(), slot()];
  // The names follow the places on the altar. The cards below are laid out in the same order, so
  // the middle card belongs to the top slot.
  const [left, top, right] = slots.map(({ item }) => item);
  const successPercentText = label('', { look: 'count', size: 40, colour: 'lime' });
  const successNode = stack({ w: 124, h: 124, bg: 'disc', hidden: true }, [
    column({}, [label('成功率', { look: 'rim', size: 22, colour: 'sky' }), successPercentText]),
  ]);
  // Offsets are from the altar's centre, with y pointing up: 152 puts the top slot above the
  // wheel's middle, and -84 puts the others below it. Children are drawn in order, so the halo and
  // wheel must come before the slots.
  const altar = free({ h: 480, bg: pictureAt(scenePath('banner', theme('cavern', '#3ce0b4', null))) }, [
    halo(560, 'sky', { opacity: 120 }),
    sprite(runePicture('wheel'), 430),
    successNode,
    at(-140, -84, left),
    at(0, 152, top),
    at(140, -84, right),
    helpButton(HelpID.RUNE_COMPOSE, { pin: { right: 14, top: 14 } }),
  ]);

  // The two captions, for putting runes in and for taking them out, share one button and lie on
  // each other. Neither starts hidden, so the view must show just one.
  const [oneKeyUp, oneKeyDown] = ['一键放入', '一键取下'].map(text => label(text, { look: 'button' }).node);
  const oneKeyBtn = clickable(stack({ w: 190, h: 66, bg: buttonFace('other'), pad: [0, 0, 6, 0] }, [oneKeyUp, oneKeyDown]));
  const composeBtn = button('main', '合成');
  // The hint is the first child of the stack and lies behind the cards, so it can be read while
  // the panels are hidden.
  const frame = popup('符文合成', { gap: gap.l }, [
    altar,
    stack({ bg: 'well' }, [
      label('放入三枚符文\n合成更好的一枚', { colour: 'sky', size: 22 }),
      row(
        { gap: gap.m },
        slots.map(({ card }) => card),
      ),
    ]),
    row({ gap: 40, justify: 'center' }, [oneKeyBtn, composeBtn]),
  ]);
  return view(frame, RuneComposeView, {
    runeComposeItems: [left, top, right],
    composeBtn,
    oneKeyBtn,
    oneKeyUp,
    oneKeyDown,
    successPercentText,
    successNode,
  });
};
