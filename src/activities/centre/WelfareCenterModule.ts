/*
 * Holds the table of welfare pages and badges, and works out at login which of them the centre
 * offers. Loading the module also enters the table in the shared hubPages map under the welfare
 * entrance. At login the configured rows are narrowed to types found in the table, and the badges
 * are linked into a tree below the centre's icon. The view and the menu icon then read the result
 * through the getters.
 */
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { hubPages, rowsEnteredAt } from '../core/entrances';

const A = pb.ACTIVITY_TYPE;

const pages = new Map<pb.ACTIVITY_TYPE, readonly [page: string, redDot?: number]>([
  [
    A.ACTIVITY_TYPE_ADVENTURE_TREASURE,
    ['Activity/AdventureTreasure/Prefabs/AdventureTreasureMainView', RedDotEnum.RED_DOT_TYPE_ADVENTURE_TREASURE_TAB],
  ],
  [A.ACTIVITY_TYPE_DAILY_SIGN, ['Activity/DailySign/Prefabs/DailySignMainView', RedDotEnum.RED_DOT_TYPE_DAILY_SIGN_TAB]],
  [A.ACTIVITY_TYPE_MONTH_CARD, ['Activity/MouthlyCard/Prefabs/MouthlyCardMainView']],
  [A.ACTIVITY_TYPE_HERO_SUPPLY, ['Activity/HeroSupply/Prefabs/HeroSupplyMainView', RedDotEnum.RED_DOT_TYPE_HERO_SUPPLY_TAB]],
  [A.ACTIVITY_TYPE_PERMANENT_CARD, ['Activity/PermanentCard/Prefabs/PermanentCardMainView', RedDotEnum.RED_DOT_TYPE_PERMANENT_CARD_TAB]],
]);
hubPages.set(pb.ACT_ENTER_TYPE.ACT_ENTER_TYPE_WELFARE_CENTER, { types: pages, file: 'src/activities/centre/WelfareCenterModule.ts' });

/** Lists the activities in the welfare centre, with their pages and badges. The activities light the badges themselves. */
export class WelfareCenterModule extends BaseModule<WelfareCenterModule>() {
  /**
   * Empty until login; each login replaces the whole list.
   */
  private showActivityTypes: readonly pb.ACTIVITY_TYPE[] = [];

  onLoginSuccess(): void {
    const members = rowsEnteredAt(pb.ACT_ENTER_TYPE.ACT_ENTER_TYPE_WELFARE_CENTER).map(row => row.ActivityType);
    // A configured type without an entry in the table is dropped, so each type handed out has a
    // page path.
    this.showActivityTypes = members.filter(type => pages.has(type));
    const dots = RedDotModule.Instance;
    // The empty array makes flatMap skip pages without a badge: of the five pages the month card
    // adds nothing, which leaves four badges plus the growth fund's.
    const tabs = [RedDotEnum.RED_DOT_TYPE_GROWTH_FUND_TAB, ...[...pages.values()].flatMap(([, redDot]) => redDot ?? [])];
    for (const tab of tabs) dots.registerWithChild(RedDotEnum.RED_DOT_TYPE_WELFARE_CENTER_ICON, tab);
    // Adds a second level: this badge hangs below the permanent card's tab, which itself hangs
    // below the centre's icon.
    dots.registerWithChild(RedDotEnum.RED_DOT_TYPE_PERMANENT_CARD_TAB, RedDotEnum.RED_DOT_TYPE_PERMANENT_CARD);
  }

  getActivityTypes(): readonly pb.ACTIVITY_TYPE[] {
    return this.showActivityTypes;
  }
  getActivityViewPath(type: pb.ACTIVITY_TYPE): string | undefined {
    return pages.get(type)?.[0];
  }
  getRedDotType(type: pb.ACTIVITY_TYPE): number | undefined {
    return pages.get(type)?.[1];
  }
}
