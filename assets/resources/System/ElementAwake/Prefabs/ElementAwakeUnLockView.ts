/*
 * Builds the small panel that opens for one awakening node, with its title, effect and hint. The
 * bottom place holds three alternatives: the button to light it with its cost, a mark for done and
 * a mark for locked. `ElementAwakeUnLockView` gets each of them separately.
 */
import { ElementAwakeUnLockView } from '#heroes/growth/elementAwake/views/ElementAwakeUnLockView';
import { costButton } from '#kit/buttons';
import { sheet } from '#kit/frames';
import { attach, column, free, type Picture, row, shield, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { type Colour, gap } from '#kit/theme';

export default () => {
  const tittleText = label('', { look: 'title', size: 28 });
  const descText = label('', { look: 'bold', size: 26, wrap: true, align: 'center' });
  const tipText = label('', { colour: 'soft', size: 20, wrap: true, align: 'center' });
  const light = costButton('main', '点亮');
  const mark = (picture: Picture, text: string, colour: Colour) =>
    row({ h: 50, gap: gap.s }, [sprite(picture, 34), label(text, { look: 'rim', colour })]);
  const finishNode = mark('check', '已点亮', 'lime');
  const lockedNode = mark('lockGrey', '未点亮', 'dim');
  // The last stack lays the button and both marks over each other, so the panel keeps its height
  // whichever one is shown.
  const parentNode = column({ w: 400, bg: 'popup', pad: [20, 20], gap: gap.m, align: 'stretch' }, [
    tittleText,
    sheet({ grow: 0, gap: gap.s }, [descText, tipText]),
    stack({}, [light, finishNode, lockedNode]),
  ]);
  // The root is a mere point of 1 by 1, so the panel of 400 spreads out from wherever that point
  // is put.
  return attach(free({ w: 1, h: 1 }, [shield(parentNode)]), ElementAwakeUnLockView, {
    parentNode,
    reach: { x: 150, y: 420 },
    tittleText,
    descText,
    tipText,
    finishNode,
    lockedNode,
    clickBtn: light.button,
    costItem: light.cost,
  });
};
