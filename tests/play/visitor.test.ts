import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { pb } from '#protocol/pb';
import { HelpID } from '#ui/lists/HelpID';
import { endGame, Game } from './Game';

let game: Game;
beforeAll(async () => {
  game = await Game.enter();
});
afterAll(endGame);

it('enters the server that has this kind of player', () => {
  expect([game.player.serverID, game.launchSteps.at(-1)]).toEqual([2, 22]);
});

it('taps by text, by the name of a part, and inside a view', async () => {
  const answers: string[] = [];
  for (const target of ['确认', 'btnCancel', 'ConfirmPopupView/btnOK']) {
    await game.open('ConfirmPopupView', { content: '？', callback: () => answers.push('yes'), cancelCallback: () => answers.push('no') });
    await game.tap(target);
  }
  expect(answers).toEqual(['yes', 'no', 'yes']);
  await expect(game.tap('MenuView/btnOK')).rejects.toThrow('waited 2 s for "MenuView/btnOK"');
});

it('closes a window by its cross, or by a tap beside it if its form allows that', async () => {
  await game.open('CommonHelpView', HelpID.GUILD);
  await game.close();
  await game.open('CommonTipView', { desc: '点' });
  await game.close();
  expect([game.isOpen('CommonHelpView'), game.isOpen('CommonTipView')]).toEqual([false, false]);
});

it('a tap beside a question closes it only if this question allows it, whatever the previous one did', async () => {
  for (const clickEmptyEnabled of [true, false]) {
    await game.open('ConfirmPopupView', { content: '？', clickEmptyEnabled });
    await game.tapBeside();
    expect(game.isOpen('ConfirmPopupView')).toBe(!clickEmptyEnabled);
  }
  await game.tap('取消');
});

it('opens the further menu entries with one tap and closes them with the next', async () => {
  for (const isOpen of [true, false]) {
    await game.tap('更多');
    expect(game.isOpen('MoreMenuIconPanelView')).toBe(isOpen);
  }
});

it('walks by the joystick', async () => {
  const camera = game.client.services.GameMapManager.getMapCamera()!.node;
  const { x } = camera;
  await game.walk(1, 0, () => camera.x > x + 100);
});

it('rewards fly to the current top bar, also after another one was closed', async () => {
  const { CommonAnimationHelper } = await import('#ui/widgets/motion/CommonAnimationHelper');
  const { GameUIManager, ViewForms } = game.client.services;
  for (let i = 0; i < 2; i++) {
    await game.finish(GameUIManager.closeView(ViewForms.TopView));
    const arrived = vi.spyOn(await game.open('TopView'), 'playCoinHit');
    await game.finish(CommonAnimationHelper.PlayRewardCollectEffect(pb.PROP_ID.PROP_ID_COIN));
    await game.run(2);
    expect(arrived).toHaveBeenCalledTimes(15);
  }
});
