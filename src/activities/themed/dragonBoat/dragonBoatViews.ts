/*
 * Binds the shared themed views and business pages to the dragon boat festival. The entrance, menu
 * icon, business and preview views take the festival's shell from
 * `ActivityDragonBoatEntranceModule`, and the base classes do the rest. The pages and rows for the
 * fund, tasks and packs need no shell here and add nothing to their bases.
 */
import { FestivalFundPage } from '#activities/business/funds/FestivalFundPage';
import { PackItemView, PackPage } from '#activities/business/packs/PackPage';
import { TaskItemView, TaskPage } from '#activities/business/tasks/TaskPage';
import { EntranceBanner } from '#activities/collection/EntranceList';
import { ThemedBusinessView, ThemedEntranceView, ThemedMenuIconView, ThemedPreviewView } from '../shell/themedViews';
import { ActivityDragonBoatEntranceModule } from './ActivityDragonBoatEntranceModule';

/**
 * Only adds types, by merging with the `Views` interface; it registers nothing at run time. A
 * renamed view class must be renamed here, too.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    ActivityDragonBoatEntranceMainView: ActivityDragonBoatEntranceMainView;
    ActivityDragonBoatBussinessMainView: ActivityDragonBoatBussinessMainView;
    ActivityDragonBoatPreviewView: ActivityDragonBoatPreviewView;
  }
}

export class DragonBoatEntranceMenuIconView extends ThemedMenuIconView {
  /**
   * Set after the base constructor has run, so that constructor can't use `shell` yet.
   */
  protected readonly shell = ActivityDragonBoatEntranceModule.Instance.Data;
}
export class ActivityDragonBoatEntranceMainView extends ThemedEntranceView {
  protected readonly shell = ActivityDragonBoatEntranceModule.Instance.Data;
}
export class ActivityDragonBoatBussinessMainView extends ThemedBusinessView {
  protected readonly shell = ActivityDragonBoatEntranceModule.Instance.Data;
}
export class ActivityDragonBoatPreviewView extends ThemedPreviewView {
  protected readonly shell = ActivityDragonBoatEntranceModule.Instance.Data;
}

/**
 * The empty subclasses from here on give the shared pages a class name for this festival. A change
 * to a base class reaches them all.
 */
export class ActivityDragonBoatEntranceMainItem extends EntranceBanner {}
export class ActivityDragonBoatFundMainView extends FestivalFundPage {}
export class ActivityDragonBoatTaskMainView extends TaskPage {}
export class ActivityDragonBoatTaskMainItemView extends TaskItemView {}
export class ActivityDragonBoatPackMainView extends PackPage {}
export class ActivityDragonBoatPackMainItemView extends PackItemView {}
