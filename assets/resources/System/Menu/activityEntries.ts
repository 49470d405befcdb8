import { ActivityMenuIconView } from '#activities/core/ActivityMenuIconView';
import type { PrefabFunction } from '#engine/assets/prefab';
import type { ComponentType } from '#engine/component';
import { languages } from '#framework/text/languages';
import { attach, type Picture, stack } from '#kit/node';
import { label } from '#kit/show';
import { HavocTempleMenuIconView } from '#modes/havocTemple/lobbyViews';
import { ThreeKingdomsMenuIconView } from '#modes/threeKingdoms/lobbyViews';
import { OfficialGuideMenuIconView } from '#ui/menu/icons/OfficialGuideMenuIconView';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { entry, entryParts } from './entry';

/** What the icons of activities show, by the folder of their kind. Their features bring what a tap does. */
const looks: Readonly<Record<string, readonly [text: string, picture: Picture]>> = {
  RankFirstKillBoss: ['首杀', 'icon/daemon-skull/red'],
  RankArenaScore: ['竞技榜', 'icon/podium/gold'],
  RankTower: ['爬塔榜', 'icon/white-tower/silver'],
  NewerPack: ['新手礼包', 'icon/present/buttonGreen'],
  NewServerTask: ['新服任务', 'icon/checklist/paper'],
  DiscountMonthCard: ['特惠月卡', 'icon/key-card/gold'],
};

export function activityEntry(folder: string): PrefabFunction {
  if (folder === 'OfficialGuide') return () => entry(OfficialGuideMenuIconView, ['icon/notebook/purple', '攻略'], {});
  if (folder === 'HavocTemple') return () => timedEntry('icon/greek-temple/silver', '神殿', HavocTempleMenuIconView);
  if (folder === 'ThreeKingdoms') return () => timedEntry('icon/swords-emblem/gold', '三国', ThreeKingdomsMenuIconView);
  const [text, picture] = looks[folder] ?? ['活动', 'icon/balloons/amber'];
  return () => {
    const icon = timedEntry(picture, text);
    icon.onBtnClicked = () => GameViewCtrl.Instance.showToast(languages.common_tip_coming_soon);
    return icon;
  };
}

/** The time that is left stands on the icon. */
export function timedEntry(
  picture: Picture,
  text: string,
  type: ComponentType<ActivityMenuIconView> = ActivityMenuIconView,
): ActivityMenuIconView {
  const { root, menuBtn, icon, redDotItemView } = entryParts(picture, text, 'discRed');
  const timeTxt = label('', { look: 'bold', colour: 'gold', size: 14, w: 64, h: 20, overflow: 'shrink' });
  const timePlate = root.add(stack({ h: 20, bg: 'barBack', pad: [0, 3], pin: { top: 48 } }, [timeTxt]));
  return attach(root, type, { menuBtn, icon, redDotItemView, timeTxt, timePlate });
}
