/*
 * Defines pop-up controllers for the series after the login. Most are classes built by
 * `simpleCtrl` from a condition, a view form and, where needed, a special way to open the view.
 * `AutoPopupPeakArenaCtrl` is written out because its condition depends on a reply from the
 * server, parts of which its view needs too. In both cases the view gets `complete` as its
 * callback for closing; the series doesn't go on to the next pop-up until that is called.
 */
import { assets } from '#engine/assets/assets';
import { GameTime } from '#framework/clock/GameTime';
import { GameCardID, UserSourceEnum } from '#framework/lists/MainConst';
import { StorageKey } from '#framework/lists/StorageKey';
import { services } from '#framework/services';
import { Utils } from '#framework/util/Utils';
import { GameNetService } from '#net/GameNetService';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { pb } from '#protocol/pb';
import { NoticeInGameModule } from '#social/notices/NoticeInGameModule';
import { type ViewFormName, ViewForms } from '#ui/lists/ViewForms';
import type { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { ActivityModule } from '../live/ActivityModule';
import { AutoPopupBaseCtrl, type ResultCallback } from './AutoPopupBaseCtrl';

const A = pb.ACTIVITY_TYPE;
const views = GameViewCtrl.Instance;

/** Creates a controller for a pop-up whose condition can be checked without a request. */
export const simpleCtrl = (
  isDue: () => boolean,
  form: ViewFormName,
  open = (onClose: () => void): Promise<BaseUIComponent | undefined> => GameUIManager.Instance.showView(ViewForms[form], onClose),
) =>
  class extends AutoPopupBaseCtrl {
    /**
     * Answers within the same call, so the base class stops its timer at once and the time-out
     * can't strike.
     */
    protected override onCheckoutCondition(answer: ResultCallback): void {
      answer(isDue());
    }
    /**
     * Uses the same condition, but only to decide on the preload. A pop-up that isn't due yet may
     * still open, because the condition is checked again when its turn comes.
     */
    protected override isNeedPreLoad(answer: ResultCallback): void {
      answer(isDue());
    }
    protected override onPreAutoPopupCtrl(): void {
      // Ignores a failure: the view is loaded again when it opens.
      assets.preload(ViewForms[form].assetPath).catch(() => {});
    }
    /**
     * `complete` is an arrow function in a field, so it can be handed over without binding.
     */
    protected override onDealAutoPopupCtrl(): Promise<BaseUIComponent | undefined> {
      return open(this.complete);
    }
  };

/** Creates a function that checks whether the current time is between two times of the activity. */
export const isWithinTimes = (type: pb.ACTIVITY_TYPE, from: 'previewTime' | 'starTime', until: 'endTime' | 'closeTime') => (): boolean => {
  // Looked up on each call, since the conditions themselves are created while this module loads.
  const data = ActivityModule.Instance.Data.getActivityDataByActivityType(type);
  const now = GameTime.getGameTime();
  // Both limits are exclusive: between 100 and 200, the times 101 to 199 pass, but 100 and 200
  // don't. An unknown activity is never due.
  return !!data && data[from] < now && now < data[until];
};
/** Creates a function that checks whether the game was started from this card of the host. */
const isLaunchedFrom = (card: number) => (): boolean => {
  // The card's number counts only together with the source; the same number from another source
  // doesn't match.
  const [source, id] = PlatformUtility.getLaunchID();
  return source === UserSourceEnum.GameCard && id === card;
};
/**
 * The unlock is tested first, so the notices are only read once the feature is open to the player.
 */
const hasNotices = (): boolean =>
  services.FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_GAME_NOTICE) &&
  NoticeInGameModule.Instance.Data.getItemDatas().length > 0;

export const AutoPopupNoticeCtrl = simpleCtrl(hasNotices, 'NoticeInGameView');
export const AutoPopupServer100Ctrl = simpleCtrl(
  isWithinTimes(A.ACTIVITY_TYPE_SERVER_100, 'previewTime', 'endTime'),
  'Server100PlayPreviewView',
);
export const AutoPopupHavocTempleCtrl = simpleCtrl(
  isWithinTimes(A.ACTIVITY_TYPE_HAVOC_TEMPLE, 'previewTime', 'endTime'),
  'HavocTemplePlayPreviewView',
);
export const AutoPopupThreeKingDomsCtrl = simpleCtrl(
  isWithinTimes(A.ACTIVITY_TYPE_THREE_KINGDOMS, 'previewTime', 'endTime'),
  'ThreeKingDomsPlayPreviewView',
);
/**
 * Can open until `closeTime`, whereas the previews above stop at `endTime`.
 */
export const AutoPopupDragonBoatCtrl = simpleCtrl(
  isWithinTimes(A.ACTIVITY_TYPE_UNIVERSAL_STORE_DRAGON_BOAT, 'previewTime', 'closeTime'),
  'ActivityDragonBoatPreviewView',
);
export const AutoPopupEnergyForestCtrl = simpleCtrl(
  isWithinTimes(A.ACTIVITY_TYPE_UNIVERSAL_STORE_ENERGY_FOREST, 'previewTime', 'closeTime'),
  'ActivityEnergyForestPreviewView',
);
export const AutoPopupPubUpPreviewCtrl = simpleCtrl(
  isWithinTimes(A.ACTIVITY_TYPE_HERO_PUB_UP, 'previewTime', 'closeTime'),
  'ActivityPubUpPreviewView',
);
/**
 * Waits for `starTime`, so it doesn't open during the preview phase. The form's name still
 * determines what is preloaded, although the view is opened by its own function.
 */
export const AutoPopupLimitPackage = simpleCtrl(
  isWithinTimes(A.ACTIVITY_TYPE_LIMIT_PACKAGE, 'starTime', 'endTime'),
  'LimitPackagePopup',
  onClose => views.showLimitPackagePopup(0, onClose),
);
/**
 * Depends only on how the game was started, not on any activity times.
 */
export const AutoPopupNoviceSignCtrl = simpleCtrl(isLaunchedFrom(GameCardID.NoviceSignIn), 'NoviceSignView');
export const AutoPopupGrowthFundCtrl = simpleCtrl(isLaunchedFrom(GameCardID.GrowthFund), 'FundView', onClose =>
  views.showFundView(A.ACTIVITY_TYPE_GROWTH_FUND, onClose),
);

const { PEAK_ARENA_STATUS_INIT, PEAK_ARENA_STATUS_INPROGRESS } = pb.PEAK_ARENA_STATUS_TYPE;

/** Announces a season that is still in preparation, unless the player has disabled this pop-up for today. */
export class AutoPopupPeakArenaCtrl extends AutoPopupBaseCtrl {
  /**
   * Filled by `ask` while the condition is checked, and read when the view opens. The view
   * therefore shows the same reply that the decision was based on.
   */
  private status: pb.PEAK_ARENA_STATUS_TYPE = PEAK_ARENA_STATUS_INIT;
  private fightStartTime = 0;

  protected override onCheckoutCondition(answer: ResultCallback): void {
    // The local checks come first, so that no request is sent if either fails. An answer that
    // arrives after the base class's time-out is ignored.
    if (Utils.isTodayPassedByKey(StorageKey.PEAK_ARENA_DAILY_SHOW_PREVIEW, false) && services.PeakArenaModule.peakSystemIsOpen())
      void this.ask().then(answer);
    else answer(false);
  }
  protected override onDealAutoPopupCtrl(): Promise<BaseUIComponent | undefined> {
    return views.showPeakArenaPreviewView(this.status, this.fightStartTime, this.complete);
  }

  private async ask(): Promise<boolean> {
    const reply = await GameNetService.Instance.sendReq(new pb.GetPeakArenaInfoReq());
    // A missing reply gives undefined here, which also differs from 0, so it counts as a failure.
    if (reply?.Head?.Code !== 0 || !reply.SeasonInfo) return false;
    this.status = reply.SeasonInfo.SeasonStatus;
    this.fightStartTime = reply.SeasonInfo.FightStartTime;
    // Relies on the numeric order of the statuses: those below `PEAK_ARENA_STATUS_INPROGRESS`
    // pass, except the initial one.
    return this.status !== PEAK_ARENA_STATUS_INIT && this.status < PEAK_ARENA_STATUS_INPROGRESS;
  }
}
