/*
 * Builds the menu entry 基金, a stack of gold above its name.
 */
import { FundCenterMenuIconView } from '#activities/packs/funds/fundEntries';
import { entry } from '../entry';

export default () => entry(FundCenterMenuIconView, ['icon/gold-stack/gold', '基金'], {});
