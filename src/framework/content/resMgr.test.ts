/*
 * Follows four assets through `clear` on fake timers, with references added before and during the
 * delay.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Asset } from '#engine/assets/asset';
import { assets } from '#engine/assets/assets';
import { ResModule, resMgr } from './resMgr';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

it('releases what a group held, two milliseconds apart, unless somebody took it up again', async () => {
  assets.defineBundle('resources').addSource({ load: path => new Asset(path) });
  const tiles = await Promise.all(['a', 'b', 'c', 'd'].map(path => resMgr.loadAssetByPath(path, ResModule.TiledMap)));
  // The group now lists `a` twice, and `clear` drops both references. Only the second drop reaches
  // zero, so the order of release is b, c, a.
  resMgr.push(tiles[0]!, ResModule.TiledMap);
  resMgr.push(tiles[3]!, 'somebody else');

  expect(resMgr.clear(ResModule.TiledMap)).toBe(3);
  const left = () => tiles.map(({ isValid, name }) => (isValid ? name : '-')).join('');
  vi.advanceTimersByTime(9999);
  expect(left()).toBe('abcd');
  tiles[2]!.addRef();
  // Reads the state at 10000, 10003 and 10004 ms: b goes, c is passed over at 10002, then a goes.
  const steps = [1, 3, 1].map(ms => {
    vi.advanceTimersByTime(ms);
    return left();
  });
  expect(steps).toEqual(['a-cd', 'a-cd', '--cd']);
});
