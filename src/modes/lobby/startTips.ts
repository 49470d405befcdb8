import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { COLOR_FAE02A } from '#ui/widgets/looks/ColorConst';
import type { ModeLevel } from './ModeLevel';

type TipsOpener = `show${'' | 'HavocTemple' | 'ThreeKingDoms'}BattleTipsView`;

/** Says where the team is and what it has to do, and in which attributes the enemies are stronger, if they are. */
export function showStartTips(level: ModeLevel | undefined, tip: string, subTip: string, opener: TipsOpener = 'showBattleTipsView'): void {
  const views = GameViewCtrl.Instance;
  if (level?.enemyAttrData.AttrMap.size) void views[opener](level.enemyAttrData, tip, subTip);
  else void views.showFunctionTipsView({ tip, subTip, subTipColor: COLOR_FAE02A, duration: 2 });
}
