/*
 * Builds the popup for buying treasure levels: a preview of the rewards, a row to choose the
 * number of levels, and a button with its price. The title line, count and rewards start empty and
 * are handed to the view as parts.
 */
import { AdventureTreasureBuyLevelView } from '#activities/packs/treasure/treasurePopups';
import { theme } from '#art/scenes/themes';
import { languages } from '#framework/text/languages';
import { button, costButton, iconButton } from '#kit/buttons';
import { heading, headingText, popup, sheet } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { row, stack } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

export default () => {
  const tittleDesc = headingText('');
  const levelNum = label('', { look: 'count', size: 34 });
  // Six to a line, so the fixed sheet below holds up to twelve rewards in its two lines.
  const rewardContent = rewardStrip({ size: 86, gap: gap.m, columns: 6 });
  // Minus and plus stand on either side of the count, whose well has a fixed width, so they stay
  // put as the digits grow.
  const descBtn = iconButton('minus', { disc: 'blue' });
  const addBtn = iconButton('plus', { disc: 'blue' });
  const maxBtn = button('other', '最大', { small: true, w: 96 });
  const buy = costButton('main', '购买', { w: 240, self: 'center' });
  const frame = popup(
    languages.adventure_treasure_buy_level_name,
    { theme: theme('sea', '#3c9ce8', 'dragon-king', 'coins', 'gems'), motto: '一步登高' },
    [
      // Room for two lines of rewards. The height is fixed, so that the buttons don't move when the number of levels changes.
      sheet({ grow: 0, h: 270 }, [heading(tittleDesc), stack({ grow: 1 }, [rewardContent])]),
      row({ h: 76, gap: gap.m, justify: 'center' }, [descBtn, stack({ w: 140, h: 56, bg: 'well' }, [levelNum]), addBtn, maxBtn]),
      buy,
    ],
  );
  // The cost button is split: its clickable part and its price go to the view separately.
  const buttons = { descBtn, addBtn, maxBtn, buyBtn: buy.button };
  return view(frame, AdventureTreasureBuyLevelView, { ...buttons, rewardContent, levelNum, tittleDesc, commonCostItem: buy.cost });
};
