/*
 * Checks that the day's last wish round ends right before midnight, even on days of 23 or 25
 * hours.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { Peer } from '../Peer';
import { serverFor } from '../servers';
import { WishRound } from './WishRound';

afterEach(() => vi.unstubAllEnvs());

it.each([
  ['begins', 2, 9],
  ['ends', 10, 2],
])('the rounds fill the day on which summer time %s', async (_, month, day) => {
  vi.stubEnv('TZ', 'America/Los_Angeles');
  const server = (await Peer.open({ trafficKey: '0123456789abcdef' })).server(serverFor.settled.id);
  // Months count from 0, so 2 is March and 10 is November.
  const midnight = new Date(2025, month, day + 1).getTime() / 1000;
  expect(WishRound.at(server, midnight - 60).end).toBe(midnight - 1);
});
