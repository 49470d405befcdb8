import type { BusinessView } from '#activities/business/BusinessView';
import type { FundPage } from '#activities/business/funds/FundPage';
import type { BuyPreview } from '#activities/common/BuyPreview';
import { ModeFundItemView } from '#activities/themed/modes/modeFundViews';
import type { ThemedShell } from '#activities/themed/shell/ThemedShell';
import { ThemedBusinessView, ThemedEntranceView, ThemedPreviewView } from '#activities/themed/shell/themedViews';
import { themeOfFestival } from '#art/folders/festivals';
import type { Theme } from '#art/scenes/themes';
import type { PrefabFunction } from '#engine/assets/prefab';
import { type PrefabFolder, prefabFolder } from '#engine/assets/prefabFolder';
import type { ComponentType } from '#engine/component';
import { buyPreview, ladderRow } from '#kit/ladder';
import { attach } from '#kit/node';
import { sprite } from '#kit/show';
import { view } from '#resources/Common/view';
import { businessScreen, festivalFundPage, fundPage, packPage, taskPage } from './business';
import { entranceList, entranceScreen, previewCard, previewWindow } from './entrance';

/** The prefabs of events that have the same views under names of their own. */

function folderOf(prefabs: Readonly<Record<string, PrefabFunction>>): PrefabFolder {
  return prefabFolder(Object.fromEntries(Object.entries(prefabs).map(([path, make]) => [`Prefabs/${path}`, { default: make }])));
}

export function themedFolder(
  name: string,
  Module: { readonly Instance: { Data: ThemedShell } },
  { showsRenewal = true } = {},
): PrefabFolder {
  const shell = () => Module.Instance.Data;
  const look = () => themeOfFestival(shell().festival);
  return folderOf({
    [`${name}EntranceMainView`]: () => {
      const list = entranceList(shell().festival);
      return view(entranceScreen(list, look()).frame, ThemedEntranceView, { shell: shell(), list });
    },
    [`${name}PreviewView`]: () => {
      const card = previewCard(shell().festival);
      return view(previewWindow(card).frame, ThemedPreviewView, { shell: shell(), card });
    },
    [`${name}BussinessMainView`]: () => {
      const { frame, parts } = businessScreen();
      return view(frame, ThemedBusinessView, { ...parts, shell: shell() });
    },
    [`Fund/${name}FundMainView`]: () => festivalFundPage(shell().festival),
    [`Task/${name}TaskMainView`]: () => taskPage(look()),
    [`Pack/${name}PackMainView`]: () => packPage(look(), { showsRenewal }),
  });
}

interface ModeViews {
  look: Theme;
  fundName: string;
  tracks: string;
  Hub: ComponentType<BusinessView>;
  Fund: ComponentType<FundPage>;
  Pay: ComponentType<BuyPreview>;
}

function modeLevel(): ModeFundItemView {
  const iconSprite = sprite(null, 44);
  const { root, parts } = ladderRow({ icon: iconSprite });
  return attach(root, ModeFundItemView, { ...parts, iconSprite });
}

export function modeFolder(name: string, { look, fundName, tracks, Hub, Fund, Pay }: ModeViews): PrefabFolder {
  return folderOf({
    [`${name}ActivityMainView`]: () => {
      const { frame, parts } = businessScreen();
      return view(frame, Hub, parts);
    },
    [`${name}FundActivityPayView`]: () => {
      const { frame, parts } = buyPreview(fundName, look, '一次购买', '已达成的目标可以立即补领');
      return view(frame, Pay, parts);
    },
    [`Fund/${name}FundActivityMainView`]: () => fundPage(Fund, look, { title: fundName, benefit: 500, tracks, level: modeLevel }),
    [`Task/${name}TaskMainView`]: () => taskPage(look),
    [`Pack/${name}PackMainView`]: () => packPage(look, { showsRenewal: false }),
  });
}
