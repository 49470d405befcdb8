import type { Node } from '#engine/node';
import { Controls, type Rule } from '#peer/Controls';
import { networkErrors } from '../journey/mishaps';
import { Curiosity } from '../monkey/Curiosity';
import { Hands } from '../monkey/Hands';
import { drawFrom } from '../network/chance';
import type { Game } from '../play/Game';
import { enter, isTried, launchKinds, type Trial, type Way, ways } from './book';

export const rules: Record<Way, Rule> = { none: { mute: true }, head: { headOnly: true } };
const wait = {
  /** Seconds without another attempt after which the client has given up. */
  quiet: 9,
  /** The most seconds to wait, since some requests are repeated without end. */
  most: 27,
};
/** Requests that a second tap needn't send: those of a tab that is already selected, and those that the client sends by itself. */
const unowed = /^(Get|HeartBeat|SyncWorld|ClearRedDot)/;

export const isWayHome = (game: Game): Promise<boolean> => new Hands(game, drawFrom(1), new Curiosity()).goHome();

/** Spoils each kind of reply that hasn't been tried yet, and collects what goes wrong in the client. */
export class Spoiler {
  readonly test: string;
  readonly trials: Trial[] = [];
  readonly findings = new Set<string>();
  /** Whether requests of the login or of play are spoilt. Undefined while nothing is. */
  when: Trial['when'] | undefined;
  private readonly spoilt = new Map<string, Way>();
  private readonly heard = new Set<string>();
  private lastSpoilt = 0;

  constructor(test: string) {
    this.test = test;
  }

  /**
   * Spoils the replies of a game's peer. The test's own rules apply to the others only, since some requests are always sent to be refused.
   */
  attach({ peer: { controls } }: Game): void {
    controls.take = kind => this.ruleFor(kind) ?? Controls.prototype.take.call(controls, kind);
  }
  private ruleFor(kind: string): Rule | undefined {
    this.heard.add(kind);
    const way = this.spoilt.get(kind) ?? this.begin(kind);
    if (way) this.lastSpoilt = Date.now();
    return way && rules[way];
  }
  private begin(kind: string): Way | undefined {
    const { when, test } = this;
    if (!when || launchKinds.includes(kind)) return undefined;
    const trial = ways.map(way => ({ kind, way, when, test })).find(one => !isTried(one));
    if (!trial) return undefined;
    enter(trial);
    this.trials.push(trial);
    this.spoilt.set(kind, trial.way);
    return trial.way;
  }

  /** Taps a button. If the tap gets no reply and the button is still there, it must work again. */
  async follow(game: Game, button: Node | undefined, tap: () => Promise<void>): Promise<void> {
    const before = this.trials.length;
    await tap();
    const trial = this.trials.at(before);
    if (trial?.way !== 'none' || trial.when === 'login') return;
    await this.waitOut(game);
    const { player } = game.client;
    if (!button?.isValid || !player.sees(button) || !player.reaches(button)) return;
    this.heard.clear();
    player.tap(button);
    await game.run(1);
    if (!this.heard.has(trial.kind) && !unowed.test(trial.kind)) this.findings.add(`a second tap sends no ${trial.kind}`);
  }
  /** Waits until the client has given up. Then replies are sound again. */
  async waitOut(game: Game): Promise<void> {
    const end = Date.now() + wait.most * 1000;
    await game.until(() => Date.now() > Math.min(end, this.lastSpoilt + wait.quiet * 1000));
    this.spoilt.clear();
  }

  async judge(game: Game): Promise<void> {
    this.when = undefined;
    game.lift();
    game.onFrame.length = 0;
    await this.waitOut(game);
    game.peer.controls.reset();
    if (!(await isWayHome(game))) this.findings.add(`no way back from: ${game.texts().join(' | ')}`);
    game.expectFault(networkErrors);
    const findings = [...this.findings, ...game.watch.take()];
    for (const trial of this.trials) enter({ ...trial, findings });
  }
}
