import { languages } from '#framework/text/languages';
import { mapLoopCall } from '#map/core/MapGameTime';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { WorldMapManager } from './WorldMapManager';

/** Seconds between two looks at the fight, and how many there are: his helpers may fight on. */
const [LOOK, LOOKS] = [0.5, 20];

/** A monster of fame has been slain: the player reads whom he has beaten, and each hero cheers as soon as he has a moment. */
export function celebrate(map: WorldMapManager, monsterID: number): void {
  const heroes = map.getAllHeroUnitList();
  const toCheer = new Set(heroes);
  let isTold = false;
  const look = (): void => {
    const team = map.getTeamUnit();
    if (!team) return;
    // The name of the place stands there too.
    if (!isTold && !team.isNamingPlace) {
      isTold = true;
      void GameViewCtrl.Instance.showFunctionTipsView({ tip: languages[`monster_slain_${monsterID}`], duration: 2 });
    }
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
