/*
 * Checks that text typed on the host's own keyboard ends up in the right edit box, although the
 * host reports the end of typing late or not at all. `Keyboard` plays the host: the game registers
 * its listeners on `host`, and a test sends events through `tell`. `enter` starts the game with
 * the real `HostKeyboard` on top of that stub. The tests then vary the order of the host's reports
 * and the player's taps.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { serverFor } from '#peer/servers';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { endGame, Game } from '../play/Game';
import { onMainScreen, pressStart } from '../play/steps';
import { installSdk } from './play';

type Listener = (event: { value: string }) => void;

/** The keyboard of ByteDance's host. It reports its end only some time after the game has closed it. */
class Keyboard {
  /**
   * This field must stay above `host`, whose initializer calls `collect`, which already writes
   * into it.
   */
  private readonly listeners: Record<string, Listener[]> = {};
  readonly host = {
    onKeyboardInput: this.collect('input'),
    onKeyboardConfirm: this.collect('confirm'),
    onKeyboardComplete: this.collect('complete'),
    showKeyboard() {},
    updateKeyboard() {},
    /** Refuses, since the player's touch has already begun to close the keyboard. */
    hideKeyboard: ({ fail }: { fail(): void }) => fail(),
  };

  /**
   * Creates the list for an event and returns the function with which the game adds listeners to
   * it. Listeners can't be removed, so the game still hears events after it has closed the
   * keyboard.
   */
  private collect(event: string): (listener: Listener) => void {
    this.listeners[event] = [];
    return listener => void this.listeners[event].push(listener);
  }
  tell(event: 'input' | 'confirm' | 'complete', value: string): void {
    // The loop runs over a copy, so a listener added by another one waits for the next event.
    for (const listener of [...this.listeners[event]]) listener({ value });
  }
}

let keyboard: Keyboard;
beforeEach(() => {
  keyboard = new Keyboard();
  vi.stubGlobal('tt', keyboard.host);
  vi.stubGlobal('hostNames', { tt: keyboard.host });
  installSdk({
    init: (_app: string, _version: string, { onInit }: { onInit(code: number): void }) => onInit(0),
    login: ({ success }: { success(account: object): void }) => success({ openid: 'Ann' }),
  });
});
afterEach(async () => {
  vi.unstubAllGlobals();
  await endGame();
});

async function enter(): Promise<Game> {
  const game = await Game.start({
    build: { platform: GAME_PLATFORM.BYTEDANCE_MINI_GAME },
    async prepare() {
      const { HostKeyboard } = await import('#app/miniGame/keyboard');
      const { useTextInput } = await import('#engine/widgets/textInput');
      // Replaces the text input before the game opens its first edit box. The modules are imported
      // here so that the game's own instances are the ones changed.
      useTextInput(new HostKeyboard());
    },
  });
  await game.read('点击换区');
  await game.chooseServer(serverFor.settled.id);
  game.skipPopups();
  await pressStart(game);
  await onMainScreen(game);
  return game;
}

it.each<[string, (game: Game) => Promise<void>, string]>([
  [
    'is closed by its arrow',
    async game => {
      keyboard.tell('complete', '小林');
      await game.tap('确认');
    },
    '小林',
  ],
  [
    'is closed by 确认 within a word',
    async game => {
      // The player confirms before the host has reported any text. The name arrives a moment
      // later, and must still be the one that is saved.
      await game.tap('确认');
      await game.run(1);
      keyboard.tell('complete', '小林');
    },
    '小林',
  ],
  [
    'is never reported as closed',
    async game => {
      // No final report comes, so after a wait the game has to settle for the last input it heard.
      keyboard.tell('input', 'xiaolin');
      await game.tap('确认');
      await game.run(2);
    },
    'xiaolin',
  ],
])("a player is renamed if the host's keyboard %s", async (_, finish, name) => {
  const game = await enter();
  await game.open('UserCenterView');
  // The host's question for the player's name and picture.
  await game.tap('取消');
  await game.tap('editNameBtn');
  await game.tap('nameEditBox');
  await finish(game);
  await game.run(0.5);
  expect([game.isOpen('EditNameView'), game.client.services.PlayerModule.Data.Name]).toEqual([false, name]);
});

it('each late report of a closed keyboard reaches the box that it belongs to, unless the game has changed its text', async () => {
  const game = await enter();
  const { pageList } = await game.open('ChatPopupView');
  const boxes = pageList.slice(0, 2).map(({ inputContent }) => inputContent);
  const write = async (text: string): Promise<void> => {
    await game.tap('inputContent');
    keyboard.tell('input', text);
  };
  await write('甲一');
  await game.tap('发送');
  keyboard.tell('complete', '甲一');
  // Sending has emptied the box, so the late report of the same text must not fill it again.
  expect(boxes[0].string).toBe('');

  await write('xiaojia');
  await game.tap('跨服');
  await write('xiaoyi');
  await game.tap('世界');
  // Both keyboards report only now, in the order in which they were opened. The first text belongs
  // to the box of 世界 and the second to that of 跨服, although 世界 is the open page again.
  for (const text of ['小甲', '小乙']) keyboard.tell('complete', text);
  expect(boxes.map(box => box.string)).toEqual(['小甲', '小乙']);
});
