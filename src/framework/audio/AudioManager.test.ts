/*
 * Drives the audio manager with simulated time and checks which clips are sounding, and how loud.
 * A replaced asset service makes ten-second clips whose id is the requested path or uuid; paths
 * starting with "slow" wait until the test releases them. Tests ask for sounds, let time pass with
 * `run`, then compare `playingClips`. Time has to pass because requests take effect only in a late
 * update.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { AudioClip } from '#engine/audio/audioClip';
import { AudioSource } from '#engine/audio/audioSource';
import { director } from '#engine/director';
import { endScene, openScene } from '#engine/scene';
import { replaceService } from '../services';
import { AudioManager, AudioType } from './AudioManager';

let audio: AudioManager;
let restore: () => void;
/** Paths whose clips load only once the test calls their function. */
const delayedLoads = new Map<string, () => void>();

beforeEach(() => {
  vi.spyOn(console, 'info').mockImplementation(() => {});
  delayedLoads.clear();
  const loadAssetByPath = async (path: string) => {
    if (path.startsWith('slow')) await new Promise<void>(resolve => delayedLoads.set(path, resolve));
    return new AudioClip({ file: path, seconds: 10 }, path) as never;
  };
  restore = replaceService('ResManager', { loadAssetByPath, loadAssetByUUID: loadAssetByPath });
  openScene();
  audio = AudioManager.Instance;
});
afterEach(() => {
  endScene();
  restore();
  vi.restoreAllMocks();
});

const settle = (): Promise<void> => new Promise(setImmediate);
/**
 * Simulates time in ticks of 0.05 seconds, so 0.1 seconds are 2 ticks. Promises settle after each
 * tick, because a step may start a load whose result the next tick needs.
 */
async function run(seconds: number): Promise<void> {
  for (let n = Math.round(seconds * 20); n > 0; n--) {
    director.tick(0.05);
    await settle();
  }
}
const sources = (): AudioSource[] => audio.node.getComponents(AudioSource);
/** The clips that are playing, with their volume. */
const playingClips = (): string[] => sources().flatMap(s => (s.playing ? [`${s.clip!.id} ${s.volume.toFixed(1)}`] : []));

describe('music', () => {
  it('fades from track to track, and takes the last one asked for', async () => {
    await audio.playMusicWithPath('home');
    // The first tick starts the track at volume 0, and the second moves the half-second fade by
    // 0.05 seconds, which gives 0.1.
    await run(0.1);
    expect(playingClips()).toEqual(['home 0.1']);
    await run(0.5);
    expect(playingClips()).toEqual(['home 1.0']);

    const slow = audio.playMusicWithPath('slow');
    await audio.playMusicWithPath('arena');
    // The older request finishes last, but its number is out of date by then, so the clip is
    // dropped.
    delayedLoads.get('slow')!();
    await slow;
    // Of the 6 ticks, 5 move the fade-out: 0.25 of 0.5 seconds leaves half the volume.
    await run(0.3);
    expect(playingClips()).toEqual(['home 0.5']);
    await run(0.8);
    expect(playingClips()).toEqual(['arena 1.0']);
  });

  it('stays silent after a stop, until the next track', async () => {
    await audio.playMusicWithPath('home');
    await run(0.3);
    audio.stopMusic();
    // Switching on requests a step, which would resume a paused track. The stop has removed the
    // clip, so there is nothing to resume.
    audio.musicOn = true;
    await run(1);
    expect(playingClips()).toEqual([]);
    await audio.playMusicWithPath('arena');
    await run(0.6);
    expect(playingClips()).toEqual(['arena 1.0']);
  });

  it('asked for during a fade begins after it', async () => {
    await audio.playMusicWithPath('home');
    await run(0.3);
    await audio.playMusicWithPath('arena');
    // The rest of the first fade-in, the fade-out and the new fade-in take about 1.25 seconds
    // together.
    await run(1.5);
    expect(playingClips()).toEqual(['arena 1.0']);
  });

  it('goes on where it was when it is switched on again, and waits while it is off', async () => {
    await audio.playMusicWithPath('home');
    await run(3);
    // No effect has handle 0. The call only requests a step, in which the music player notes the
    // position of about 3 seconds to resume from.
    audio.stopSound(0);
    await run(1);
    audio.musicOn = false;
    await run(2);
    expect(playingClips()).toEqual([]);
    audio.musicOn = true;
    director.tick(0);
    expect(sources()[0].currentTime).toBeCloseTo(3, 0);

    audio.musicOn = false;
    await audio.playMusicWithPath('arena');
    await run(1);
    expect(playingClips()).toEqual([]);
    audio.musicOn = true;
    await run(1.5);
    expect(playingClips()).toEqual(['arena 1.0']);
  });

  it('switched off while it changes stays silent', async () => {
    await audio.playMusicWithPath('home');
    await run(1);
    await audio.playMusicWithPath('arena');
    await run(0.2);
    audio.musicOn = false;
    // The fade runs on while the source is paused, so 'arena' is put in place unheard and has full
    // volume when music returns.
    await run(2);
    expect(playingClips()).toEqual([]);
    audio.musicOn = true;
    await run(0.1);
    expect(playingClips()).toEqual(['arena 1.0']);
  });
});

describe('effects', () => {
  it('drop what finds no free source', async () => {
    const most = AudioSource.maxAudioChannel - 1;
    for (let i = 0; i < most + 2; i++) audio.playSoundWithPath('hit');
    await run(0.1);
    expect(playingClips()).toHaveLength(most);
    await run(10);
    audio.playSoundWithPath('hit');
    await run(0.1);
    expect([playingClips().length, sources().length]).toEqual([1, most]);
  });

  it("that had to wait for another's slow clip don't all start at once", async () => {
    for (const path of ['slow', 'hit', 'hit']) audio.playSoundWithPath(path);
    await run(0.1);
    audio.playSoundWithPath('hit');
    const now = Date.now();
    // Makes the waiting 'hit' requests 2 seconds old, past the limit of 1 second. 'slow' passed
    // that check before its load began, and 'die' is requested at the new time.
    vi.spyOn(Date, 'now').mockReturnValue(now + 2000);
    audio.playSoundWithPath('die');
    delayedLoads.get('slow')!();
    await run(0.2);
    expect(playingClips().sort()).toEqual(['die 1.0', 'slow 1.0']);
  });

  it('stop by their handle', async () => {
    const first = audio.playSoundWithPath('hit');
    const second = audio.playSoundWithPath('die');
    expect(second).toBeGreaterThan(first);
    await run(0.1);
    audio.stopSound(second);
    await run(0.1);
    expect(playingClips()).toEqual(['hit 1.0']);
  });

  it('are neither made while sound is off nor resumed afterwards', async () => {
    audio.playSoundWithPath('hit');
    await run(0.1);
    audio.soundOn = false;
    expect(audio.playSoundWithPath('hit')).toBe(0);
    audio.soundOn = true;
    await run(0.1);
    expect([playingClips().length, sources().length]).toEqual([0, 1]);
  });

  it('stay silent when sound is switched off while they load', async () => {
    audio.playSoundWithPath('slow');
    await run(0.1);
    audio.soundOn = false;
    delayedLoads.get('slow')!();
    await run(0.1);
    expect(playingClips()).toEqual([]);
  });

  it('asked for while a clip loads sound after it', async () => {
    audio.playSoundWithPath('slow');
    await run(0.1);
    audio.playSoundWithPath('hit');
    await run(0.1);
    delayedLoads.get('slow')!();
    // In the first of the 2 ticks the batch with 'slow' ends and requests a step, which starts
    // 'hit' in the second.
    await run(0.1);
    expect(playingClips().sort()).toEqual(['hit 1.0', 'slow 1.0']);
  });

  it('come from the configuration too', async () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    audio.setAudioConfigs([{ id: 1, uuid: 'by id', path: 'unused' }, { id: 2, path: 'track' }, { id: 3 }]);
    audio.play(1);
    audio.play(2, AudioType.MUSIC);
    audio.play(3);
    expect(warn.mock.lastCall?.[1]).toBe('audioConfig is null');
    await run(1);
    expect(playingClips().sort()).toEqual(['by id 1.0', 'track 1.0']);
  });
});

it('is silent for good once closed', async () => {
  await audio.playMusicWithPath('home');
  audio.playSoundWithPath('hit');
  await run(0.2);
  audio.close();
  // Switching on again can't undo `close`: late updates no longer run the players' steps, so new
  // requests stay queued.
  audio.soundOn = audio.musicOn = true;
  audio.playSoundWithPath('hit');
  await audio.playMusicWithPath('arena');
  await run(2);
  expect(playingClips()).toEqual([]);
});
