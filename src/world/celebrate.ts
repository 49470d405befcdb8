import { UnitState } from '#battle/units/core/UnitConst';
import type { HeroUnit } from '#battle/units/hero/HeroUnit';
import { languages } from '#framework/text/languages';
import { waitSeconds } from '#framework/util/waits';
import type { BaseMapManager } from '#map/BaseMapManager';
import { MapRunningTime, mapLoopCall } from '#map/MapGameTime';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

/** Seconds between two looks at the fight: the helpers of the slain may fight on. */
const LOOK = 0.5;
/** The number of looks until the heroes cheer all the same. */
const LOOKS = 20;
/** Seconds in which the last blow is finished. */
const BLOW = 0.5;
/** Milliseconds in which a victory is read and cheered. */
const JOY = 3500;
let wonAt = Number.NEGATIVE_INFINITY;

/** Whether the player still reads of a victory. The views that wait are called when that line closes. */
export const isVictoryTold = (): boolean =>
  MapRunningTime - wonAt < JOY && GameUIManager.Instance.isViewShowing(ViewForms.FunctionTipsView);

/** Has each hero cheer as soon as he is at rest. */
export function cheerAfterFight(heroes: readonly HeroUnit[]): void {
  const toCheer = new Set(heroes);
  const look = (): void => {
    if (heroes.some(hero => !hero.isRelease && hero.isCombatState())) return;
    for (const hero of toCheer) {
      if (hero.isRelease || !hero.isIdleState()) continue;
      toCheer.delete(hero);
      void hero.getUnitController().cheer();
    }
  };
  look();
  mapLoopCall(look, LOOK, LOOKS);
}

/** Has the heroes cheer on a map that has been stopped for good, where nobody comes to rest by himself. */
export async function cheerWhereMapStands(heroes: readonly HeroUnit[]): Promise<void> {
  await waitSeconds(BLOW);
  for (const hero of heroes) {
    if (hero.isRelease || hero.isDeathState()) continue;
    hero.setUnitState(UnitState.IDLE);
    const controller = hero.getUnitController();
    // His last words are about the fight.
    controller.hideBubble();
    void controller.cheer();
  }
}

/** A monster of fame has been slain: the heroes cheer, and the player reads whom he has beaten. */
export function celebrate(map: BaseMapManager, monsterID: number): void {
  wonAt = MapRunningTime;
  cheerAfterFight(map.getAllHeroUnitList());
  let isTold = false;
  const tell = (): void => {
    const team = map.getTeamUnit();
    // The name of a place stands there or soon will, so the line waits.
    if (isTold || !team || team.isNamingPlace) return;
    isTold = true;
    void GameViewCtrl.Instance.showFunctionTipsView({ tip: languages[`monster_slain_${monsterID}`], duration: 2 });
  };
  tell();
  mapLoopCall(tell, LOOK, LOOKS);
}
