import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { COLOR_FAE02A } from '#ui/widgets/looks/ColorConst';
import type { ModeLevel } from './ModeLevel';

type TipsOpener = `show${'' | 'HavocTemple' | 'ThreeKingDoms'}BattleTipsView`;

/** Shows the map's name, the goal, and the attributes in which the enemies are stronger, if there are any. */
export function showStartTips(level: ModeLevel | undefined, tip: string, subTip: string, opener: TipsOpener = 'showBattleTipsView'): void {
  const views = GameViewCtrl.Instance;
  if (level?.enemyAttrData.AttrMap.size) void views[opener](level.enemyAttrData, tip, subTip);
  else void views.showFunctionTipsView({ tip, subTip, subTipColor: COLOR_FAE02A, duration: 2 });
}
