import { languages } from '#framework/text/languages';
import type { BaseMapManager } from '#map/BaseMapManager';
import { mapDelayCall } from '#map/MapGameTime';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

/** Seconds from the death of the leader's last follower to the leader's call. */
const CALL_DELAY = 0.9;

/**
 * Lets the leader of a floor call the team once he is the last enemy, so that the player knows where to go. A leader who is already
 * fighting stays silent.
 */
export function callToFight(map: BaseMapManager): void {
  mapDelayCall(() => {
    const leader = map.MapView?.getUnitList().find(unit => unit.isBoss() && unit.isIdleState());
    if (!leader?.isMonster()) return;
    void GameViewCtrl.Instance.showFunctionTipsView({ tip: languages[`monster_challenge_${leader.UnitID}`], duration: 1.5, place: 'feet' });
    // The last skill has the most striking animation. Outside a fight it hurts nobody.
    const skill = leader.Attribute.AtkSkillAry.at(-1);
    if (skill) leader.onPlayAttackAnimation(skill);
  }, CALL_DELAY);
}
