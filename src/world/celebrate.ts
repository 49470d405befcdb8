import type { HeroUnit } from '#battle/units/hero/HeroUnit';
import { languages } from '#framework/text/languages';
import { mapLoopCall } from '#map/core/MapGameTime';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { WorldMapManager } from './WorldMapManager';

/** Seconds between two looks at the fight, and how many there are: their helpers may fight on. */
const [LOOK, LOOKS] = [0.5, 20];

/** Each as soon as he has a moment. */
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

/** A monster of fame has been slain: the heroes cheer, and the player reads whom he has beaten. */
export function celebrate(map: WorldMapManager, monsterID: number): void {
  cheerAfterFight(map.getAllHeroUnitList());
  let isTold = false;
  const tell = (): void => {
    const team = map.getTeamUnit();
    if (isTold || !team) return;
    team.forgetPlaceName();
    // It may stand there by now.
    if (team.isNamingPlace) return;
    isTold = true;
    void GameViewCtrl.Instance.showFunctionTipsView({ tip: languages[`monster_slain_${monsterID}`], duration: 2 });
  };
  tell();
  mapLoopCall(tell, LOOK, LOOKS);
}
