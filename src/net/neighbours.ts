import type { pb } from '../protocol/pb';
import type { ViewForm, ViewFormName } from '../ui/lists/ViewForms';

/**
 * What the network asks of rooms that stand later. Whoever builds one of them takes its entry over: the type then comes from the real
 * thing.
 */
declare module '../framework/services' {
  interface Services {
    GameUIManager: { isViewShowing(form: ViewForm): boolean; getShowingView(form: ViewForm): unknown };
    ViewForms: Readonly<Record<ViewFormName, ViewForm>>;
    PlatformUtility: { restartGame(): void };

    PayModule: { onReceiveDelivery(body: pb.BroadcastOrderDelivery): unknown };
    ActivityModule: {
      readonly Data: { readonly activityDataList: readonly { readonly scheduleID: number }[] };
      onActivityBroadcast(body: pb.BroadcastActivityInfo | null): unknown;
      removeActivityData(scheduleID: number): void;
      getActivityInfoList(): Promise<unknown>;
    };
    FeatureUnlockModule: { isFeatureUnlock(feature: pb.FEATURE_UNLOCK_TYPE): boolean };
    MenuViewManager: {
      readonly NoticeList: pb.NoticeBarMsg[];
      getMenuViewCtrlWithPageEnum(page: number): MenuCtrl | null | undefined;
    };
    GuildModule: {
      readonly Data: { readonly IsJoinedGuild: boolean };
      getGuildInfo(): Promise<unknown>;
      checkApplyListRedDot(): unknown;
    };
    GuildBossModule: { initGuildBossData(): Promise<boolean> };
  }
}

interface MenuCtrl {
  readonly MenuView?: { readonly noticeBarView?: { setData(notice: { priority: number; msg: string }): void } | null } | null;
  updateFuncMenu(): unknown;
}
