import { type Business, pageKinds } from '#activities/business/BusinessView';
import { activitiesOf, type BannerKind, bannerOf, type EntranceItemConfig } from '#activities/collection/banners';
import type { Festival } from '#activities/collection/festivals';
import type { BaseActivityData } from '#activities/core/BaseActivityData';
import { pb } from '#protocol/pb';
import type { ViewFormName } from '#ui/lists/ViewForms';
import { RedDotModule } from '#ui/redDot/RedDotModule';

interface ShellOptions {
  readonly festival: Festival;
  /** The name of the festival's folder, and the prefix of its prefabs. */
  readonly name: string;
  readonly game: ViewFormName;
  /** The banners by entrance type, in this order. The type is also the suffix of the banner's text key. */
  readonly entranceMap: Readonly<Record<number, readonly [kind: BannerKind, picture: string]>>;
  readonly descKey: string;
  readonly reportPageID: number;
  showEntrance(): unknown;
  showPreview(): unknown;
}

/** The data for the views of a festival that has its own view classes. */
export class ThemedShell {
  readonly festival: Festival;
  readonly banners: readonly EntranceItemConfig[];
  readonly business: Business;
  readonly showEntrance: () => unknown;
  readonly showPreview: () => unknown;

  constructor({ festival, name, game, entranceMap, descKey, reportPageID, showEntrance, showPreview }: ShellOptions) {
    const { members, dots, currency } = festival;
    const textures = `Activity/${name}/Textures`;
    const pages = { fund: 'Fund', task: 'Task', pack: 'Pack' };
    this.festival = festival;
    this.showEntrance = showEntrance;
    this.showPreview = showPreview;
    this.banners = Object.entries(entranceMap).map(([type, [kind, picture]]) =>
      bannerOf(festival, game, kind, { bannerPath: `${textures}/Entrance/Bg/${picture}`, descLangKey: descKey + type }),
    );
    const tabs = pageKinds.map((kind, index) => ({
      activityType: members[kind],
      btnLangKey: `dragon_boat_bussiness_tittle_${kind}`,
      redDotEnum: dots[kind],
      reportPageID,
      prefabPath: `Activity/${name}/Prefabs/${pages[kind]}/${name}${pages[kind]}MainView`,
      bgPath: `${textures}/Bussiness/ActivityBg/activity_bg_${index}`,
      selectedPath: `${textures}/Bussiness/ActivityBg/btn_tab_${index}`,
    }));
    this.business = { tabs, currency, tasksInViewBelow: [pb.TASK_TYPE.TASK_TYPE_DRAGON_BOAT_LOTTERY_NUM] };
  }

  /** The festival's store. Its start and end count for the whole festival. */
  getEntranceActivityType(): pb.ACTIVITY_TYPE {
    return this.festival.members.store;
  }
  get store(): BaseActivityData | undefined {
    return activitiesOf([this.getEntranceActivityType()]).at(0);
  }

  /** Connects the festival's badges. The icon's badge doesn't include the lottery's own one. */
  registerRedDots(): void {
    const { icon, lottery, business, sign, holiday, fund, pack, task } = this.festival.dots;
    for (const child of [sign, holiday, fund, pack, task]) RedDotModule.Instance.registerWithChild(icon, child);
    for (const child of [fund, pack, task]) RedDotModule.Instance.registerWithChild(business, child);
    RedDotModule.Instance.registerWithChild(lottery, business);
  }
}
