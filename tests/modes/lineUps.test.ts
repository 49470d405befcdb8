/*
 * Checks for five modes that the choice of heroes follows the world's line-up until the player
 * changes it there. Each case supplies the request that saves a line-up, a way to open the mode
 * and the button for the choice. The world's line-up is shortened first, then two changes are made
 * in the mode and the saved requests compared.
 */
import { afterEach, expect, test } from 'vitest';
import { Climbs } from '#peer/modes/towers';
import { Team } from '#peer/rules/Team';
import { pb } from '#protocol/pb';
import { heard, lineUp } from '../bosses/play';
import { endGame, type Game } from '../play/Game';
import { enterForModes } from './play';

afterEach(endGame);

const tower = (type: pb.TOWER_TYPE) => async (game: Game) => {
  await game.open('TowerView', type);
  await game.run(2);
};
const arena = async (game: Game) => {
  await game.open('ArenaMainView');
  // The season's reward opens over the arena and has to be tapped away before the button can be
  // reached.
  await game.until(() => game.isOpen('ArenaSeasonRewardView'));
  await game.run(2);
  await game.tapBeside();
};
const cases = [
  ['dragons', pb.SetDragonNestTeamReq, (game: Game) => game.open('DragonNestPlayMainView'), 'lineUpBtn'],
  ['temple', pb.SetHavocTempleHeroTeamReq, (game: Game) => game.open('HavocTemplePlayMainView'), 'lineUpBtn'],
  ['tower', pb.SetTrialTowerHeroTeamReq, tower(pb.TOWER_TYPE.TOWER_TYPE_TRIAL), 'selectTeamBtn'],
  ['element tower', pb.SetElementTowerHeroTeamReq, tower(pb.TOWER_TYPE.TOWER_TYPE_ELEMENT), 'selectTeamBtn'],
  ['arena', pb.SetArenaHeroTeamReq, arena, 'selectTeamBtn'],
] as const;

test.each(cases)("the line-up of the %s is the world's until another is chosen there, which is kept", async (_, request, open, button) => {
  const { game } = await enterForModes({
    before(player) {
      player.part(Climbs).passed.set(0, 30);
      // An empty line-up counts as none.
      lineUp(player, pb.MAP_TYPE.MAP_TYPE_ARENA, []);
    },
  });
  const chosen = heard<{ AttackHeroUnitIDs: number[] }>(game, request);
  await game.run(4);
  await open(game);
  await game.finish(game.client.services.GameViewCtrl.closeCommonTipView());
  const team = game.player.part(Team);
  for (const size of [6, 4]) {
    team.lineUp = team.lineUp.slice(0, size);
    await game.tap(button);
    await game.read(`${size}/6`);
    await game.close();
  }
  const choose = async (): Promise<void> => {
    await game.tap(button);
    await game.tap('BaseSelectTeamView/青禾', 0);
    await game.close();
    await game.read('阵容设置成功');
    await game.run(3);
  };
  await choose();
  await choose();
  // The world has four heroes by now. The first tap adds one, giving 5, and the second removes the
  // same one, giving 4. Had the first choice not been kept, the second would be 5 again.
  expect(chosen.map(({ AttackHeroUnitIDs }) => AttackHeroUnitIDs.length)).toEqual([5, 4]);
});
