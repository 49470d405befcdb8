import { keepConsole } from '#app/developer';
import { director } from '#engine/director';
import { flaws } from '#engine/flaws';
import { onUnhandledRejection } from '#engine/host/system';
import { languages } from '#framework/text/languages';
import { Bookings } from './Bookings';
import { Leaks } from './Leaks';
import { placeOf } from './places';
import { Sight } from './Sight';

/**
 * How often the screen is checked. Each wait begins with a check every `attentive` frames, and after `attentiveFor` frames goes on with one
 * every `idle` frames.
 */
const pace = { attentive: 4, attentiveFor: 60, idle: 20 };
/** The beginning of a logged line: the frame's number or the time of day. */
const lineHead = /^(\[\d+\] |[\d:. ]+(?=\[))/;

/**
 * Collects faults of the running client, such as logged errors and missing texts. Tests wouldn't notice them, since the client silences its
 * console and survives its failures.
 */
export class Watch {
  private readonly noted = new Set<string>();
  private readonly expected: RegExp[] = [];
  readonly note = (fault: string): void => void this.noted.add(fault);
  readonly sight = new Sight(this.note);
  private readonly leaks = new Leaks(this.note);
  private readonly bookings = new Bookings(this.note);
  private readonly undo: readonly (() => void)[];
  private frames = 0;
  private attentiveUntil = 0;

  constructor() {
    director.report = failure => this.noteFailure('thrown', failure);
    flaws.report = this.note;
    this.watchTexts();
    this.undo = [
      keepConsole((...args) => this.noteLine(args)),
      onUnhandledRejection(reason => this.noteFailure('rejected', reason)),
      () => this.leaks.end(),
      () => this.bookings.end(),
    ];
  }
  end(): void {
    for (const step of this.undo) step();
  }

  /** The faults so far, without those that the test expects. */
  get faults(): string[] {
    return [...this.noted].filter(fault => !this.expected.some(pattern => pattern.test(fault)));
  }
  /** Returns the faults and clears them. */
  take(): string[] {
    const { faults } = this;
    this.noted.clear();
    return faults;
  }
  expect(fault: RegExp): void {
    this.expected.push(fault);
  }

  /** True while something that the player has gained or paid may still be on its way to the stock. */
  get isWaiting(): boolean {
    return this.bookings.isWaiting;
  }

  attend(): void {
    this.attentiveUntil = this.frames + pace.attentiveFor;
  }
  afterFrame(): void {
    if (++this.frames % (this.frames < this.attentiveUntil ? pace.attentive : pace.idle)) return;
    if (director.scene) this.sight.look(director.scene);
    this.leaks.look();
    this.bookings.look();
  }

  private noteFailure(kind: string, failure: unknown): void {
    this.note(`${kind}: ${failure}${failure instanceof Error ? placeOf(failure) : ''}`);
  }
  private noteLine(args: unknown[]): void {
    const line = args.map(String).join(' ').replace(lineHead, '').replace(/\s+/g, ' ');
    // The client logs every unhandled rejection. The watch has already noted it.
    if (line.startsWith('[ERROR] unhandled failure')) return;
    this.note(`logged: ${line.slice(0, 200)}${placeOf(args.find(arg => arg instanceof Error))}`);
  }
  private watchTexts(): void {
    const get = (plain: object, key: string | symbol): unknown => {
      const areLoaded = Object.hasOwn(languages, 'common_confirm');
      if (areLoaded && typeof key === 'string' && !(key in plain)) this.note(`no text: ${key}${placeOf()}`);
      return Reflect.get(plain, key);
    };
    Object.setPrototypeOf(languages, new Proxy({}, { get }));
  }
}
