/*
 * Checks how GameSetting picks its environment and developer rights across simulated restarts.
 * Each test gets a fresh in-memory store, and `start` then builds new settings over it, so
 * whatever a later start remembers has come through storage.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { MemoryStorage, useLocalStorage } from '#engine/host/localStorage';
import { openScene } from '#engine/scene';
import { APP_ENV } from '#settings/APP_ENV';
import { StorageManager } from '../storage/StorageManager';
import { GameSetting } from './GameSetting';

/**
 * Hoisted because `vi.mock` moves above the imports, where an ordinary constant would not exist
 * yet.
 */
const build = vi.hoisted(() => ({ env: 0 }));
vi.mock('#settings/runtime', async original => ({
  ...(await original<object>()),
  // A getter, so each new GameSetting reads the stage that `start` has just set.
  get RUNTIME_ENV() {
    return build.env;
  },
}));

/** Restarts the game on the same device, as a build for `env`. */
function start(env: APP_ENV): GameSetting {
  build.env = env;
  StorageManager.destroy();
  const setting = new GameSetting();
  setting.init();
  return setting;
}

beforeEach(() => {
  useLocalStorage(new MemoryStorage());
  openScene();
  vi.spyOn(console, 'info').mockReturnValue();
});

describe('GameSetting', () => {
  it('takes the environment chosen before a restart, but keeps the build’s stage', () => {
    const first = start(APP_ENV.DEVELOP);
    expect(first.getEnvName()).toBe('开发环境');
    first.setEnv(APP_ENV.RELEASE);
    expect([first.getEnvName(), first.isReleaseEnv()]).toEqual(['生产环境', true]);

    const second = start(APP_ENV.DEVELOP);
    // The name comes from the stored choice, while the stage comes from the build again.
    expect([second.getEnvName(), second.getEnv()]).toEqual(['生产环境', APP_ENV.DEVELOP]);
  });

  it('shows the developers’ tools in public stages only to their groups', () => {
    expect(start(APP_ENV.BETA).isDeveloperMode()).toBe(true);
    const setting = start(APP_ENV.RELEASE);
    expect(setting.isDeveloperMode()).toBe(false);
    setting.setDevGroup([3]);
    expect([setting.isDeveloperMode(), setting.isOperatorMode()]).toEqual([false, true]);
    setting.setDevGroup([2]);
    expect([setting.isDeveloperMode(), setting.isOperatorMode()]).toEqual([true, true]);
    // This new instance has no groups, so only the stored flag can make it true.
    expect(start(APP_ENV.RELEASE).isDeveloperMode()).toBe(true);
    expect(setting.checkDeveloperGroup(0)).toBe(false);
  });
});
