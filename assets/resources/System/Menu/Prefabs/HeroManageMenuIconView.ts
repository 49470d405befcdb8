/*
 * Builds a plain 英雄 entry, without the count that `SelectHeroesMenuIconView` adds.
 */
import { HeroManageMenuIconView } from '#heroes/team/manage/SelectHeroesMenuIconView';
import { entry } from '../entry';

export default () => entry(HeroManageMenuIconView, ['icon/visored-helm/silver', '英雄'], {});
