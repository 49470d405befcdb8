import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import { JumpUtils } from '#ui/jump/JumpUtils';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

const { TASK_TYPE: T, JUMP_TYPE: J, FEATURE_UNLOCK_TYPE: F, ACTIVITY_TYPE: A, STORE_FIRST_TYPE: Store, PROP_ID } = pb;

/** Tab numbers of `HeroDetailView`. */
const Tab = { Awake: 1, Star: 2, Level: 3 } as const;

/** Opens the view in which a task can be done. `id` is the task's first parameter. */
type TaskJump = (id: number, closeCallback?: () => void, extra?: unknown) => unknown;

function toHero(heroID: number, selectedIdx: number): Promise<void> {
  const heroData = services.TeamModule.getHeroDataById(heroID);
  return JumpUtils.jumpTo(J.JUMP_TYPE_HERO_UPGRADE_LEVEL, { heroData, params: { selectedIdx } });
}
const toHeroTab =
  (feature: pb.FEATURE_UNLOCK_TYPE, tab: number): TaskJump =>
  heroID =>
    toHero(heroID, services.FeatureUnlockModule.isFeatureUnlock(feature) ? tab : Tab.Level);

const toSpending: TaskJump = (propID, closeCallback) => {
  if (propID === PROP_ID.PROP_ID_COIN) return JumpUtils.jumpTo(J.JUMP_TYPE_PUB, { closeCallback });
  if (propID !== PROP_ID.PROP_ID_GEM) return GameUIManager.Instance.closeAllView(ViewLayer.Popup);
  const showType = pb.BLACK_MARKET_FIRST_TYPE.BLACK_MARKET_FIRST_TYPE_DAILY;
  return JumpUtils.jumpTo(J.JUMP_TYPE_BLACK_MARKET, { showType, closeCallBack: closeCallback });
};

function tabOfBestOffers(): pb.STORE_FIRST_TYPE {
  const runs = (type: pb.ACTIVITY_TYPE) => !!services.ActivityModule.Data.getActivityDataByActivityType(type);
  if (runs(A.ACTIVITY_TYPE_NEWER_PACK)) return Store.STORE_FIRST_TYPE_NEWBIE_GIFT;
  const hasPromotion = runs(A.ACTIVITY_TYPE_DAILY_PROMOTION_PACK) || runs(A.ACTIVITY_TYPE_WEEKLY_PROMOTION_PACK);
  return hasPromotion ? Store.STORE_FIRST_TYPE_SPECIAL_OFFER_GIFT : Store.STORE_FIRST_TYPE_GEM;
}
const toShop =
  (tab: () => pb.STORE_FIRST_TYPE): TaskJump =>
  (_, closeCallback, extra) =>
    JumpUtils.jumpTo(J.JUMP_TYPE_SHOP, tab(), ViewLayer.Popup, 'Shop', closeCallback, extra);
const toOffers = toShop(tabOfBestOffers);
/** Closes the event's window. The temple's main view is open below it. */
const toTemple: TaskJump = () => GameViewCtrl.Instance.closeHavocTempleActivityMainView();

const jumps: Readonly<Partial<Record<pb.TASK_TYPE, TaskJump>>> = {
  [T.TASK_TYPE_HERO_UPGRADE_LEVEL]: heroID => toHero(heroID, Tab.Level),
  [T.TASK_TYPE_HERO_UPGRADE_STAR]: toHeroTab(F.FEATURE_UNLOCK_TYPE_HERO_UPGRADE_STAR, Tab.Star),
  [T.TASK_TYPE_HERO_AWAKE]: toHeroTab(F.FEATURE_UNLOCK_TYPE_HERO_AWAKE, Tab.Awake),
  [T.TASK_TYPE_CONSUME_PROP]: toSpending,
  [T.TASK_TYPE_PURCHASE_TIMES]: toOffers,
  [T.TASK_TYPE_PURCHASE_AMOUNT]: toOffers,
  [T.TASK_TYPE_PURCHASE_TOTAL_AMOUNT]: toOffers,
  [T.TASK_TYPE_PURCHASE_TOTAL_AMOUNT_DAY]: toOffers,
  [T.TASK_TYPE_PURCHASE_AMOUNT_TIMES]: toOffers,
  [T.TASK_TYPE_OWN_GEM_COUNT_IN_GEM_STORE]: toShop(() => Store.STORE_FIRST_TYPE_GEM),
  [T.TASK_TYPE_CHALLENGE_HAVOC_TEMPLE]: toTemple,
  [T.TASK_TYPE_KILL_HAVOC_TEMPLE_BOSS]: toTemple,
  [T.TASK_TYPE_KILL_HAVOC_TEMPLE_MONSTER]: toTemple,
  [T.TASK_TYPE_ARRIVE_HAVOC_TEMPLE_LEVEL]: toTemple,
};

/** Jumps to the place where an activity's task can be done. */
export const TaskJumpUtils = {
  /**
   * Opens the view in which tasks of this type can be done. Does nothing for most types. `closeCallback` is passed to the opened view,
   * `extra` to the shop.
   */
  startJump(taskType: pb.TASK_TYPE, params?: readonly number[] | null, closeCallback?: () => void, extra?: unknown): void {
    jumps[taskType]?.(params?.[0] ?? 0, closeCallback, extra);
  },
  jumpToUpgradeLevel(heroID: number): void {
    void toHero(heroID, Tab.Level);
  },
};
