import { languages } from '#framework/text/languages';
import type { BaseMapManager } from '#map/BaseMapManager';
import { mapDelayCall } from '#map/MapGameTime';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

/** Seconds from the fall of the leader's last man to his call. */
const PAUSE = 0.9;

/**
 * Lets the leader of a floor, who is alone now, call the team, so that it knows where to go. He is silent if somebody fights him already.
 */
export function callToFight(map: BaseMapManager): void {
  mapDelayCall(() => {
    const leader = map.MapView?.getUnitList().find(unit => unit.isBoss() && unit.isIdleState());
    if (!leader?.isMonster()) return;
    void GameViewCtrl.Instance.showFunctionTipsView({ tip: languages[`monster_challenge_${leader.UnitID}`], duration: 1.5, place: 'feet' });
    // His last skill has the greatest gesture. Outside a fight it strikes nobody.
    const skill = leader.Attribute.AtkSkillAry.at(-1);
    if (skill) leader.onPlayAttackAnimation(skill);
  }, PAUSE);
}
