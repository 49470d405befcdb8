/*
 * Runs JumpUtils.jumpTo on a fresh MainScreen and compares what it asked to open. Before each
 * test, five methods of GameViewCtrl are swapped for recorders that append to the shared `opened`
 * list, and closeAllView becomes a spy, so a jump leaves only a trace of its calls. One table
 * holds refusals, which end in a toast and leave the windows alone; the other holds jumps that
 * clear the popup layer. The list outlives a test, so it has to be emptied after each one.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { JumpUtils } from '#ui/jump/JumpUtils';
import { jumpMap } from '#ui/jump/jumps';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { MainScreen } from './screen';

const J = pb.JUMP_TYPE;
let screen: MainScreen;
let closeAll: ReturnType<typeof vi.spyOn>;
const opened: unknown[][] = [];

beforeEach(() => {
  screen = new MainScreen();
  closeAll = vi.spyOn(screen.manager, 'closeAllView').mockResolvedValue();
  // A record is the method's name followed by the arguments exactly as passed, so a trailing null
  // or undefined in an expected row counts too.
  for (const name of ['showToast', 'showShopView', 'showHeroDetailView', 'showPubMainView', 'showBagMainView'] as const)
    vi.spyOn(GameViewCtrl.Instance, name).mockImplementation((async (...args: unknown[]) => opened.push([name, ...args])) as never);
  Object.assign(languages, {
    common_tip_coming_soon: 'soon',
    common_activity_offline: 'offline',
    common_system_close_tip: 'closed',
    activity_not_open: 'not open',
  });
  // Building 7 is the sole unlocked id, so the 8 in the refusal table names a locked building of
  // an unlocked type.
  screen.replace('GameMapManager', {
    WorldMapManager: { isBuildingTypeUnlock: () => true, isBuildingUnlock: (id: number) => id === 7 },
  } as never);
  // The real module would ask a server.
  screen.replace('GuildBossModule', { initGuildBossData: async () => false });
});
afterEach(() => {
  opened.length = 0;
  screen.close();
  vi.restoreAllMocks();
});

it('leads to 43 places', () => {
  expect(jumpMap.size).toBe(43);
});

it.each<[keyof typeof J, string, unknown[]]>([
  ['JUMP_TYPE_BUILDING', 'soon', [8]],
  ['JUMP_TYPE_BAG', 'soon', []],
  ['JUMP_TYPE_PUB', 'soon', []],
  ['JUMP_TYPE_THREE_KINGDOM', 'offline', []],
  ['JUMP_TYPE_PEAK_ARENA', 'soon', []],
])('%s is refused with a message, and nothing closes', async (name, text, args) => {
  for (const feature of Object.values(pb.FEATURE_UNLOCK_TYPE)) screen.lockedFeatures.add(feature);
  if (name === 'JUMP_TYPE_PUB') screen.replace('GameMapManager', { WorldMapManager: null });
  await JumpUtils.jumpTo(J[name], ...args);
  // The whole list is compared: one toast, and no view beside it.
  expect(opened).toEqual([['showToast', text]]);
  expect(closeAll).not.toHaveBeenCalled();
});

it.each<[keyof typeof J, unknown[], unknown[][]]>([
  ['JUMP_TYPE_SHOP', [], [['showShopView', pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_GEM, null, null, null, null]]],
  ['JUMP_TYPE_BAG', [1, 2], [['showBagMainView', [1, 2]]]],
  ['JUMP_TYPE_PUB', [], [['showPubMainView']]],
  ['JUMP_TYPE_PUB', [{ layer: 4, scheduleID: 9 }], [['showPubMainView', undefined, 4, 9, undefined]]],
  ['JUMP_TYPE_HERO_UPGRADE_LEVEL', [], []],
  ['JUMP_TYPE_HERO_UPGRADE_STAR', [{ heroData: 1 }], [['showHeroDetailView', { heroData: 1 }]]],
  ['JUMP_TYPE_BUILDING', [], []],
  ['JUMP_TYPE_GUILD_HALIDOM', [], [['showToast', 'not open']]],
  ['JUMP_TYPE_INIT', [], []],
])('%s with %j first clears the windows', async (name, args, expected) => {
  await JumpUtils.jumpTo(J[name], ...args);
  expect(closeAll).toHaveBeenCalledWith(ViewLayer.Popup);
  expect(opened).toEqual(expected);
});

it("doesn't open the shop for a player who can't pay", async () => {
  screen.replace('PlayerUtils', { isJumpPayClose: () => true });
  await JumpUtils.jumpTo(J.JUMP_TYPE_SHOP);
  // Toasts are recorded as well, so an empty list means that the player isn't even told.
  expect(opened).toEqual([]);
});
