import { UnitState } from '#battle/units/core/UnitConst';
import type { HeroUnit } from '#battle/units/hero/HeroUnit';
import { languages } from '#framework/text/languages';
import { waitSeconds } from '#framework/util/waits';
import type { BaseMapManager } from '#map/BaseMapManager';
import { MapRunningTime, mapLoopCall } from '#map/MapGameTime';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

/** Seconds between two checks whether the fight is over. A dead boss's helpers may still be fighting. */
const CHECK_INTERVAL = 0.5;
/** The most checks. If the fight lasts longer, the heroes don't cheer. */
const MAX_CHECKS = 20;
/** Seconds to wait until the last blow's animation has ended. */
const BLOW_TIME = 0.5;
/** Milliseconds after a victory within which an open message is taken for the victory's. */
const MESSAGE_TIME = 3500;
let lastVictoryTime = Number.NEGATIVE_INFINITY;

/** Whether the message about a victory is still visible. */
export const isVictoryTold = (): boolean =>
  MapRunningTime - lastVictoryTime < MESSAGE_TIME && GameUIManager.Instance.isViewShowing(ViewForms.FunctionTipsView);

/** Lets each hero cheer as soon as the fight is over and he is idle. */
export function cheerAfterFight(heroes: readonly HeroUnit[]): void {
  const toCheer = new Set(heroes);
  const cheerIdle = (): void => {
    if (heroes.some(hero => !hero.isRelease && hero.isCombatState())) return;
    for (const hero of toCheer) {
      if (hero.isRelease || !hero.isIdleState()) continue;
      toCheer.delete(hero);
      void hero.getUnitController().cheer();
    }
  };
  cheerIdle();
  mapLoopCall(cheerIdle, CHECK_INTERVAL, MAX_CHECKS);
}

/** Lets the heroes cheer on a paused map, where they don't become idle by themselves. */
export async function cheerWhereMapStands(heroes: readonly HeroUnit[]): Promise<void> {
  await waitSeconds(BLOW_TIME);
  for (const hero of heroes) {
    if (hero.isRelease || hero.isDeathState()) continue;
    hero.setUnitState(UnitState.IDLE);
    const controller = hero.getUnitController();
    // The hero's current bubble is still about the fight.
    controller.hideBubble();
    void controller.cheer();
  }
}

/** Celebrates the death of a famous monster: the heroes cheer, and a message names the monster. */
export function celebrate(map: BaseMapManager, monsterID: number): void {
  lastVictoryTime = MapRunningTime;
  cheerAfterFight(map.getAllHeroUnitList());
  let isShown = false;
  const showMessage = (): void => {
    const team = map.getTeamUnit();
    // A place's name is or will soon be shown at the same position.
    if (isShown || !team || team.isNamingPlace) return;
    isShown = true;
    void GameViewCtrl.Instance.showFunctionTipsView({ tip: languages[`monster_slain_${monsterID}`], duration: 2 });
  };
  showMessage();
  mapLoopCall(showMessage, CHECK_INTERVAL, MAX_CHECKS);
}
