/*
 * Builds the menu entry 黑市, an amber bag on the default disc.
 */
import { BlackMarketMenuIconView } from '#shop/blackMarket/BlackMarketMenuIconView';
import { entry } from '../entry';

export default () => entry(BlackMarketMenuIconView, ['icon/swap-bag/amber', '黑市'], {});
