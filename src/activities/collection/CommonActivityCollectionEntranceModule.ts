/*
 * Turns the table of festivals into ready-made settings for their entrance banners and business
 * pages, and opens those pages on request. The settings are built once, when the module is loaded,
 * and kept in a map under the collection type. Views and icons look them up with getEntranceConfig
 * and must cope with undefined for an unknown type. Whether an activity is running isn't stored
 * here but checked at the time of use.
 */
import { provide } from '#framework/services';
import { languages } from '#framework/text/languages';
import { BaseModule } from '#net/BaseModule';
import { COMMON_ACTIVITY_COLLECTION_TYPE } from '#ui/jump/COMMON_ACTIVITY_COLLECTION_TYPE';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { type BusinessTab, pageKinds } from '../business/BusinessView';
import { COMMON_ACTIVITY_BUSSINESS_TYPE } from '../business/COMMON_ACTIVITY_BUSSINESS_TYPE';
import type { BaseActivityData } from '../core/BaseActivityData';
import { isLive } from '../core/entrances';
import { activitiesOf, type BannerKind, bannerOf, type EntranceItemConfig } from './banners';
import { COLLECTION_FOLDER, collections, pageFolderOf } from './collections';

declare module '#framework/services' {
  interface Services {
    CommonActivityCollectionEntranceModule: CommonActivityCollectionEntranceModule;
  }
}

export interface CommonActivityCollectionBussinessConfig extends BusinessTab {
  readonly bussinessType: COMMON_ACTIVITY_BUSSINESS_TYPE;
}

export interface CommonActivityCollectionEntranceConfig {
  /**
   * Badge on the festival's menu icon; the next one belongs to the icon on the lottery's view.
   */
  readonly entranceRedDotEnum: number;
  readonly bussinessRedDotEnum: number;
  /** The set of currencies in the top bar. */
  readonly currency: string;
  readonly itemConfigs: readonly EntranceItemConfig[];
  /** The pages in the order of their tabs. Callers open a page by its index. */
  readonly bussinessConfigs: readonly CommonActivityCollectionBussinessConfig[];
}

/**
 * The order of the banners on the entrance. membersOf returns activities in this order too, and
 * the preview searches that list from either end, so a change here can also alter which activity
 * the preview picks.
 */
const bannerOrder: readonly BannerKind[] = ['lottery', 'sign', 'holiday', 'rank', 'store'];
const bussinessTypes = {
  fund: COMMON_ACTIVITY_BUSSINESS_TYPE.COMMON_ACTIVITY_BUSSINESS_TYPE_FUND,
  task: COMMON_ACTIVITY_BUSSINESS_TYPE.COMMON_ACTIVITY_BUSSINESS_TYPE_TASK,
  pack: COMMON_ACTIVITY_BUSSINESS_TYPE.COMMON_ACTIVITY_BUSSINESS_TYPE_PACK,
};

const common_activity_entrance_map = new Map<number, CommonActivityCollectionEntranceConfig>();
for (const [type, { festival, game, reportPageID }] of collections) {
  const { members, dots, currency, key } = festival;
  const bgFolder = `${COLLECTION_FOLDER}/MainActivity/Textures/Bg/${type}`;
  // A page's index in pageKinds also names its pictures: page 1 takes its background from "1" and
  // its selected tab from "btn_tab_1". Reordering pageKinds therefore means renaming the pictures,
  // besides shifting the indexes that callers pass.
  common_activity_entrance_map.set(type, {
    entranceRedDotEnum: dots.icon,
    bussinessRedDotEnum: dots.business,
    currency,
    itemConfigs: bannerOrder.map(kind =>
      bannerOf(festival, game, kind, {
        bannerPath: `${COLLECTION_FOLDER}/Entrance/Textures/Bg/${type}/${kind}`,
        descLangKey: `festival_${key}_${kind}_desc`,
      }),
    ),
    bussinessConfigs: pageKinds.map((kind, index) => ({
      activityType: members[kind],
      bussinessType: bussinessTypes[kind],
      btnLangKey: `dragon_boat_bussiness_tittle_${kind}`,
      redDotEnum: dots[kind],
      reportPageID,
      prefabPath: `${pageFolderOf(members[kind])}/ItemView`,
      bgPath: `${bgFolder}/${index}`,
      selectedPath: `${bgFolder}/btn_tab_${index}`,
    })),
  });
}

export class CommonActivityCollectionEntranceModule extends BaseModule<CommonActivityCollectionEntranceModule>() {
  getEntranceConfig(type: number): CommonActivityCollectionEntranceConfig | undefined {
    return common_activity_entrance_map.get(type);
  }
  /** The festival's activities that the client knows, including those that haven't begun or are over. */
  membersOf(type: number): BaseActivityData[] {
    // The rank banner contributes two types, the others one each. Fund, task and pack activities
    // aren't covered, as they belong to the business pages. An unknown festival gives an empty
    // list.
    return activitiesOf(this.getEntranceConfig(type)?.itemConfigs.flatMap(item => item.checkActivityTypes) ?? []);
  }
  async jump(type: COMMON_ACTIVITY_COLLECTION_TYPE, page = 0): Promise<void> {
    // The INIT value stands for no festival, so it ends here without even a message.
    if (type === COMMON_ACTIVITY_COLLECTION_TYPE.COMMON_ACTIVITY_COLLECTION_TYPE_INIT) return;
    // Undefined for an unknown festival as well as for an index outside the list, for example 3
    // when there are three pages. Both cases lead to the message below.
    const tab = this.getEntranceConfig(type)?.bussinessConfigs[page];
    // Checks the activity of the requested page alone: the fund may be over while the tasks still
    // run.
    if (tab && isLive(tab.activityType)) await GameViewCtrl.Instance.showCommonActivityCollectionBussinessMainView(type, page);
    else await GameViewCtrl.Instance.showToast(languages.activity_without);
  }
}
provide('CommonActivityCollectionEntranceModule', () => CommonActivityCollectionEntranceModule.Instance);
