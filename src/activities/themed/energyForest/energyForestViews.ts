/*
 * Binds the shared themed views and business pages to the energy forest festival. Four views get
 * the festival's shell from `ActivityEnergyForestEntranceModule`, so they work on the same object
 * as the module that registers its red dots. The remaining classes inherit everything from the
 * shared pages and rows.
 */
import { FestivalFundPage } from '#activities/business/funds/FestivalFundPage';
import { PackItemView, PackPage } from '#activities/business/packs/PackPage';
import { TaskItemView, TaskPage } from '#activities/business/tasks/TaskPage';
import { EntranceBanner } from '#activities/collection/EntranceList';
import { ThemedBusinessView, ThemedEntranceView, ThemedMenuIconView, ThemedPreviewView } from '../shell/themedViews';
import { ActivityEnergyForestEntranceModule } from './ActivityEnergyForestEntranceModule';

/**
 * Merges the three views into the `Views` interface for type checking only. The names must follow
 * the classes if those are renamed.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    ActivityEnergyForestEntranceMainView: ActivityEnergyForestEntranceMainView;
    ActivityEnergyForestBussinessMainView: ActivityEnergyForestBussinessMainView;
    ActivityEnergyForestPreviewView: ActivityEnergyForestPreviewView;
  }
}

export class EnergyForestEntranceMenuIconView extends ThemedMenuIconView {
  /**
   * Each new view reads the singleton's `Data` here, after the base constructor. Base class code
   * may use `shell` only from later calls on.
   */
  protected readonly shell = ActivityEnergyForestEntranceModule.Instance.Data;
}
export class ActivityEnergyForestEntranceMainView extends ThemedEntranceView {
  protected readonly shell = ActivityEnergyForestEntranceModule.Instance.Data;
}
export class ActivityEnergyForestBussinessMainView extends ThemedBusinessView {
  protected readonly shell = ActivityEnergyForestEntranceModule.Instance.Data;
}
export class ActivityEnergyForestPreviewView extends ThemedPreviewView {
  protected readonly shell = ActivityEnergyForestEntranceModule.Instance.Data;
}

/**
 * These classes have no code of their own. Behaviour meant for this festival alone belongs here,
 * because the base classes serve other festivals, too.
 */
export class ActivityEnergyForestEntranceMainItem extends EntranceBanner {}
export class ActivityEnergyForestFundMainView extends FestivalFundPage {}
export class ActivityEnergyForestTaskMainView extends TaskPage {}
export class ActivityEnergyForestTaskMainItemView extends TaskItemView {}
export class ActivityEnergyForestPackMainView extends PackPage {}
export class ActivityEnergyForestPackMainItemView extends PackItemView {}
