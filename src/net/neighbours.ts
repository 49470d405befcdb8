import type { PlatformUtility } from '../platform/hosts/PlatformUtility';
import type { pb } from '../protocol/pb';
import type { ViewForm, ViewFormName } from '../ui/lists/ViewForms';
import type { GameUIManager } from '../ui/views/GameUIManager';

/**
 * What the network asks of rooms that stand later. Whoever builds one of them takes its entry over: the type then comes from the real
 * thing.
 */
declare module '../framework/services' {
  interface Services {
    GameUIManager: GameUIManager;
    ViewForms: Readonly<Record<ViewFormName, ViewForm>>;
    PlatformUtility: typeof PlatformUtility;
    MenuViewManager: {
      readonly NoticeList: pb.NoticeBarMsg[];
      getMenuViewCtrlWithPageEnum(page: number): MenuCtrl | null | undefined;
      addMenuItemData(item: object, page: number): void;
    };
  }
}

interface MenuCtrl {
  readonly MenuView?: { readonly noticeBarView?: { setData(notice: { priority: number; msg: string }): void } | null } | null;
  updateFuncMenu(): unknown;
}
