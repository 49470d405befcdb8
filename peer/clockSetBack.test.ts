/*
 * Checks that a player who visits a later date and returns isn't left with that date's schedule.
 * `lookAhead` moves the clock of one peer forward and back, and the tests then compare festivals
 * and refresh times with the present.
 */
import { beforeEach, expect, it } from 'vitest';
import { pb } from '#protocol/pb';
import { Caller } from './Caller';
import { Peer } from './Peer';
import { row } from './tables';

const HOUR = 3600;
const MONTH = 31 * 24 * HOUR;

let peer: Peer;
let ann: Caller;
/**
 * The offset is in milliseconds, while the tests count in seconds like `player.now`.
 */
const pass = (seconds: number): void => void (peer.controls.clockOffset += 1000 * seconds);
const runs = () => ann.ask(pb.GetActivityInfoListReq).ActivityInfos.map(({ ActivityType, ScheduleID }) => [ActivityType, ScheduleID]);
const secondsUntil = (time = 0): number => time - ann.player.now;

/** Looks at next month, and sets the clock back. */
function lookAhead(): void {
  pass(MONTH);
  // Each move of the clock is followed by a new caller on the same peer, so anything the peer
  // stored next month is still there afterwards.
  ann = new Caller(peer);
  for (const type of [pb.GetRandomStoreInfoReq, pb.GetHeroPubInfoReq]) ann.ask<object>(type);
  pass(-MONTH);
  ann = new Caller(peer);
}

beforeEach(async () => {
  peer = await Peer.open({ trafficKey: '0123456789abcdef' });
  ann = new Caller(peer);
});

it('the present festivals still run', () => {
  const before = runs();
  lookAhead();
  expect(runs()).toEqual(before);
});

it('store and tavern bring new goods and heroes as soon as ever', () => {
  lookAhead();
  expect(secondsUntil(ann.ask(pb.GetRandomStoreInfoReq).NextRoundTime)).toBeLessThanOrEqual(6 * HOUR);
  expect(secondsUntil(ann.ask(pb.GetHeroPubInfoReq).HeroPubInfo?.ChangeTime)).toBeLessThanOrEqual(row('HeroPubConst').TimeFreshInterval);
});
