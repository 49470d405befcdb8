import { Utility } from '#framework/util/Utility';
import { HeroDetailView } from '#heroes/team/detail/HeroDetailView';
import { HeroManagementView } from '#heroes/team/manage/HeroManagementView';
import { GameMapManager } from '#map/GameMapManager';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { MenuPageEnum } from '#ui/lists/MenuPageEnum';
import { type ViewFormName, ViewForms } from '#ui/lists/ViewForms';
import { MenuViewManager } from '#ui/menu/MenuViewManager';
import type { NoviceStartPoint as Point } from '#ui/menu/NoviceStartPoint';
import type { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameUIManager } from '#ui/views/GameUIManager';

/** Seconds after which the tutorial goes on without what it waits for: it must never lock the game. */
export const PATIENCE = 10;

/** Calls `find` until it gives something. Undefined when that takes too long. */
export async function patiently<T>(find: () => T | null | undefined, everyMS = 50): Promise<T | undefined> {
  let found: T | null | undefined;
  try {
    await Utility.waitUntil(() => !!(found = find()), PATIENCE * 1000, everyMS);
  } catch (error) {
    if (error instanceof Error) throw error;
  }
  return found ?? undefined;
}

/** A view that is open, not one that is closed and only kept. */
export function loadedView(form: ViewFormName): BaseUIComponent | undefined {
  const views = GameUIManager.Instance;
  return views.isViewShowing(ViewForms[form]) ? views.getUIComponent(ViewForms[form]) : undefined;
}

type Found = object | null | undefined;
export type Finder = (point: Point, stepID: number) => Found | Promise<Found>;

const awaited =
  (form: ViewFormName): Finder =>
  () =>
    patiently(() => loadedView(form));
/** Finds a view only if it is open or on its way. */
const ifOpen =
  (form: ViewFormName): Finder =>
  () =>
    GameUIManager.Instance.isViewShowing(ViewForms[form]) ? patiently(() => loadedView(form)) : undefined;
/** Finds the page of heroes. Asking for the page also turns to it. */
const heroesPage: Finder = (point, stepID) =>
  patiently(() => {
    const view = loadedView('HeroManagementView');
    return view instanceof HeroManagementView ? view.getNoviceNode(point, stepID) : undefined;
  });
const detailPage =
  (page: 'upgradeLevelView' | 'heroEquipMainView'): Finder =>
  () =>
    patiently(() => {
      const view = loadedView('HeroDetailView');
      return view instanceof HeroDetailView ? view[page] : undefined;
    });
const mapButtons: Finder = () => GameMapManager.Instance.WorldMapManager?.MapButtonView;
const menu: Finder = () => MenuViewManager.Instance.getMenuViewCtrlWithPageEnum(MenuPageEnum.MAIN)?.MenuView;

/** Finders of the components that know the node for the finger. */
export const targets = {
  mapButtons,
  menu,
  heroesPage,
  story: ifOpen('MainTaskView'),
  heroes: ifOpen('HeroManagementView'),
  detail: ifOpen('HeroDetailView'),
  levelPage: detailPage('upgradeLevelView'),
  equipmentPage: detailPage('heroEquipMainView'),
  equipmentTip: ifOpen('PropEquipTipView'),
  city: awaited('MainCityView'),
  pub: awaited('PubMainView'),
  training: awaited('TrainingGroundView'),
  trainingPopup: awaited('TrainingAttrPopupView'),
  teleport: awaited('TeleportSelectView'),
};

const isTarget = (found: Found): found is NoviceTarget => !!found && 'getNoviceStepNode' in found && 'noviceStepNodeClickFunction' in found;

export async function findTarget(finder: Finder | undefined, point: Point, stepID: number): Promise<NoviceTarget | undefined> {
  const found = await finder?.(point, stepID);
  return isTarget(found) ? found : undefined;
}
