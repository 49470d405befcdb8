/*
 * Checks what remains of players and servers when a peer ends, and how a peer treats files that it
 * can't use or a folder that another process holds. The tests open peers one after another on the
 * same temporary folder, so a later peer knows only what the earlier ones have written. Within
 * this process they needn't wait for the folder, since its lock names the same process. The
 * foreign holder is either a real child process or a process number written to the lock by hand.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { heroes } from '#content/world';
import { pb } from '#protocol/pb';
import { Caller } from '../Caller';
import { Armoury } from '../equipment/Armoury';
import { Peer } from '../Peer';
import type { Player } from '../Player';
import { Blessings } from '../rules/Blessings';
import { WornDaemons } from '../rules/Daemons';
import { freshHero, Team } from '../rules/Team';
import { NO_END, Titles } from '../rules/Titles';

const { PROP_ID_COIN, PROP_ID_WOOD } = pb.PROP_ID;

let saves: string;
const open = () => Peer.open({ trafficKey: '0123456789abcdef', saves });
beforeEach(() => void (saves = mkdtempSync(join(tmpdir(), 'saves-'))));
afterEach(() => {
  rmSync(saves, { recursive: true });
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * The child's amounts arrive through the pipe, one per line; its errors appear in the output of
 * the test run.
 */
function spawnShopper() {
  const shopper = join(import.meta.dirname, 'shopper.testing.ts');
  return spawn(process.execPath, ['--import', 'tsx', shopper, saves], { stdio: ['ignore', 'pipe', 'inherit'] });
}

it('a peer that is killed in play has lost no answered request, and has booked none by half', async () => {
  const child = spawnShopper();
  // Listens before the output is read, since the process may exit while the loop below is still
  // running.
  const ended = once(child, 'exit');
  let answered = 0;
  // The loop goes on until the output closes. Lines written before the kill took effect still
  // count, so `answered` ends as the last amount written.
  for await (const line of createInterface(child.stdout)) if ((answered = Number(line)) === 20_020) child.kill('SIGKILL');
  expect(await ended).toEqual([null, 'SIGKILL']);

  const { player } = new Caller(await open());
  // The process may have saved another request before its reply was written.
  expect(player.count(PROP_ID_WOOD) - answered).toBeOneOf([0, 1]);
  // Each purchase turns one coin into one wood. Had only a payment been saved, the sum would be
  // 219,999.
  expect(player.count(PROP_ID_WOOD) + player.count(PROP_ID_COIN)).toBe(220_000);
}, 60_000);

/**
 * Nests values that JSON lacks: sets in a map with number keys, Infinity, and a message in a list.
 */
class Hoard {
  byId = new Map<number, Set<string>>();
  limit = 0;
  loots: pb.Loot[] = [];
}
class Today {
  static readonly lasts = 'day';
  likes = 0;
}

it('parts come back as they were, also after a run in which nobody asked for them; those of a day only on that day', async () => {
  const hoard = { byId: new Map([[1, new Set(['a'])]]), limit: Infinity, loots: [new pb.Loot({ PropID: 3 })] };
  const first = await open();
  // The parts are changed in a request because the ledger records them only while a transaction
  // runs.
  first.handlers.on(pb.ShareGameReq, (_, { player }) => {
    Object.assign(player.part(Hoard, 7), hoard);
    player.server.part(Today).likes = 2;
    return {};
  });
  new Caller(first, 'new', 'Bo');
  const { uid } = new Caller(first, 'new').player;
  new Caller(first, 'new').ask(pb.ShareGameReq);
  // The second peer saves a new name but doesn't ask for Hoard or Today. Their saved text must
  // still pass into the next file.
  new Caller(await open(), 'new').ask(pb.UpdateUserInfoReq, { Name: '阿安' });

  const third = await open();
  expect(third.findPlayers('Ann')).toHaveLength(1);
  const { player, login } = new Caller(third, 'new');
  expect(login.RichUserInfo?.BriefUserInfo).toMatchObject({ UID: uid, Name: '阿安' });
  // The spread drops the class of the part itself, which toStrictEqual would compare, too. The
  // classes of the nested values are still checked.
  expect({ ...player.part(Hoard, 7) }).toStrictEqual(hoard);
  expect(player.server.part(Today).likes).toBe(2);
  const fourth = await open();
  fourth.nextDay();
  // The saved period is now the day before, so the part starts with its initial values instead of
  // the 2 likes.
  expect(fourth.server(1).part(Today).likes).toBe(0);
});

// The first three fail in the file's JSON, its format number and its player list. In the last,
// only the text inside a part loses its brace: the file itself parses, and the error appears when
// reading decodes all parts.
it.each<[string, (text: string) => string]>([
  ['cut off', text => text.slice(0, 200)],
  ['outdated', text => text.replace(/"format": \d+/, '"format": 0')],
  ['without players', text => text.replace('"players"', '"others"')],
  ['damaged within a part', text => text.replace('"fields": "{', '"fields": "')],
])('a file that is %s is put aside with one line, each time under a new name', async (_, spoil) => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const file = join(saves, 'server-1.json');
  new Caller(await open(), 'new');
  const spoilt = spoil(readFileSync(file, 'utf8'));
  // The second round finds `.aside-1` taken and must use `.aside-2`. Each round adds one warning.
  for (const copy of [1, 2]) {
    writeFileSync(file, spoilt);
    const peer = await open();
    expect(peer.findPlayers('Ann')).toEqual([]);
    new Caller(peer, 'new');
    expect(readFileSync(`${file}.aside-${copy}`, 'utf8')).toBe(spoilt);
    expect(warn).toHaveBeenCalledTimes(copy);
  }
});

const UNKNOWN = 999;
it.each<[string, (player: Player) => unknown]>([
  ['hero 999', player => player.part(Team).heroes.set(UNKNOWN, freshHero(UNKNOWN))],
  ['blessing 999', player => player.part(Blessings).levels.set(UNKNOWN, 1)],
  ['DaemonConfig {"DaemonID":999}', player => player.part(WornDaemons).wear(heroes.knight.id, UNKNOWN)],
  [
    'UserTitle {"PropID":999}',
    player => Object.assign(player.part(Titles), { chosen: UNKNOWN }).gained.set(UNKNOWN, { endTime: NO_END, isNew: false }),
  ],
  ['equipment 999', player => Object.assign(player.part(Armoury).piece(1), { PropID: UNKNOWN })],
])('whose save names what the content lacks (%s) is told so, and keeps the save as it is', async (missing, own) => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const first = await open();
  const { player } = new Caller(first);
  // Runs as a transaction, so that the unknown content is saved although no request brings it.
  first.act(() => void own(player));
  const file = join(saves, `server-${player.serverID}.json`);
  const before = readFileSync(file, 'utf8');
  const peer = await open();
  const ann = new Caller(peer);
  // A new day and a request are further occasions to load or write the player. There must still be
  // only one warning and an unchanged file.
  peer.nextDay();
  ann.ask(pb.HeartBeatReq);
  expect(warn.mock.calls).toEqual([
    [expect.stringContaining(`Ann can't enter 丰穗原: its save names something that the content lacks (${missing})`)],
  ]);
  expect(readFileSync(file, 'utf8')).toBe(before);
});

/** The number of a living process that has nothing to do with the folder. */
const stranger = String(process.ppid);

it('leaves the folder alone while another process keeps its players there', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const child = spawnShopper();
  // Once the child has written a line, it holds the lock. Opening earlier could claim the folder
  // first.
  await once(child.stdout, 'data');
  new Caller(await open(), 'new');
  child.kill();
  await once(child, 'exit');
  expect(warn.mock.calls).toEqual([[`process ${child.pid} keeps its players in ${saves}: those of this run are not kept`]]);
  // The child's player is on the settled server, so this file could only come from the peer opened
  // here.
  expect(readdirSync(saves)).not.toContain('server-1.json');
});

it('takes the folder if the number of its last process belongs to another by now', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'setInterval', 'clearInterval'] });
  writeFileSync(join(saves, 'pid'), stranger);
  const opening = open();
  // The lock names a living process but isn't renewed. The claim gives up after 50 waits of 100
  // ms, exactly these 5000. The async variant lets the code between two waits run.
  await vi.advanceTimersByTimeAsync(5000);
  new Caller(await opening, 'new');
  expect(readdirSync(saves)).toContain('server-1.json');
});

it('a process whose folder was taken while it was suspended overwrites nothing, and says so once', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'setInterval', 'clearInterval'] });
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const peer = await open();
  new Caller(peer, 'new');
  writeFileSync(join(saves, 'pid'), stranger);
  const file = join(saves, 'server-1.json');
  writeFileSync(file, 'of the other process');
  // Three renewals would fall due. The first finds the foreign number, warns and stops the timer,
  // so no second warning follows.
  vi.advanceTimersByTime(3000);
  new Caller(peer, 'new', 'Bo');
  expect(readFileSync(file, 'utf8')).toBe('of the other process');
  expect(warn).toHaveBeenCalledTimes(1);
});
