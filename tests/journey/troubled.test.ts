import { afterEach, expect, it } from 'vitest';
import { tasks } from '#content/world';
import { Armoury } from '#peer/equipment/Armoury';
import { Story } from '#peer/handlers/tasks';
import { Inventory } from '#peer/rules/Inventory';
import { Team } from '#peer/rules/Team';
import { endGame, type Game } from '../play/Game';
import { Journey } from './Journey';
import { plague } from './mishaps';

afterEach(endGame);

/** Others by hand: `SEEDS=3,4,5 npx vitest run tests/journey/troubled`. */
const seeds = (process.env.SEEDS ?? '2').split(',').map(Number);

const owned = (counts: Iterable<readonly [number, number]>) => Object.fromEntries([...counts].filter(([, count]) => count));

async function asClientHasIt(game: Game) {
  const { PropModule, TeamModule, EquipmentModule, MainTaskModule } = game.client.services;
  const pieces = await game.finish(EquipmentModule.getEquipmentMap());
  return {
    counts: owned([...PropModule.getConsumePropDataMap().keys()].map(id => [id, PropModule.getConsumePropCount(id)])),
    level: TeamModule.Data.TeamLevel.Value,
    heroes: owned(TeamModule.Data.OwnHeroAry.map(hero => [hero.UnitID, hero.Level])),
    lineUp: new Set(TeamModule.getCurTeamHeroAry().map(hero => hero.UnitID)),
    pieces: new Set(pieces?.keys()),
    worn: TeamModule.Data.OwnHeroAry.reduce((sum, hero) => sum + EquipmentModule.getHeroEquipWearedData(hero.UnitID).size, 0),
    task: MainTaskModule.getCurMainTaskID(),
  };
}
function asPeerHasIt({ player }: Game) {
  const [team, { pieces }] = [player.part(Team), player.part(Armoury)];
  return {
    counts: owned(player.part(Inventory).counts),
    level: team.level,
    heroes: owned([...team.heroes.values()].map(hero => [hero.id, hero.level])),
    lineUp: new Set(team.lineUp),
    pieces: new Set(pieces.keys()),
    worn: [...pieces.values()].filter(piece => piece.isWorn).length,
    task: player.part(Story).taskID,
  };
}

it.each(seeds)(
  'gets to the stone king through restarts and a bad network, and ends with what the server has (seed %i)',
  async seed => {
    const journey = new Journey();
    const cuts = plague(journey, seed);
    await journey.start();
    await journey.playThrough(tasks.beatStoneKing);
    console.log(`${(journey.seconds / 60).toFixed(1)} minutes; closed in`, cuts.join(', '));
    expect(journey.seconds / 60).toBeLessThan(45);
    expect(cuts).toEqual(expect.arrayContaining(['the map', expect.stringMatching(/^Novice/)]));

    journey.fate = () => {};
    journey.game.peer.controls.reset();
    await journey.rest();
    const synced = asPeerHasIt(journey.game);
    await journey.start();
    expect([await asClientHasIt(journey.game), asPeerHasIt(journey.game)]).toEqual([synced, synced]);
  },
  600_000,
);
