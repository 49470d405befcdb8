/*
 * Builds the mini-game packages and plays them on simulated phones, against a peer that runs in
 * this process. Tests act through `Phone` and check both what it reports and the peer's own state
 * of the player. The WeChat package and the browser are shared by all tests, while each test that
 * needs a phone opens its own, which `afterEach` closes. `enter` is the common way from the start
 * to the main screen.
 */
import { statSync } from 'node:fs';
import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest';
import { Climbs } from '#peer/modes/towers';
import { serverFor } from '#peer/servers';
import { launchChromium } from '#scripts/chromium';
import { filesBelow } from '#scripts/filesBelow';
import { agreement, type Device, Package, Phone, wait } from './miniGame/Phone';

/** Edges of the host's own button, in pixels of a phone that is 360 wide. */
const hostButton = { left: 266, bottom: 56 };
/**
 * Compared with `>=`, because the phone keeps the highest step reported, and the launch may pass
 * several between two looks.
 */
const beacons = { servers: 10, server: 11, mainScreen: 22 };

let game: Package;
let browser: Browser;
beforeAll(async () => {
  [game, browser] = await Promise.all([Package.build('WECHAT_GAME'), launchChromium()]);
});
afterAll(async () => {
  // Either may be unset if `beforeAll` failed.
  await browser?.close();
  game?.close();
});

let phone: Phone;
afterEach(() => phone?.close());

async function enter(device: Device, pack = game): Promise<void> {
  phone = await Phone.open(browser, pack, device);
  await phone.until(() => phone.beacon >= beacons.servers);
  // Recorded at the moment when the second package was requested, so it can be checked this late.
  expect(phone.isNamed).toBe(true);
  await phone.tap('我已经详细阅读并同意', () => phone.sees('Checkmark'));
  await phone.picture(`${device.player}-launch`);
  await phone.tap('yonghuxieyi', () => phone.copied === agreement);
  await phone.tap('登录', () => phone.beacon >= beacons.server);
  await phone.until(() => phone.beacon >= beacons.mainScreen);
  await phone.until(() => phone.sees('回城'));
  await phone.picture(`${device.player}-main`);
}

it('the package is small enough for a quick download', () => {
  const sizeOf = (isIn: (file: string) => boolean): number =>
    filesBelow(game.folder)
      .filter(isIn)
      .reduce((sum, file) => sum + statSync(join(game.folder, file)).size, 0);
  // Files outside `game/` are the main package, which has to stay below 1 MiB (1,048,576 bytes).
  // All files together have 12 MiB.
  expect(sizeOf(file => !file.startsWith('game/'))).toBeLessThan(2 ** 20);
  expect(sizeOf(() => true)).toBeLessThan(12 * 2 ** 20);
});

it.each<Device>([
  { player: 'rich' },
  { player: 'poor', isPoor: true, lacks: ['WebGL 2', 'vertex array objects', 'canvases for textures'] },
])('is played on a $player device: main screen, sounds, background, chat and a fight', async device => {
  // Enters the same player on the peer, so that the test can compare chat and fights with what the
  // server knows.
  const player = game.peer.enter(device.player, serverFor.settled.id);
  await enter(device);
  // On a short phone the host's own button lies beside the top bar, and not over the gems' plus.
  expect((await phone.find('addImg'))![0]).toBeLessThan(hostButton.left);
  await phone.until(() => phone.sounds);
  await phone.tell({ go: 'AudioInterruptionBegin' });
  await phone.until(() => !phone.isAudible);
  await phone.tell({ go: 'AudioInterruptionEnd' });
  await phone.until(() => phone.isAudible);
  await phone.tell({ go: 'Hide' });
  await phone.until(() => !phone.isAudible);
  // The end of an interruption must not bring the sound back while the game is hidden.
  await phone.tell({ go: 'AudioInterruptionEnd' });
  // Serves as a round trip. The host handles messages in order, so its answer shows that the one
  // before has been dealt with.
  await phone.sees('回城');
  expect(phone.isAudible).toBe(false);
  await phone.tell({ go: 'Show' });
  await phone.until(() => phone.isAudible);

  await phone.tap('[世界]', () => phone.sees('说点什么吧'));
  await phone.tap('说点什么吧', () => phone.isTyping);
  await phone.tell({ type: '大家' });
  await phone.tap('大家', () => phone.isTyping);
  // Within this time, the first keyboard reports that it is closed. The second must stay open.
  await wait(1.5);
  expect(phone.isTyping).toBe(true);
  await phone.tell({ type: '大家好' });
  // Read afresh at each call, and limited to this player's own messages.
  const said = () => game.peer.chat.historyOf('world_2').filter(({ SrcUID }) => SrcUID === player.uid);
  await phone.tap('发送', () => said().length);
  await phone.picture(`${device.player}-chat`);
  await phone.tapCross(async () => !(await phone.sees('说点什么吧')));

  const climbs = player.part(Climbs);
  const reached = climbs.passed.get(0) ?? 0;
  await phone.tap('回城', () => phone.sees('试炼塔'));
  await phone.tap('试炼塔', () => phone.sees('fightBtn'));
  // The tap either starts the fight or opens a question about skipping ahead. The question is
  // declined below, so that exactly one floor is fought.
  await phone.tap('fightBtn', async () => climbs.fight || (await phone.sees('要直达吗')));
  if (!climbs.fight) await phone.tap('取消', () => climbs.fight);
  await phone.until(() => phone.sees('胜利条件'));
  expect((await phone.find('battleTime'))![1]).toBeGreaterThan(hostButton.bottom);
  await phone.picture(`${device.player}-fight`);
  // The peer's fight ends first. Only then can the count of passed floors be compared, and it must
  // have grown by exactly one.
  await phone.until(() => !climbs.fight);
  expect(climbs.passed.get(0)).toBe(reached + 1);
  expect(phone.faults).toEqual([]);
});

it('is played on the other host, even if the second package fails to load twice', async () => {
  const other = await Package.build('BYTEDANCE_MINI_GAME');
  // Each request uses up one: with 2, the first and second get a 404 and the third succeeds, which
  // makes the 3 loads expected below.
  other.lostLoads = 2;
  try {
    await enter({ player: 'other', name: 'tt', lacks: ['canvases for textures'], height: 780 }, other);
    await phone.until(() => phone.sounds);
    expect([phone.loads, phone.faults]).toEqual([3, []]);
    // The top bar stands below the host's own button.
    expect((await phone.find('200000'))![1]).toBeGreaterThan(hostButton.bottom);
  } finally {
    // `afterAll` closes only the shared package, so this one's servers and folder are removed
    // here, even after a failure.
    other.close();
  }
});

it("is entered on a device whose storage can't be used", async () => {
  await enter({ player: 'forgetful', lacks: ['storage'] });
  // Complaints about failed writes are expected here. Any other fault still fails the test.
  expect(phone.faults.filter(fault => !fault.includes('Error writing key'))).toEqual([]);
});

it('a start that fails tells the player why', async () => {
  // Doesn't use `enter`, which would wait for launch steps. Without WebGL, the test waits for the
  // host's message window instead.
  phone = await Phone.open(browser, game, { player: 'blind', lacks: ['WebGL'] });
  await phone.until(() => phone.told);
  expect(phone.told).toContain('无法启动游戏: ');
});
