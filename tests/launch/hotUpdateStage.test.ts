/*
 * Runs the hot update stage against a fake manager whose checks and downloads end as each case
 * prescribes. Listeners on the event bus stand in for the player's windows: they note each
 * question in `asked` and answer it at once. A case then compares the questions, the file server's
 * root and whether the app restarts.
 */
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { hotUpdate } from '#app/hotUpdateStage';
import { openScene } from '#engine/scene';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import type { HotUpdateManager } from '#launch/update/HotUpdateManager';

type Answer = 'accept' | 'decline';
const asked: string[] = [];
let answer: Answer;

// The listeners are registered once for all cases and share this list, so it has to be emptied
// before each.
beforeEach(() => void (asked.length = 0));
beforeAll(() => {
  openScene();
  const bus = EventManager.Instance;
  bus.setEventEnum(EventEnum);
  bus.on(EventEnum.APP_HOT_UPDATE_CONFIRM, (size, forced, accept, decline) => {
    asked.push(`confirm ${size} ${forced}`);
    (answer === 'accept' ? accept : decline)();
  });
  // These two windows offer only one way on, so they are answered the same in every case.
  for (const [name, event] of [
    ['retry', EventEnum.APP_HOT_UPDATE_RETRY],
    ['restart', EventEnum.APP_HOT_UPDATE_SUCCESS],
  ] as const)
    bus.on(event, goOn => {
      asked.push(name);
      goOn();
    });
});
afterEach(() => vi.restoreAllMocks());

/** Runs the stage. `checks` and `updates` say how each attempt ends. */
async function run(IsForce: boolean, checks: (boolean | Error)[], updates: (Error | undefined)[] = [undefined], cdnRoot?: string) {
  const manager = {
    setCDNRoot: vi.fn(),
    setRemoteManifestMD5: vi.fn(),
    getUpdateSizeText: () => '2 KB',
    // Each attempt takes the next entry from the list: an error makes the check fail, and a
    // boolean tells whether there is a new version.
    checkUpdate: async () => unwrap(checks.shift()!),
    // For a download, `undefined` means success, which is why the default list holds a single
    // `undefined`.
    startUpdate: async () => void unwrap(updates.shift()),
  };
  const restarts = await hotUpdate({
    manager: manager as unknown as HotUpdateManager,
    info: { IsForce, MainifestMD5: 'd' } as never,
    cdnRoot: cdnRoot ?? 'http://files',
    logger: new Logger('test'),
    showRatio: () => {},
  });
  // The root stays `undefined` if the stage never called `setCDNRoot`.
  return { restarts, root: manager.setCDNRoot.mock.calls[0]?.[0] };
}
function unwrap<T>(result: T | Error): T {
  if (result instanceof Error) throw result;
  return result;
}
const lost = new Error('lost');

// Only forced updates ask for a retry. With the checks `[lost, lost, true]`, two failures give two
// retries, and the third check leads to the confirmation and the restart. A failure without force
// ends the stage with no further question.
it.each<[string, Parameters<typeof run>, Answer, boolean, string[]]>([
  ['a check without a new version', [false, [false]], 'accept', false, []],
  ['an update', [false, [true]], 'accept', true, ['confirm 2 KB false', 'restart']],
  ['an update that the player declines', [false, [true]], 'decline', false, ['confirm 2 KB false']],
  ['a check that fails', [false, [lost]], 'accept', false, []],
  ['a download that fails', [false, [true], [lost]], 'accept', false, ['confirm 2 KB false']],
  ['a forced check that fails twice', [true, [lost, lost, true]], 'accept', true, ['retry', 'retry', 'confirm 2 KB true', 'restart']],
  ['a forced download that fails once', [true, [true], [lost, undefined]], 'accept', true, ['confirm 2 KB true', 'retry', 'restart']],
  ['an update without a file server', [true, [true], [undefined], ''], 'accept', false, []],
])('handles %s', async (_, attempts, player, restarts, questions) => {
  answer = player;
  vi.spyOn(console, 'info').mockImplementation(() => {});
  const result = await run(...attempts);
  // An empty file server address ends the stage before a root is set; otherwise "/cdn" is appended
  // to the address.
  const root = attempts[3] === '' ? undefined : 'http://files/cdn';
  expect({ ...result, asked }).toEqual({ restarts, root, asked: questions });
});
