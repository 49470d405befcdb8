import { Utility } from '#framework/util/Utility';
import { HeroDetailView } from '#heroes/team/detail/HeroDetailView';
import { HeroManagementView } from '#heroes/team/manage/HeroManagementView';
import { GameMapManager } from '#map/core/GameMapManager';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { MenuPageEnum } from '#ui/lists/MenuPageEnum';
import { type ViewFormName, ViewForms } from '#ui/lists/ViewForms';
import { MenuViewManager } from '#ui/menu/MenuViewManager';
import { NoviceStartPoint as Point } from '#ui/menu/NoviceStartPoint';
import type { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameUIManager } from '#ui/views/GameUIManager';

/** Seconds after which the tutorial goes on without what it waits for: it must never lock the game. */
export const PATIENCE = 10;

/** What `find` gives, as soon as it gives something; nothing when that takes too long. */
export async function patiently<T>(find: () => T | null | undefined, everyMS = 50): Promise<T | undefined> {
  let found: T | null | undefined;
  try {
    await Utility.waitUntil(() => !!(found = find()), PATIENCE * 1000, everyMS);
  } catch (error) {
    if (error instanceof Error) throw error;
  }
  return found ?? undefined;
}

/** Not one that is closed and only kept. */
export function loadedView(form: ViewFormName): BaseUIComponent | undefined {
  const views = GameUIManager.Instance;
  return views.isViewShowing(ViewForms[form]) ? views.getUIComponent(ViewForms[form]) : undefined;
}

type Found = object | null | undefined;
type Finder = (point: Point, stepID: number) => Found | Promise<Found>;

const awaited =
  (form: ViewFormName): Finder =>
  () =>
    patiently(() => loadedView(form));
/** One that is on its way counts. */
const ifOpen =
  (form: ViewFormName): Finder =>
  () =>
    GameUIManager.Instance.isViewShowing(ViewForms[form]) ? patiently(() => loadedView(form)) : undefined;
/** Asking for the page turns to it. */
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
const [story, heroes, detail] = [ifOpen('MainTaskView'), ifOpen('HeroManagementView'), ifOpen('HeroDetailView')];
const [city, pub] = [awaited('MainCityView'), awaited('PubMainView')];
const [training, trainingPopup] = [awaited('TrainingGroundView'), awaited('TrainingAttrPopupView')];

/** By script and step id: who knows the node for the finger. */
const finders: Readonly<Partial<Record<Point, Readonly<Record<number, Finder | undefined>>>>> = {
  [Point.NoviceNewStart]: { 3: city },
  [Point.NoviceNewTraining]: { 2: city },
  [Point.NoviceAttackTips]: { 1: mapButtons },
  [Point.NoviceHelpHero]: { 2: mapButtons },
  [Point.NoviceHelpHeroAfter]: { 3: story, 5: story },
  [Point.NoviceGoNextMap]: { 2: mapButtons },
  [Point.NoviceNewMap]: { 1: mapButtons },
  [Point.NovicePub]: { 1: mapButtons, 4: pub, 5: pub },
  [Point.NoviceTraining]: { 1: mapButtons, 4: training, 5: trainingPopup },
  [Point.NoviceShouhuling]: { 1: mapButtons },
  [Point.NoviceAdvancedTraining]: { 3: training, 4: trainingPopup },
  [Point.NoviceHelpLastHero]: { 1: story },
  [Point.NoviceSelectHero]: { 1: menu },
  [Point.NoviceHeroEquipment]: {
    3: menu,
    4: heroesPage,
    5: detail,
    6: detailPage('heroEquipMainView'),
    7: ifOpen('PropEquipTipView'),
    8: detail,
    9: heroes,
  },
  [Point.NoviceUpgradeHero]: {
    3: menu,
    4: heroesPage,
    5: detailPage('upgradeLevelView'),
    6: detail,
    7: heroesPage,
    8: heroes,
    10: menu,
    11: awaited('TeleportSelectView'),
  },
};

const isTarget = (found: Found): found is NoviceTarget => !!found && 'getNoviceStepNode' in found && 'noviceStepNodeClickFunction' in found;

export async function findTarget(point: Point, stepID: number): Promise<NoviceTarget | undefined> {
  const finder = point === Point.NoviceMainTask ? story : finders[point]?.[stepID];
  const found = await finder?.(point, stepID);
  return isTarget(found) ? found : undefined;
}

/** By script: the step that points at a button on the map, and the building whose button in the town's overlay takes its place. */
export const mapButtonSteps: Readonly<Partial<Record<Point, readonly [stepID: number, buildingID?: number]>>> = {
  [Point.NoviceNewStart]: [3, 4000003],
  [Point.NovicePub]: [1, 4000003],
  [Point.NoviceNewTraining]: [2, 4000002],
  [Point.NoviceTraining]: [1, 4000002],
  [Point.NoviceShouhuling]: [1, 4000005],
  [Point.NoviceAttackTips]: [1],
  [Point.NoviceHelpHero]: [2],
  [Point.NoviceGoNextMap]: [2],
  [Point.NoviceNewMap]: [1],
};
