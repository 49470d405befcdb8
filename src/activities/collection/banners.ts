import { GameTime } from '#framework/clock/GameTime';
import type { pb } from '#protocol/pb';
import { ExchangeShopHelpTool } from '#shop/exchange/ExchangeShopHelpTool';
import { type ViewFormName, ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { BaseActivityData } from '../core/BaseActivityData';
import { isLive } from '../core/entrances';
import { ActivityModule } from '../live/ActivityModule';
import { boardKinds, type Festival } from './festivals';

export type BannerKind = 'sign' | 'holiday' | 'lottery' | 'rank' | 'store';

/** A banner on a festival's entrance. */
export interface EntranceItemConfig {
  readonly kind: BannerKind;
  /** The banner is listed while one of these activities is running. */
  readonly checkActivityTypes: readonly pb.ACTIVITY_TYPE[];
  readonly bannerPath: string;
  /** The badge's id; 0 for none. */
  readonly redDotEnum: number;
  readonly tittleLangKey: string;
  readonly descLangKey: string;
  clickFunc(): unknown;
}

/** The known activities of these types, in the same order. They may not have begun yet, or may be over. */
export const activitiesOf = (types: readonly pb.ACTIVITY_TYPE[]): BaseActivityData[] =>
  types.flatMap(type => ActivityModule.Instance.Data.getActivityDataByActivityType(type) ?? []);

/** The first of these activities that has begun and hasn't closed. */
export function checkActivityIsExist(types: readonly pb.ACTIVITY_TYPE[]): BaseActivityData | undefined {
  const now = GameTime.getGameTime();
  return activitiesOf(types).find(({ starTime, closeTime }) => starTime <= now && now < closeTime);
}

function showRanks({ members, ranks }: Festival): unknown {
  const rankTypes = boardKinds.filter(kind => isLive(members[kind])).map(kind => ranks[kind]);
  return rankTypes.length > 0 && GameViewCtrl.Instance.showActivityRankMainView({ rankTypes });
}
const showStore = ({ storeType }: Festival) =>
  GameViewCtrl.Instance.showBlackMarketView({ showType: ExchangeShopHelpTool.GetFirstType(storeType), secondType: storeType });

/** Creates a banner's description. `game` is the view of the festival's lottery. */
export function bannerOf(
  festival: Festival,
  game: ViewFormName,
  kind: BannerKind,
  look: Pick<EntranceItemConfig, 'bannerPath' | 'descLangKey'>,
): EntranceItemConfig {
  const { members, dots, key } = festival;
  const targets: Record<BannerKind, [pb.ACTIVITY_TYPE[], dot: number, () => unknown]> = {
    sign: [
      [members.sign],
      dots.sign,
      () => GameUIManager.Instance.showView(ViewForms.CommonSevenDaySignView, { activityType: members.sign }),
    ],
    holiday: [[members.holiday], dots.holiday, () => GameUIManager.Instance.showView(ViewForms.DragonBoatHolidayView, members.holiday)],
    lottery: [[members.lottery], dots.lottery, () => GameUIManager.Instance.showView(ViewForms[game])],
    rank: [[members.selfRank, members.serverRank], 0, () => showRanks(festival)],
    store: [[members.store], 0, () => showStore(festival)],
  };
  const [checkActivityTypes, redDotEnum, clickFunc] = targets[kind];
  return { kind, checkActivityTypes, redDotEnum, clickFunc, tittleLangKey: `festival_${key}_${kind}`, ...look };
}
