import { type Samples, type Score, type Synthesizer, synthesizeByNotes } from './synthesize';

/** Milliseconds between two notes, so that the game can draw. */
const rest = 30;

/** Makes sounds on hosts without workers: note by note, one sound after the other. */
export class SlicedSynthesizer implements Synthesizer {
  /** Samples a second. Half of the browsers' rate takes half the time. */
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
