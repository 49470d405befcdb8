import { afterEach, expect, test } from 'vitest';
import { towerOfToday } from '#peer/handlers/towers';
import { Climbs, chooseTeam } from '#peer/modes/towers';
import { Team } from '#peer/rules/Team';
import { pb } from '#protocol/pb';
import { heard } from '../bosses/play';
import { endGame, type Game } from '../play/Game';
import { enterForModes } from './play';

afterEach(endGame);

const tower = (type: pb.TOWER_TYPE) => async (game: Game) => {
  await game.open('TowerView', type);
  await game.run(2);
};
const cases = [
  ['dragons', pb.SetDragonNestTeamReq, (game: Game) => game.open('DragonNestPlayMainView'), 'lineUpBtn'],
  ['temple', pb.SetHavocTempleHeroTeamReq, (game: Game) => game.open('HavocTemplePlayMainView'), 'lineUpBtn'],
  ['tower', pb.SetTrialTowerHeroTeamReq, tower(pb.TOWER_TYPE.TOWER_TYPE_TRIAL), 'selectTeamBtn'],
  ['element tower', pb.SetElementTowerHeroTeamReq, tower(pb.TOWER_TYPE.TOWER_TYPE_ELEMENT), 'selectTeamBtn'],
] as const;

test.each(cases)('the line-up of the %s is chosen there, and kept', async (_, request, open, button) => {
  const { game } = await enterForModes({
    before(player) {
      player.part(Climbs).passed.set(0, 30);
      for (const climb of [0, towerOfToday(player)]) chooseTeam(player, climb, player.part(Team).lineUp);
    },
  });
  const chosen = heard<{ AttackHeroUnitIDs: number[] }>(game, request);
  await game.run(4);
  await open(game);
  await game.finish(game.client.services.GameViewCtrl.closeCommonTipView());
  const choose = async (): Promise<void> => {
    await game.tap(button);
    await game.tap('BaseSelectTeamView/青禾', 0);
    await game.close();
    await game.read('阵容设置成功');
    await game.run(3);
  };
  await choose();
  await choose();
  const [one, other] = chosen.map(({ AttackHeroUnitIDs }) => AttackHeroUnitIDs.length);
  expect(Math.abs(one - other)).toBe(1);
});
