/*
 * Builds the menu entry 排行, a golden trophy with its name below.
 */
import { RankingMenuIconView } from '#social/rank/RankingMenuIconView';
import { entry } from '../entry';

export default () => entry(RankingMenuIconView, ['icon/laurels-trophy/gold', '排行'], {});
