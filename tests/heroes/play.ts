/*
 * Gives the hero tests short ways to read the client's state, to set the server's, and to reach a
 * hero's page. The readers take a `Game` and look at what the client believes, while the setters
 * take a `Player` and change the server's data. A stock set during a game therefore may differ
 * from what `stockOf` tells until the client hears of it.
 */
import type { WorldHero } from '#content/world';
import type { HeroData } from '#heroes/team/HeroData';
import type { Player } from '#peer/Player';
import { Inventory } from '#peer/rules/Inventory';
import { Team } from '#peer/rules/Team';
import { pb } from '#protocol/pb';
import type { Game } from '#tests/play/Game';

export const teamOf = (game: Game) => game.client.services.TeamModule;
/**
 * Assumes that the client has a record of the hero. This also holds for heroes that the player
 * doesn't own yet.
 */
export const recordOf = (game: Game, hero: WorldHero): HeroData => teamOf(game).getHeroDataById(hero.id)!;
export const lineUpOf = (game: Game): number[] =>
  teamOf(game)
    .getCurTeamHeroAry()
    .map(hero => hero.UnitID);
export const stockOf = (game: Game, id: number): number => game.client.services.PropModule.getConsumePropCount(id);
export const unitsOf = (game: Game) => game.client.services.GameMapManager.CurMapManager!.getAllHeroUnitList();
/**
 * Finds a hero only while he stands on the current map. One on the bench gives undefined, despite
 * the type.
 */
export const unitOf = (game: Game, hero: WorldHero) => unitsOf(game).find(unit => unit.UnitID === hero.id)!;

/**
 * The inventory takes a difference and not a total, which may be negative: to get from 20 to 7
 * this adds -13.
 */
export function setStock(player: Player, id: number, count: number): void {
  player.part(Inventory).add(id, count - player.count(id));
}
/** Leaves the team one point of experience short of its next level. */
export const levelIsNear = (player: Player): void => setStock(player, pb.PROP_ID.PROP_ID_EXP, player.part(Team).levelUpExp - 1);

/** Opens a hero from the main screen, by taps. */
export async function openHero(game: Game, hero: WorldHero, tab?: string): Promise<void> {
  // Starts from the main screen, where the button for the heroes can be tapped. Without a tab it
  // stays on the page that opens first.
  await game.tap('英雄');
  await game.tap(hero.name);
  if (tab) await game.tap(tab);
}
