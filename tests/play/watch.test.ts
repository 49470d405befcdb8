import { afterEach, expect, it } from 'vitest';
import { pb } from '#protocol/pb';
import { endGame, Game } from './Game';
import type { Mistake } from './PlantedView';

afterEach(endGame);

const here = String.raw` \(tests/play/PlantedView\.ts:\d+\)$`;
const body = 'in CommonHelpView/popup/body';

const noted: Record<Exclude<Mistake, 'none'>, string> = {
  'throw in onShow': `^thrown: Error: planted${here}`,
  'throw in a click handler': `^thrown: Error: planted${here}`,
  'throw in an async handler': `^rejected: Error: planted${here}`,
  'promise that nobody awaits': `^rejected: Error: planted${here}`,
  'picture in no known folder': 'Sytsem/Mail/icon',
  'logged error': `^logged: .*planted${here}`,
  'throw in a timer': `^logged: .*planted${here}`,
  'form without prefab': '^logged: .*Common/Nowhere',
  'missing text': `^no text: planted_1${here}`,
  'empty place in a text': `^rubbish: "获得\\{0\\}个" ${body}`,
  'undefined in a text': `^rubbish: "获得undefined个" ${body}`,
  'less than nothing left': `^rubbish: "剩余-1次" ${body}`,
  'NaN in a text': `^rubbish: "NaN%" ${body}`,
  'text wider than its ground': `^overflows: "这一行.*" ${body}`,
  'text higher than its ground': `^overflows: "这一行.*" ${body}`,
  'text off screen': `^off screen: "远方" ${body}`,
  'text shrunk too far': `^shrunk: "这一行.*" ${body}`,
  'button without handler': `^dead button: "按" ${body}`,
  'request without handler': '^no handler: GetActivityInfoListReq',
  'misspelt picture': '^guessed picture: System/Curency/1',
  'missing clip': '^missing: the clip "apear" of node "body"',
  'event that the clip lacks': '^missing: the event "icon_appear" in "appear" of node "body"',
  'missing animation': '^missing: the animation "opne" of the skeleton',
  'event that the animation lacks': '^missing: the event "burst" in "open" of node "body"',
  'listener of the view left': '^left behind: listener to VIP_LEVEL_UP of PlantedView',
  'listener without target left': '^left behind: listener to BAN_STANDALONE of PlantedView',
  'loop left': '^left behind: timer of PlantedView',
  'loop begun after the view is gone': '^left behind: timer of PlantedView',
  'interval left': '^left behind: interval of PlantedView',
  'late call left': '^left behind: late call of PlantedView',
  'time-out left': '^left behind: time-out of PlantedView',
};

async function play(mistake: Mistake): Promise<Game> {
  const game = await Game.enter();
  game.peer.handlers.byType.delete(pb.GetActivityInfoListReq.typeName);
  await game.finish((await import('./PlantedView')).plant(mistake));
  await game.run(1);
  // The tap itself throws the error of a synchronous handler.
  if (game.sees('按')) await game.tap('按').catch(game.client.director.report);
  await game.close();
  return game;
}

it.each(Object.entries(noted))('notes, and says where: %s', async (mistake, fault) => {
  const game = await play(mistake as Mistake);
  expect(game.watch.take()).toContainEqual(expect.stringMatching(fault));
  game.expectFault(/./);
});

it('notes nothing in a sound view', async () => {
  expect((await play('none')).watch.faults).toEqual([]);
});

it('notes a price that never reaches the stock, also when the test is over at once', async () => {
  const game = await Game.enter();
  const { pb } = await import('#protocol/pb');
  // Sent without its module, so that nobody books the costs in the reply.
  await game.finish(game.client.services.GameNetService.sendReq(new pb.RespawnTeamReq()));
  await expect(endGame()).rejects.toThrow(/not booked: -\d+ x 88 of RespawnTeamRsp/);
});

it('fails the test with what it noted', async () => {
  await play('logged error');
  await expect(endGame()).rejects.toThrow('planted');
});

it('passes over what a test expects', async () => {
  (await play('logged error')).expectFault(/planted/);
  await endGame();
});
