/*
 * Checks with which account id a player plays and pays, depending on when QuickSDK's login answers
 * and on what he typed. `openPage` starts a game on a stubbed SDK and hands its callbacks to the
 * test; `visit` goes through one entry and ends the game. Pages that share a `MemoryStorage` act
 * as successive visits on one device, so what one visit saves affects the next.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { MemoryStorage } from '#engine/host/localStorage';
import { patience } from '#scripts/patience';
import { endGame, Game } from '../play/Game';
import { onMainScreen, pressStart, typeID } from '../play/steps';

vi.setConfig({ testTimeout: patience(2) });
afterEach(async () => {
  vi.unstubAllGlobals();
  await endGame();
});

const success = (uid: string): object => ({ status: true, data: { uid } });

/** Opens a page whose QuickSDK logs players in and out when the test says so; `first` at once. */
async function openPage(storage: MemoryStorage, first?: string) {
  // Both are set only when the game hands its callbacks to the stub; calling them earlier would
  // throw.
  let answer!: (login: object) => void;
  let logOut!: () => void;
  vi.stubGlobal('QuickSDK', {
    showPrivace: (done: (consent: object) => void) => done({ status: true }),
    init: (_code: string, _key: string, _debug: boolean, done: () => void) => done(),
    login(done: typeof answer) {
      answer = done;
      if (first) done(success(first));
    },
    uploadGameRoleInfo() {},
    setLogoutNotification: (done: typeof logOut) => (logOut = done),
  });
  const game = await Game.start({ storage });
  // The stub only counts the calls. The page stays as it is, so a test that expects a reload ends
  // the game and opens a new page itself.
  const reload = vi.spyOn((await import('#engine/host/page')).page, 'reload').mockImplementation(() => {});
  const { quickAccount } = await import('#launch/quickSdk/QuickData');
  const admit = vi.spyOn(game.peer, 'admit');
  await game.run(1);
  return {
    game,
    // The wrapper reads `answer` at the time of the call, so it reaches the callback of the latest
    // login.
    answer: (uid: string) => answer(success(uid)),
    logOut: () => logOut(),
    // Without an argument the box keeps what it shows, whereas an empty string clears it.
    save: async (typed?: string) => {
      if (typed !== undefined) game.type('输入openID...', typed);
      await game.tap('保存');
    },
    /** The ids with which the player plays and pays, and how often the page was loaded anew. */
    state: () => ({ plays: admit.mock.lastCall?.[0], pays: quickAccount.current?.uid, reloads: reload.mock.calls.length }),
  };
}

/** Visits a page whose QuickSDK logs `uid` in before the player saves. Returns the ids with which he plays and pays. */
async function visit(uid: string, storage: MemoryStorage, typed?: string, isSlow = false): Promise<unknown[]> {
  // Even a slow login is answered before the save here; it just comes after the page has opened
  // instead of during `login`.
  const page = await openPage(storage, isSlow ? undefined : uid);
  if (isSlow) page.answer(uid);
  await page.save(typed);
  await page.game.read('新芽渡');
  const { plays, pays, reloads } = page.state();
  expect(reloads).toBe(0);
  await endGame();
  return [plays, pays];
}

it.each([false, true])('on a page with QuickSDK (slow: %s), each account has its own role, unless another id is typed', async isSlow => {
  const storage = new MemoryStorage();
  expect(await visit('first', storage, undefined, isSlow)).toEqual(['first', 'first']);
  expect(await visit('second', storage, undefined, isSlow)).toEqual(['second', 'second']);
  expect(await visit('third', storage, 'typed', isSlow)).toEqual(['typed', 'typed']);
  // The id that the third visitor typed is still in the storage and outranks the fourth account,
  // for playing and for paying.
  expect(await visit('fourth', storage, undefined, isSlow)).toEqual(['typed', 'typed']);
  // Clearing the box drops the typed id, so the account's own id counts again.
  expect(await visit('fifth', storage, '', isSlow)).toEqual(['fifth', 'fifth']);
});

it.each([false, true])("who saves before QuickSDK has answered pays for nobody else's role (already in the game: %s)", async isInGame => {
  const play = async (game: Game): Promise<void> => {
    await game.read('新芽渡');
    if (!isInGame) return;
    await pressStart(game);
    await onMainScreen(game);
  };
  const storage = new MemoryStorage();
  // Leaves the id "first" in the storage, with which the next pages can let the player in before
  // QuickSDK answers.
  await visit('first', storage);

  const same = await openPage(storage);
  await same.save();
  await play(same.game);
  same.answer('first');
  // The late answer confirms the id already in use, so nothing has to be loaded anew.
  expect(same.state()).toEqual({ plays: 'first', pays: 'first', reloads: 0 });
  await endGame();

  const other = await openPage(storage);
  await other.save();
  await play(other.game);
  other.answer('second');
  // Another account answers while the role of "first" is in play. The role isn't swapped in place;
  // the page is loaded anew instead.
  expect(other.state()).toMatchObject({ plays: 'first', reloads: 1 });
  await endGame();

  // The new page knows the account, even if QuickSDK is as slow again.
  const anew = await openPage(storage);
  await anew.save();
  await play(anew.game);
  anew.answer('second');
  expect(anew.state()).toEqual({ plays: 'second', pays: 'second', reloads: 0 });
  await endGame();

  // A typed id holds against a late answer: "third" changes neither id and causes no reload.
  const typed = await openPage(storage);
  await typed.save('typed');
  await play(typed.game);
  typed.answer('third');
  expect(typed.state()).toEqual({ plays: 'typed', pays: 'typed', reloads: 0 });
});

it('who saves without any id waits for QuickSDK', async () => {
  const page = await openPage(new MemoryStorage());
  await page.save();
  // With an empty storage and no answer there is no id to play with, so the first save leads to a
  // window that has to be confirmed. Only the save after the answer gets through.
  await page.game.tap('确认');
  page.answer('first');
  await page.save();
  await page.game.read('新芽渡');
  expect(page.state()).toEqual({ plays: 'first', pays: 'first', reloads: 0 });
});

it('a logout from QuickSDK also forgets the typed id', async () => {
  const storage = new MemoryStorage();
  const page = await openPage(storage);
  page.answer('first');
  await page.save('typed');
  await page.game.read('新芽渡');
  // The reload is only counted, so the visit after `endGame` plays the part of the reloaded page.
  // It types nothing, and would get "typed" if that id had outlived the logout.
  page.logOut();
  expect(page.state().reloads).toBe(1);
  await endGame();
  expect(await visit('second', storage)).toEqual(['second', 'second']);
});

it("an id from the developers' panel stands in the box at the next start", async () => {
  const game = await Game.start();
  await typeID(game, 'Ann');
  const { GMAccountConfig } = await import('#tools/pages/GMAccountConfig');
  new GMAccountConfig().modifiedOpenID('Bob');
  await endGame();
  // A new game on the same storage shows that the id was saved and not just kept in memory.
  const again = await Game.start({ storage: game.storage });
  await again.read('Bob');
});
