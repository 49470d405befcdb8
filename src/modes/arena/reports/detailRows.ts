import { fixSize } from '#engine/layout/flex';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { ListView } from '#engine/widgets/listView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { convertNumWithKeepCount } from '#framework/text/utilsTexts';
import type { CommonHeroIcon } from '#ui/widgets/props/CommonHeroIcon';
import type { CommonReportDetailData, CommonRichReportHeroData, HeroStats } from './CommonRichReportData';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.ARENA_REPORT_DETAIL_ITEM_CHANGED]: [tab: number];
    [EventEnum.COMMON_REPORT_DETAIL_ITEM_CHANGED]: [tab: number];
  }
}
export type ReportTabEvent = typeof EventEnum.ARENA_REPORT_DETAIL_ITEM_CHANGED | typeof EventEnum.COMMON_REPORT_DETAIL_ITEM_CHANGED;

/** The parts of a view that its rows use. */
export interface ReportRowOwner {
  readonly maxima: HeroStats;
  getTabGroupIndex(): number;
}

export const FIGHT_BAR_LENGTH = 150;
export const BOSS_BAR_LENGTH = 139;

/** A hero's icon, with a bar for each of his stats. */
abstract class HeroStatsRow extends BaseComponent {
  highLightBg!: Part<Node>;
  heroIcon!: Part<CommonHeroIcon>;
  bars!: Part<readonly Node[]>;
  showsExclusive = true;
  protected currentHeroData: CommonRichReportHeroData | undefined;

  protected showHero(index: number, hero: CommonRichReportHeroData | undefined, maxima: HeroStats, fullLength: number): void {
    this.currentHeroData = hero;
    this.highLightBg.active = index % 2 === 0;
    this.heroIcon.setNodeActive(!!hero);
    const icon = hero?.heroIconData;
    this.heroIcon.show(icon, this.showsExclusive ? { exclusiveEquipmentBaseInfo: icon?.getBaseExclusiveEquipmentDaata() } : null);
    this.bars.forEach((bar, i) => {
      fixSize(bar, hero && maxima[i] > 0 ? (fullLength * hero.stats[i]) / maxima[i] : 0);
      bar.visible = bar.width > 0;
    });
  }
}

/** One side's half of a row. Each stat has a bar; only the selected tab's bar is visible. */
export class CommonReportDetailItem extends HeroStatsRow {
  numText!: Part<Label>;
  /** The node around each bar, in the order of the tabs. */
  sliderNodes!: Part<readonly Node[]>;

  initItem(index: number, tab: number, hero: CommonRichReportHeroData | undefined, maxima: HeroStats): void {
    this.showHero(index, hero, maxima, FIGHT_BAR_LENGTH);
    this.refreshView(tab);
  }

  refreshView(tab: number): void {
    const hero = this.currentHeroData;
    for (const [i, slider] of this.sliderNodes.entries()) slider.active = !!hero && i === tab;
    this.numText.string = String(hero?.stats[tab] ?? '');
  }
}

/** A row of a fight between two players. */
export class CommonReportDetailItemView extends BaseComponent implements ListRow<CommonReportDetailData> {
  selfItem!: Part<CommonReportDetailItem>;
  targetItem!: Part<CommonReportDetailItem>;
  /** Emitted when another tab is selected. Each kind of view has its own event, so that two open views don't affect each other. */
  tabEvent: ReportTabEvent = EventEnum.COMMON_REPORT_DETAIL_ITEM_CHANGED;
  list?: ListView<CommonReportDetailData>;

  override onLoad(): void {
    this.addEvent(this.tabEvent, this.refreshView);
  }

  onBindItem(index: number, row: CommonReportDetailData): void {
    const owner = this.list?.getParentView<ReportRowOwner>();
    if (!owner) return;
    this.selfItem.initItem(index, owner.getTabGroupIndex(), row.selfReportData, owner.maxima);
    this.targetItem.initItem(index, owner.getTabGroupIndex(), row.targetReportData, owner.maxima);
  }

  refreshView(tab: number): void {
    this.selfItem.refreshView(tab);
    this.targetItem.refreshView(tab);
  }
}

/** A hero's row in the report of a fight against a boss. Shows all three stats at once. */
export class CommonReportBossDetailItem extends HeroStatsRow implements ListRow<CommonReportDetailData> {
  numTexts!: Part<readonly Label[]>;
  list?: ListView<CommonReportDetailData>;

  onBindItem(index: number, { selfReportData: hero }: CommonReportDetailData): void {
    const owner = this.list?.getParentView<Pick<ReportRowOwner, 'maxima'>>();
    if (!owner) return;
    this.showHero(index, hero, owner.maxima, BOSS_BAR_LENGTH);
    for (const [i, text] of this.numTexts.entries()) text.string = convertNumWithKeepCount(hero?.stats[i], 2);
  }
}
