/*
 * Builds one upright daily offer; the look is made once at load, and each cell passes through
 * `sharesHeight` before it is returned.
 */
import { sharesHeight } from '#kit/frames';
import { offerCell, offerLook } from '#kit/offers';
import { SELL_OUT_PURPLE_COLOR } from '#ui/widgets/looks/ColorConst';

const look = offerLook('Activity/DailyPick/Textures', 'GR2_mrjx_tap_02', 'shop_tab_title_05', SELL_OUT_PURPLE_COLOR);

export default () => {
  const cell = offerCell(look, { upright: true });
  sharesHeight(cell.node, 2, { wide: 52 });
  return cell;
};
