import { type Samples, type Score, type Synthesizer, synthesizeByNotes } from './synthesize';

/** Milliseconds between two notes, in which the game draws. */
const rest = 30;

/** For hosts without workers: a note at a time, one sound after the other. */
export class SlicedSynthesizer implements Synthesizer {
  /** Half of what browsers get takes half of the time. */
  readonly sampleRate = 22050;
  private last: Promise<unknown> = Promise.resolve();

  make(score: Score): Promise<Samples> {
    const sound = this.last.then(() => this.run(score));
    this.last = sound.catch(() => {});
    return sound;
  }

  private async run(score: Score): Promise<Samples> {
    const notes = synthesizeByNotes(score);
    for (;;) {
      const { done, value } = notes.next();
      if (done) return value;
      await new Promise(next => setTimeout(next, rest));
    }
  }
}
