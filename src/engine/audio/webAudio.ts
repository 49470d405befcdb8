import { DirectorEvent, director } from '../director';
import { httpGet } from '../host/http';
import type { AudioClip } from './audioClip';
import type { AudioOutput, Voice } from './audioOutput';
import { BackgroundSynthesizer } from './backgroundSynthesizer';

const sampleRate = 44100;
const gestures = ['pointerdown', 'touchend', 'keydown'] as const;

/** Sounds through the browser. It stays silent until the player's first touch, as browsers demand. */
export class WebAudioOutput implements AudioOutput {
  private readonly context = new AudioContext({ sampleRate });
  /** The many sounds of a big fight would add up to more than the device takes, and crackle. */
  private readonly limiter = new DynamicsCompressorNode(this.context, { threshold: -6, knee: 0, ratio: 20 });
  private readonly synthesizer = new BackgroundSynthesizer();
  private readonly buffers = new WeakMap<AudioClip, Promise<AudioBuffer>>();

  constructor() {
    this.limiter.connect(this.context.destination);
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
    gain.connect(this.limiter);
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
    const notes = 'tone' in recipe ? [{ at: 0, tone: recipe.tone }] : recipe.notes;
    const samples = await this.synthesizer.make({ notes, seconds: duration, sampleRate });
    const buffer = new AudioBuffer({ length: samples.length, sampleRate });
    buffer.copyToChannel(samples, 0);
    return buffer;
  }
}
