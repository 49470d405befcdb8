import { Armoury } from '#peer/equipment/Armoury';
import { GODDESS } from '#peer/equipment/pieces';
import { Story } from '#peer/handlers/tasks';
import { Team } from '#peer/rules/Team';
import { rows } from '#peer/tables';
import type { Game } from './Game';

const owned = (counts: Iterable<readonly [number, number]>) => Object.fromEntries([...counts].filter(([, count]) => count));
/** The count of each item. Monster cards and daemons are left out, since the client requests them only for their views. */
const stock = (countOf: (id: number) => number) => owned(rows('PropList').map(({ PropID }) => [PropID, countOf(PropID)]));

/** The player's possessions as the client knows them. With `withDrops`, they include drops that the server hasn't heard of. */
export async function asClientHasIt(game: Game, withDrops = true) {
  const { PropModule, TeamModule, EquipmentModule, MainTaskModule } = game.client.services;
  const pieces = await game.finish(EquipmentModule.getEquipmentMap());
  return {
    counts: stock(id => (withDrops ? PropModule.getConsumePropCount(id) : (PropModule.getConsumePropData(id)?.getPropCount() ?? 0))),
    level: TeamModule.Data.TeamLevel.Value,
    heroes: owned(TeamModule.Data.OwnHeroAry.map(hero => [hero.UnitID, hero.Level])),
    lineUp: new Set(TeamModule.getCurTeamHeroAry().map(hero => hero.UnitID)),
    pieces: new Set(pieces?.keys()),
    worn: TeamModule.Data.OwnHeroAry.reduce((sum, hero) => sum + EquipmentModule.getHeroEquipWearedData(hero.UnitID).size, 0),
    task: MainTaskModule.getCurMainTaskID(),
  };
}
export function asPeerHasIt({ player }: Game) {
  const team = player.part(Team);
  const { pieces } = player.part(Armoury);
  return {
    counts: stock(id => player.count(id)),
    level: team.level,
    heroes: owned([...team.heroes.values()].map(hero => [hero.id, hero.level])),
    lineUp: new Set(team.lineUp),
    pieces: new Set(pieces.keys()),
    worn: [...pieces.values()].filter(piece => piece.isWorn && piece.owner !== GODDESS).length,
    task: player.part(Story).taskID,
  };
}
