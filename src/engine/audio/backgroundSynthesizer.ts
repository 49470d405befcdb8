import type { Samples, Score, Synthesizer } from './synthesize';

/** Makes sounds in a worker, since one long note takes as long as several frames. */
export class BackgroundSynthesizer implements Synthesizer {
  readonly sampleRate = 44100;
  /** Started with the first sound, not with the game. */
  private worker: Worker | null = null;
  /** Pending requests. The worker replies in order. */
  private readonly waiting: { resolve(samples: Samples): void; reject(error: Error): void }[] = [];

  make(score: Score): Promise<Samples> {
    this.worker ??= this.open();
    this.worker.postMessage(score);
    return new Promise((resolve, reject) => this.waiting.push({ resolve, reject }));
  }

  private open(): Worker {
    const worker = new Worker(new URL('./synthesizer.worker.ts', import.meta.url), { type: 'module' });
    worker.onmessage = ({ data }: MessageEvent<Samples>) => this.waiting.shift()?.resolve(data);
    // The next sound starts a new worker.
    worker.onerror = ({ message }) => {
      worker.terminate();
      this.worker = null;
      for (const { reject } of this.waiting.splice(0)) reject(new Error(message ?? "the synthesizer can't be fetched"));
    };
    return worker;
  }
}
