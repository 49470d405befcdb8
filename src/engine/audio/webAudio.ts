import { DirectorEvent, director } from '../director';
import { httpGet } from '../host/http';
import type { AudioClip, Tone } from './audioClip';
import type { AudioOutput, Voice } from './audioOutput';

const sampleRate = 44100;
/** How long a tune may be worked on before the next frame gets its turn. */
const sliceMs = 4;
const gestures = ['pointerdown', 'touchend', 'keydown'] as const;

/** Sounds through the browser. It stays silent until the player's first touch, as browsers demand. */
export class WebAudioOutput implements AudioOutput {
  private readonly context = new AudioContext({ sampleRate });
  private readonly buffers = new WeakMap<AudioClip, Promise<AudioBuffer>>();

  constructor() {
    const unlock = (): void => {
      void this.context.resume();
      for (const type of gestures) window.removeEventListener(type, unlock, true);
    };
    for (const type of gestures) window.addEventListener(type, unlock, true);
    director.on(DirectorEvent.Hide, () => void this.context.suspend());
    director.on(DirectorEvent.Show, () => void this.context.resume());
  }

  start(clip: AudioClip, at: number, loop: boolean, volume: number): Voice {
    const { context } = this;
    const gain = new GainNode(context, { gain: volume });
    gain.connect(context.destination);
    let source: AudioBufferSourceNode | null = null;
    let stopped = false;
    // Effects from before the first touch would all sound at once when it comes; music may wait for it.
    if (loop || context.state === 'running') {
      this.bufferOf(clip)
        .then(buffer => {
          if (stopped) return;
          source = new AudioBufferSourceNode(context, { buffer, loop });
          source.connect(gain);
          source.start(0, at);
        })
        .catch(error => console.error(`the sound "${clip.id}" can't be played`, error));
    }
    return {
      setVolume: v => {
        gain.gain.value = v;
      },
      stop: () => {
        stopped = true;
        source?.stop();
        gain.disconnect();
      },
    };
  }

  private bufferOf(clip: AudioClip): Promise<AudioBuffer> {
    let buffer = this.buffers.get(clip);
    if (!buffer) {
      buffer = this.render(clip);
      this.buffers.set(clip, buffer);
      buffer.catch(() => this.buffers.delete(clip));
    }
    return buffer;
  }

  private async render({ recipe, duration }: AudioClip): Promise<AudioBuffer> {
    if ('file' in recipe) return this.context.decodeAudioData((await httpGet(recipe.file, 'arraybuffer')).buffer as ArrayBuffer);
    const buffer = new AudioBuffer({ length: Math.max(1, Math.ceil(duration * sampleRate)), sampleRate });
    const samples = buffer.getChannelData(0);
    const notes = 'tone' in recipe ? [{ at: 0, tone: recipe.tone }] : recipe.notes;
    const build = await synthesizer();
    let began = performance.now();
    for (const { at, tone } of notes) {
      mix(samples, build(tone), Math.round(at * sampleRate));
      if (performance.now() - began < sliceMs) continue;
      await new Promise(go => setTimeout(go, 0));
      began = performance.now();
    }
    return buffer;
  }
}

/** What reaches over the end sounds on at the beginning: tunes loop without a gap. */
function mix(into: Float32Array, samples: readonly number[], from: number): void {
  for (let i = 0; i < samples.length; i++) into[(from + i) % into.length] += samples[i];
}

let building: Promise<(tone: Tone) => number[]> | null = null;
/** Fetched with the first sound, not with the game. */
function synthesizer(): Promise<(tone: Tone) => number[]> {
  building ??= import('zzfx').then(({ ZZFX }) => {
    // It opens an output of its own, which nobody needs.
    void ZZFX.audioContext.close();
    return tone => ZZFX.buildSamples.apply({ sampleRate, volume: 0.3 }, [...tone]);
  });
  return building;
}
