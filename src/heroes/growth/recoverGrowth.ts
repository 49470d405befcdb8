import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide, services } from '#framework/services';
import { recoverStock } from '#items/bag/recoverStock';

/** After a request for more strength that got no answer: the server may have taken the price and changed every hero all the same. */
export async function recoverGrowth(): Promise<void> {
  await recoverStock();
  await rereadHeroes();
}

/** Any of them may have changed. */
async function rereadHeroes(): Promise<void> {
  const team = services.TeamModule;
  const heroes = team.Data.getOwnHeroAry();
  for (const hero of heroes) hero.IsRichInfoDirty = true;
  await Promise.all(heroes.map(hero => team.refreshHero(hero)));
  team.Data.calcStartingHeroPower();
  services.GameMapManager.CurMapManager?.onUpdateAllHeroUnitAttribute(heroes.filter(hero => hero.IsSelected));
  EventManager.Instance.emit(EventEnum.UPDATE_HERO_UI);
}
provide('rereadHeroes', () => rereadHeroes);
