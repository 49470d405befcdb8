import { localStorage } from '#engine/host/localStorage';
import { IteratorItem } from '../async/IteratorItem';
import { Logger } from '../log/Logger';

/** Length of a piece, in characters. */
export const FILE_LENGTH_MAX = 1024;

const logger = new Logger('Storage');

/** Stores one long text in pieces. Each step reads or writes one piece, so that no frame has to handle the whole text. */
export class Storage {
  readonly name: string;
  private readonly fileLengthMax: number;
  /** The most pieces that this object has written. */
  private fileCountMax = 0;
  private readonly iterators: IteratorItem<string | undefined>[] = [];

  constructor(name: string, fileLengthMax = FILE_LENGTH_MAX) {
    this.name = name;
    this.fileLengthMax = fileLengthMax;
  }

  set(text: string): IteratorItem<string | undefined> {
    return this.queue(this.write(text));
  }
  get(): IteratorItem<string | undefined> {
    return this.queue(this.read());
  }

  /** Runs one step of the oldest pending operation. */
  next(): void {
    if (this.iterators[0]?.next().done) this.iterators.shift();
  }
  /** Runs all pending operations to their end. */
  finish(): void {
    while (this.iterators.length) this.iterators.shift()!.finish();
  }

  clear(): void {
    const isOwn = (key: string) => key.startsWith(`${this.name}_`) && /^\d+$/.test(key.slice(this.name.length + 1));
    for (const key of localStorage.keys()) if (isOwn(key)) localStorage.removeItem(key);
  }

  /** Storage key of a piece. */
  getFileName(n: number): string {
    return `${this.name}_${n}`;
  }

  private queue(steps: Iterator<undefined, string | undefined>): IteratorItem<string | undefined> {
    const item = new IteratorItem<string | undefined>(steps);
    this.iterators.push(item);
    return item;
  }

  private *write(text: string): Generator<undefined, undefined> {
    const count = Math.ceil(text.length / this.fileLengthMax);
    if (count > this.fileCountMax) {
      this.fileCountMax = count;
      logger.info(`Storage ${this.name} auto expand to ${count}`);
    }
    // A previous session may have stored more pieces than this object knows of.
    for (let n = 0; n < this.fileCountMax || localStorage.getItem(this.getFileName(n)) !== null; n++) {
      const key = this.getFileName(n);
      if (n < count) localStorage.setItem(key, text.slice(n * this.fileLengthMax, (n + 1) * this.fileLengthMax));
      else localStorage.removeItem(key);
      yield;
    }
  }

  private *read(): Generator<undefined, string> {
    let text = '';
    for (let n = 0; ; n++) {
      const piece = localStorage.getItem(this.getFileName(n));
      if (!piece) return text;
      text += piece;
      yield;
    }
  }
}
