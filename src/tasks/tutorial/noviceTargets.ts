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

/** Maximum seconds that the tutorial waits for anything, so that the game can't get stuck. */
export const MAX_WAIT = 10;

/** Polls `find` until it returns a value. Resolves to undefined after `MAX_WAIT` seconds. */
export async function pollFor<T>(find: () => T | null | undefined, everyMS = 50): Promise<T | undefined> {
  let found: T | null | undefined;
  try {
    await Utility.waitUntil(() => !!(found = find()), MAX_WAIT * 1000, everyMS);
  } catch (error) {
    if (error instanceof Error) throw error;
  }
  return found ?? undefined;
}

/** The view if it is open. Closed views that are still in memory don't count. */
export function findOpenView(form: ViewFormName): BaseUIComponent | undefined {
  const views = GameUIManager.Instance;
  return views.isViewShowing(ViewForms[form]) ? views.getUIComponent(ViewForms[form]) : undefined;
}

type Found = object | null | undefined;
export type Finder = (point: Point, stepID: number) => Found | Promise<Found>;

const whenOpened =
  (form: ViewFormName): Finder =>
  () =>
    pollFor(() => findOpenView(form));
/** Finds a view that is open or being loaded. */
const ifOpen =
  (form: ViewFormName): Finder =>
  () =>
    GameUIManager.Instance.isViewShowing(ViewForms[form]) ? pollFor(() => findOpenView(form)) : undefined;
/** Finds the hero page. `getNoviceNode` also switches to it. */
const heroesPage: Finder = (point, stepID) =>
  pollFor(() => {
    const view = findOpenView('HeroManagementView');
    return view instanceof HeroManagementView ? view.getNoviceNode(point, stepID) : undefined;
  });
const findDetailPage = (page: 'upgradeLevelView' | 'heroEquipMainView'): Found => {
  const view = findOpenView('HeroDetailView');
  return view instanceof HeroDetailView ? view[page] : undefined;
};
/** Finds a page once it knows the node that the step points at, which it may not do before its data arrives. */
const whenFilled =
  (find: () => Found): Finder =>
  (point, stepID) =>
    pollFor(() => {
      const page = find();
      return isTarget(page) && page.getNoviceStepNode(point, stepID) !== undefined ? page : undefined;
    });
const mapButtons: Finder = () => GameMapManager.Instance.WorldMapManager?.MapButtonView;
const menu: Finder = () => MenuViewManager.Instance.getMenuViewCtrlWithPageEnum(MenuPageEnum.MAIN)?.MenuView;

/** Finders for the components at which the tutorial points. */
export const targets = {
  mapButtons,
  menu,
  heroesPage,
  story: ifOpen('MainTaskView'),
  heroes: ifOpen('HeroManagementView'),
  detail: ifOpen('HeroDetailView'),
  levelPage: () => pollFor(() => findDetailPage('upgradeLevelView')),
  equipmentPage: whenFilled(() => findDetailPage('heroEquipMainView')),
  equipmentTip: ifOpen('PropEquipTipView'),
  city: whenOpened('MainCityView'),
  pub: whenOpened('PubMainView'),
  training: whenFilled(() => findOpenView('TrainingGroundView')),
  trainingPopup: whenOpened('TrainingAttrPopupView'),
  teleport: whenOpened('TeleportSelectView'),
};

const isTarget = (found: Found): found is NoviceTarget => !!found && 'getNoviceStepNode' in found && 'noviceStepNodeClickFunction' in found;

export async function findTarget(finder: Finder | undefined, point: Point, stepID: number): Promise<NoviceTarget | undefined> {
  const found = await finder?.(point, stepID);
  return isTarget(found) ? found : undefined;
}
