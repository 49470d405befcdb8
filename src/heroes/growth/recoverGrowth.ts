import { services } from '#framework/services';
import { recoverStock } from '#items/bag/recoverStock';

/** After a request for more strength that got no answer: the server may have taken the price and changed every hero all the same. */
export async function recoverGrowth(): Promise<void> {
  await recoverStock();
  const team = services.TeamModule;
  const heroes = team.Data.getOwnHeroAry();
  for (const hero of heroes) hero.IsRichInfoDirty = true;
  // The others are fetched when somebody looks at them.
  const fighting = heroes.filter(hero => hero.IsSelected);
  await Promise.all(fighting.map(hero => team.refreshHero(hero)));
  team.Data.calcStartingHeroPower();
  services.GameMapManager.CurMapManager?.onUpdateAllHeroUnitAttribute(fighting);
}
