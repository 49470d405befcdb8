/*
 * Checks that page audio resumes its context on a player's gesture, and does so again after an
 * interruption. Fake globals take the place of the window and the audio context. The test fires
 * the registered listener itself and then reads the context's state.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { openPageAudio } from './pageAudio';

afterEach(() => void vi.unstubAllGlobals());

it('begins with the first touch, and again with the first one after a call', async () => {
  const listeners = new Set<string>();
  let heard!: () => void;
  vi.stubGlobal('window', {
    addEventListener: (type: string, listener: () => void) => {
      listeners.add(type);
      // One variable is enough, as the same listener is registered for all gestures.
      heard = listener;
    },
    removeEventListener: (type: string) => listeners.delete(type),
  });
  let state = 'suspended';
  let isAllowed = false;
  vi.stubGlobal(
    'AudioContext',
    class {
      createDynamicsCompressor = () => ({ threshold: {}, knee: {}, ratio: {}, connect() {} });
      get state() {
        return state;
      }
      async resume() {
        if (!isAllowed) throw new Error('not allowed');
        // This runs before the call returns, as nothing is awaited first, so `touch` can read the
        // new state at once.
        state = 'running';
      }
    },
  );
  openPageAudio();
  /** Only a touch's end counts as the gesture that browsers demand, and during a call nothing does. */
  const touch = (isCalled = false): string => {
    for (const type of ['pointerdown', 'touchend']) {
      isAllowed = type === 'touchend' && !isCalled;
      if (listeners.has(type)) heard();
    }
    return state;
  };
  expect(touch()).toBe('running');
  state = 'interrupted';
  expect([touch(true), touch()]).toEqual(['interrupted', 'running']);
});
