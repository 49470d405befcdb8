/*
 * Builds the popup in which a player chooses how many items to donate to the guild's upgrade.
 * Minus, plus and a button for the maximum surround the number, and a line below shows the guild
 * coins gained. All figures start empty, and `GuildUpgradeDonateView` does the counting.
 */
import { button, iconButton } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { itemView } from '#kit/items';
import { closeHint } from '#kit/itemTips';
import { column, row, stack } from '#kit/node';
import { label } from '#kit/show';
import { fact } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { GuildUpgradeDonateView } from '#modes/guild/levels/GuildUpgradeDonateView';
import { view } from '#resources/Common/view';
import { GUILD_COIN } from '../pieces';

export default () => {
  const propItem = itemView({ size: 100 });
  const progressTxt = label('', { look: 'bold' });
  const ownNumTxt = label('', { colour: 'soft', size: 22 });
  const btnLeft = iconButton('minus', { disc: 'blue' });
  const btnRight = iconButton('plus', { disc: 'blue' });
  const numTxt = label('', { look: 'bold', size: 28 });
  const btnMax = button('other', '最多', { small: true, w: 100, h: 52 });
  const gain = fact(GUILD_COIN, '');
  // The note that today's limit is reached. It is built visible, so the view must hide it while
  // the limit does not apply.
  const overflowNode = label('（已达今日上限）', { colour: 'bad', size: 'small' }).node;
  const btnDonate = button('main', '确认捐献', { w: 240, self: 'center' });
  // The number sits in a box of fixed width, 170, so the plus and minus buttons stay still under
  // the finger as the digits change.
  const frame = popup('捐献物资', { w: 600 }, [
    sheet({ pad: 22, gap: 24 }, [
      row({ bg: 'card', pad: 14, gap: gap.l }, [propItem, column({ gap: gap.m, align: 'start' }, [progressTxt, ownNumTxt])]),
      row({ justify: 'center', gap: gap.m }, [btnLeft, stack({ w: 170, h: 56, bg: 'input' }, [numTxt]), btnRight, btnMax]),
      row({ justify: 'center', gap: gap.s }, [label('可获得'), gain, overflowNode]),
    ]),
    btnDonate,
    closeHint(),
  ]);
  const counter = { numTxt, btnLeft, btnRight, btnMax };
  // `priceNum` is the figure beside the guild coin, so it holds what the player gains and not a
  // cost.
  return view(frame, GuildUpgradeDonateView, {
    propItem,
    progressTxt,
    ownNumTxt,
    ...counter,
    priceNum: gain.value,
    overflowNode,
    btnDonate,
  });
};
