/*
 * Builds the popup that confirms a black market purchase: the goods and the owned count on top,
 * the amount with its buttons in the middle, the total price below and the buy button under the
 * sheet. The labels start empty and the price icon has no picture, so the view must fill them
 * before the popup makes sense.
 */
import { button, iconButton } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { itemView } from '#kit/items';
import { column, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { divider } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { BlackMarketBuyConfirmView } from '#shop/blackMarket/BlackMarketBuyConfirmView';

export default () => {
  const propIcon = itemView({ size: 116 });
  const propName = label('', { look: 'bold', size: 30 });
  const ownNum = label('', { colour: 'soft', size: 22 });
  const btnLeft = iconButton('minus', { disc: 'blue' });
  const btnRight = iconButton('plus', { disc: 'blue' });
  // These buttons are pressed many times in a row.
  btnLeft.isCD = btnRight.isCD = false;
  const num = label('', { look: 'count', size: 34 });
  const btnMax = button('other', '最多', { small: true, w: 96 });
  const consumeIcon = sprite(null, 42);
  const priceNum = label('', { look: 'count', size: 34 });
  const btnBuy = button('main', '购买', { self: 'center', w: 230 });
  // btnBuy is a child of the popup beside the sheet, not inside it, which keeps it off the sheet's
  // ground.
  const frame = popup('购买', { w: 580 }, [
    sheet({ pad: 24, gap: gap.l, align: 'center' }, [
      row({ gap: gap.l }, [propIcon, column({ gap: gap.s, align: 'start' }, [propName, ownNum])]),
      divider(460),
      row({ gap: gap.m }, [btnLeft, stack({ w: 150, h: 56, bg: 'night' }, [num]), btnRight, btnMax]),
      row({ gap: gap.s }, [label('总价', { look: 'bold' }), consumeIcon, priceNum]),
    ]),
    btnBuy,
  ]);
  // The layout above only places the parts. The view reaches them through these fields, so a
  // renamed key here must be renamed in the view as well.
  return view(frame, BlackMarketBuyConfirmView, {
    propIcon,
    propName,
    ownNum,
    btnLeft,
    btnRight,
    btnMax,
    num,
    consumeIcon,
    priceNum,
    btnBuy,
  });
};
