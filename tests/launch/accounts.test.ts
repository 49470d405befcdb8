import { afterEach, expect, it, vi } from 'vitest';
import { MemoryStorage } from '#engine/host/localStorage';
import { patience } from '#scripts/patience';
import { endGame, Game } from '../play/Game';
import { typeID } from '../play/steps';

vi.setConfig({ testTimeout: patience(2) });
afterEach(async () => {
  vi.unstubAllGlobals();
  await endGame();
});

/** Visits a page whose QuickSDK logs `uid` in after some seconds. Returns the ids with which the player plays and pays. */
async function visit(uid: string, seconds: number, storage: MemoryStorage, typed?: string): Promise<unknown[]> {
  const logIn = (done: (answer: object) => void): void => done({ status: true, data: { uid } });
  vi.stubGlobal('QuickSDK', {
    showPrivace: (done: (answer: object) => void) => done({ status: true }),
    init: (_code: string, _key: string, _debug: boolean, done: () => void) => done(),
    login: seconds ? (done: () => void) => setTimeout(logIn, seconds * 1000, done) : logIn,
    uploadGameRoleInfo() {},
    setLogoutNotification() {},
  });
  const game = await Game.start({ storage });
  const admit = vi.spyOn(game.peer, 'admit');
  await game.run(seconds + 1);
  if (typed !== undefined) game.type('输入openID...', typed);
  await game.tap('保存');
  await game.read('新芽渡');
  const { quickAccount } = await import('#launch/quickSdk/QuickData');
  const ids = [admit.mock.lastCall![0], quickAccount.current!.uid];
  await endGame();
  return ids;
}

it.each([0, 2])('on a page whose QuickSDK answers after %i s, each account has its own role, unless another id is typed', async seconds => {
  const storage = new MemoryStorage();
  expect(await visit('first', seconds, storage)).toEqual(['first', 'first']);
  expect(await visit('second', seconds, storage)).toEqual(['second', 'second']);
  expect(await visit('third', seconds, storage, 'typed')).toEqual(['typed', 'typed']);
  expect(await visit('fourth', seconds, storage)).toEqual(['typed', 'typed']);
  expect(await visit('fifth', seconds, storage, '')).toEqual(['fifth', 'fifth']);
});

it("an id from the developers' panel stands in the box at the next start", async () => {
  const game = await Game.start();
  await typeID(game, 'Ann');
  const { GMAccountConfig } = await import('#tools/pages/GMAccountConfig');
  new GMAccountConfig().modifiedOpenID('Bob');
  await endGame();
  const again = await Game.start({ storage: game.storage });
  await again.read('Bob');
});
