/*
 * Turns sets of view classes into prefab folders. `themedFolder` and `modeFolder` each list paths
 * with a function that builds the page, and `folderOf` wraps that list for the engine. The pages
 * themselves come from the shared builders, and `view` joins a frame to its component and parts.
 * Makers run when a prefab is asked for, so each call builds a new tree, while looks and settings
 * are worked out once per folder. A caller supplies the name that goes into the paths.
 */
import type { BusinessView } from '#activities/business/BusinessView';
import type { FundPage } from '#activities/business/funds/FundPage';
import { type EntranceBanner, EntranceList } from '#activities/collection/EntranceList';
import type { Festival } from '#activities/collection/festivals';
import { PreviewCard } from '#activities/collection/PreviewCard';
import type { BuyPreview } from '#activities/common/BuyPreview';
import type { ModeFundItemView } from '#activities/themed/modes/modeFundViews';
import type { ThemedEntranceView, ThemedPreviewView } from '#activities/themed/shell/themedViews';
import { themeOfFestival } from '#art/folders/festivals';
import type { Theme } from '#art/scenes/themes';
import type { PrefabFunction } from '#engine/assets/prefab';
import { type PrefabFolder, prefabFolder } from '#engine/assets/prefabFolder';
import type { ComponentType } from '#engine/component';
import { buyPreview, ladderRow } from '#kit/ladder';
import { attach } from '#kit/node';
import { sprite } from '#kit/show';
import { view } from '#resources/Common/view';
import { businessScreen, festivalFundPage, fundPage, type PackViews, packPage, type TaskViews, taskPage } from './business';
import { entranceList, entranceScreen, previewCard, previewWindow } from './entrance';

/** Prefab folders of festivals that share their views, but register them under names of their own. */

function folderOf(prefabs: Readonly<Record<string, PrefabFunction>>): PrefabFolder {
  // Each path gets the prefix `Prefabs/`, and each maker is wrapped as a `default` export, the
  // shape of a prefab module. So `Fund/AFundMainView` is registered as
  // `Prefabs/Fund/AFundMainView`.
  return prefabFolder(Object.fromEntries(Object.entries(prefabs).map(([path, make]) => [`Prefabs/${path}`, { default: make }])));
}

/**
 * The views that both kinds of folder need. `tasks` and `packs` go unchanged to `taskPage` and
 * `packPage`, which take the page and row classes together.
 */
interface HubViews {
  Hub: ComponentType<BusinessView>;
  Fund: ComponentType<FundPage>;
  tasks: TaskViews;
  packs: PackViews;
}

function hub(Hub: HubViews['Hub']) {
  const { frame, parts } = businessScreen();
  return view(frame, Hub, parts);
}

interface ThemedViews extends HubViews {
  festival: Festival;
  Entrance: ComponentType<ThemedEntranceView>;
  Banner: ComponentType<EntranceBanner>;
  Preview: ComponentType<ThemedPreviewView>;
}

/**
 * The keys are the exact paths under which the pages are found, spelling included. Changing a
 * letter in one means changing whatever asks for it.
 */
export function themedFolder(name: string, { festival, Entrance, Banner, Preview, Hub, Fund, tasks, packs }: ThemedViews): PrefabFolder {
  // Worked out once and shared by the makers below. `entranceList`, `previewCard` and
  // `festivalFundPage` take the festival itself instead.
  const look = themeOfFestival(festival);
  return folderOf({
    [`${name}EntranceMainView`]: () => {
      // The list is used twice: as the content of the screen, which puts it in the tree, and as a
      // part, which gives the entrance view a reference to it.
      const list = entranceList(EntranceList, Banner, festival);
      return view(entranceScreen(list, look).frame, Entrance, { list });
    },
    [`${name}PreviewView`]: () => {
      // As with the entrance list, the card is both placed in the window and handed to the view.
      const card = previewCard(PreviewCard, festival);
      return view(previewWindow(card).frame, Preview, { card });
    },
    [`${name}BussinessMainView`]: () => hub(Hub),
    [`Fund/${name}FundMainView`]: () => festivalFundPage(Fund, festival),
    [`Task/${name}TaskMainView`]: () => taskPage(tasks, look),
    [`Pack/${name}PackMainView`]: () => packPage(packs, look),
  });
}

/**
 * A mode has no festival to take a theme or names from, so the look, the fund's name and its
 * tracks are passed in.
 */
interface ModeViews extends HubViews {
  look: Theme;
  fundName: string;
  tracks: string;
  Level: ComponentType<ModeFundItemView>;
  Pay: ComponentType<BuyPreview>;
}

/**
 * The icon sprite is made here, not in `ladderRow`, because the component needs a reference to it
 * under the name `iconSprite`. It starts without a picture.
 */
function modeLevel(Level: ModeViews['Level']): ModeFundItemView {
  const iconSprite = sprite(null, 44);
  const { root, parts } = ladderRow({ icon: iconSprite });
  return attach(root, Level, { ...parts, iconSprite });
}

export function modeFolder(name: string, { look, fundName, tracks, Hub, Fund, Level, Pay, tasks, packs }: ModeViews): PrefabFolder {
  // One settings object serves every call of the fund page's maker. It must hold no nodes, which
  // is why `level` is a function that builds a new row each time.
  const fund = { title: fundName, benefit: 500, tracks, level: () => modeLevel(Level) };
  return folderOf({
    [`${name}ActivityMainView`]: () => hub(Hub),
    [`${name}FundActivityPayView`]: () => {
      const { frame, parts } = buyPreview(fundName, look, '一次购买', '已达成的目标可以立即补领');
      return view(frame, Pay, parts);
    },
    [`Fund/${name}FundActivityMainView`]: () => fundPage(Fund, look, fund),
    [`Task/${name}TaskMainView`]: () => taskPage(tasks, look),
    [`Pack/${name}PackMainView`]: () => packPage(packs, look),
  });
}
