import { DirectorEvent, director } from '../director';
import { httpGet } from '../host/http';
import type { AudioClip } from './audioClip';
import { type AudioOutput, silence, type Voice } from './audioOutput';
import type { Synthesizer } from './synthesize';

/** Seconds above which a sound gets only 22,050 samples a second, to save memory: a minute at the full rate takes 10 MB. */
const LONG_SOUND = 60;

/** Seconds within which an effect starts only once. A blow that strikes ten units would else be ten times as loud as one. */
const SAME_MOMENT = 0.045;

/** Seconds that an effect may take to be made. Later it wouldn't fit what is seen. */
const LATEST_START = 0.2;

/**
 * Plays sounds through an audio graph. Its nodes are made by the context's methods, since mini-game hosts have no constructors for them.
 */
export class WebAudioOutput implements AudioOutput {
  private readonly context: AudioContext;
  private readonly synthesizer: Synthesizer;
  /** Limits the total volume, so that many sounds in a big fight don't crackle. */
  private readonly limiter: DynamicsCompressorNode;
  private readonly buffers = new WeakMap<AudioClip, Promise<AudioBuffer>>();
  /** When each effect started last, in the context's seconds. */
  private readonly lastStarts = new WeakMap<AudioClip, number>();

  constructor(context: AudioContext, synthesizer: Synthesizer) {
    this.context = context;
    this.synthesizer = synthesizer;
    const { threshold, knee, ratio } = (this.limiter = context.createDynamicsCompressor());
    [threshold.value, knee.value, ratio.value] = [-6, 0, 20];
    this.limiter.connect(context.destination);
    director.on(DirectorEvent.Hide, () => void context.suspend());
    director.on(DirectorEvent.Show, () => void context.resume());
  }

  start(clip: AudioClip, at: number, loop: boolean, volume: number): Voice {
    const { context } = this;
    const asked = context.currentTime;
    if (!loop) {
      // Browsers stay silent until the first touch. Effects started before it would all sound at once, so only music waits.
      if (context.state !== 'running' || asked - (this.lastStarts.get(clip) ?? -1) < SAME_MOMENT) return silence;
      this.lastStarts.set(clip, asked);
    }
    const gain = context.createGain();
    gain.gain.value = volume;
    let source: AudioBufferSourceNode | null = null;
    let stopped = false;
    this.bufferOf(clip)
      .then(buffer => {
        if (stopped || (!loop && context.currentTime - asked > LATEST_START)) return;
        source = context.createBufferSource();
        source.buffer = buffer;
        source.loop = loop;
        source.connect(gain);
        gain.connect(this.limiter);
        source.onended = () => gain.disconnect();
        source.start(0, at);
      })
      .catch(error => console.error(`the sound "${clip.id}" can't be played`, error));
    return {
      setVolume: v => {
        gain.gain.value = v;
      },
      stop: () => {
        stopped = true;
        source?.stop();
        gain.disconnect();
        // It may begin again at once.
        this.lastStarts.delete(clip);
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
    const { context } = this;
    if ('file' in recipe) {
      const { buffer } = await httpGet(recipe.file, 'arraybuffer');
      return new Promise((done, fail) => void context.decodeAudioData(buffer as ArrayBuffer, done, fail));
    }
    const notes = 'tone' in recipe ? [{ at: 0, tone: recipe.tone }] : recipe.notes;
    const sampleRate = Math.min(this.synthesizer.sampleRate, duration > LONG_SOUND ? 22050 : Infinity);
    const samples = await this.synthesizer.make({ notes, seconds: duration, sampleRate });
    const buffer = context.createBuffer(1, samples.length, sampleRate);
    buffer.copyToChannel(samples, 0, 0);
    return buffer;
  }
}
