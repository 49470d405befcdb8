import { afterAll, beforeAll, expect, it } from 'vitest';
import { HelpID } from '#ui/lists/HelpID';
import { endGame, Game } from './Game';

let game: Game;
beforeAll(async () => {
  game = await Game.enter();
});
afterAll(endGame);

it('enters the server of the kind of player', () => {
  expect([game.player.serverID, game.beacons.at(-1)]).toEqual([2, 22]);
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

it("closes by the cross, and beside a view whose form says so; a form's flags hold where the prefab is silent", async () => {
  await game.open('CommonHelpView', HelpID.GUILD);
  await game.close();
  await game.open('CommonTipView', { desc: '点' });
  await game.close();
  expect([game.isOpen('CommonHelpView'), game.isOpen('CommonTipView')]).toEqual([false, false]);
});

it('lets no question inherit the tap beside it from the one before', async () => {
  for (const clickEmptyEnabled of [true, false]) {
    await game.open('ConfirmPopupView', { content: '？', clickEmptyEnabled });
    await game.tapBeside();
    expect(game.isOpen('ConfirmPopupView')).toBe(!clickEmptyEnabled);
  }
  await game.tap('取消');
});

it('opens the further entries with one tap and closes them with the next', async () => {
  for (const isOpen of [true, false]) {
    await game.tap('更多');
    expect(game.isOpen('MoreMenuIconPanelView')).toBe(isOpen);
  }
});
