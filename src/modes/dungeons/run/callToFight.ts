import { languages } from '#framework/text/languages';
import type { BaseMapManager } from '#map/BaseMapManager';
import { mapDelayCall } from '#map/MapGameTime';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

/** Seconds after the last of his men has fallen. */
const PAUSE = 0.9;

/** Who leads a floor is alone now, and calls the team to him: so it knows where to go. Unless somebody fights him already. */
export function callToFight(map: BaseMapManager): void {
  mapDelayCall(() => {
    const leader = map.MapView?.getUnitList().find(unit => unit.isBoss() && unit.isIdleState());
    if (!leader?.isMonster()) return;
    void GameViewCtrl.Instance.showFunctionTipsView({ tip: languages[`monster_challenge_${leader.UnitID}`], duration: 1.5, place: 'feet' });
    // His last skill is his greatest gesture. Out of a fight it strikes nobody.
    const skill = leader.Attribute.AtkSkillAry.at(-1);
    if (skill) leader.onPlayAttackAnimation(skill);
  }, PAUSE);
}
