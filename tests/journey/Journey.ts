import { taskIDs, tasks } from '#content/world';
import { pb } from '#protocol/pb';
import { Game } from '../play/Game';
import { frame } from '../play/Visitor';
import { Contender } from './Contender';
import { chores, onIsland, practiceFor, stepOf } from './chapters';

const { PROP_ID } = pb;
/** The story's last task. Once it is claimed, the task panel disappears. */
const LAST = tasks.beatWolfLord.id;
/** Minutes after which a task counts as one that can't be done. */
const HOPELESS = 15;
/** The player raises a hero only when there is meat for this many levels. */
const RAISE_BY = 3;
/** Seconds of easier fights after a defeat. */
const PRACTICE = 120;

/** Thrown by `afterFrame` to close the game, whatever the player is doing. */
export class PowerCut extends Error {}

/** A new player's way through the story. The game may be closed and started again on the way. */
export class Journey {
  /** Minutes of play until each task was claimed, by the task's id. */
  readonly minutes = new Map<number, number>();
  /** The longest time without a fight, a gain, an expense or a lesson, and the task at that time. */
  readonly lull = { seconds: 0, task: 0 };
  /** Seconds of play so far. */
  seconds = 0;
  game!: Game;
  player!: Contender;
  private readonly Player: typeof Contender;
  /** Called after every frame. It may throw a `PowerCut`. */
  afterFrame: () => void = () => {};
  onStart: (game: Game) => void = () => {};
  private step = stepOf(tasks.openPub.id);
  private practiceUntil = 0;
  private activity = { text: '', at: 0 };

  constructor(Player = Contender) {
    this.Player = Player;
  }

  /** Starts the game as a new player. After an earlier start, continues that player's game on the same device. */
  async start(): Promise<void> {
    const former: Game | undefined = this.game;
    const again = former && { peer: former.peer, storage: former.storage, now: Date.now() + 5000 };
    former?.peer.controls.reset();
    former?.peer.dropAll();
    this.game = await Game.enter({ as: 'new', tutorial: true, popups: true, ...again });
    this.onStart(this.game);
    this.player = new this.Player(this.game);
    this.game.onFrame.push(() => this.onFrame());
  }

  private get task(): number {
    return taskIDs[this.step] ?? 0;
  }
  async playThrough({ id }: { id: number }): Promise<void> {
    while (this.step <= stepOf(id))
      try {
        await this.turn();
      } catch (error) {
        if (!(error instanceof PowerCut)) throw error;
        await this.start();
      }
  }

  /** Waits in the town until the server has heard of the last kills. */
  async rest(): Promise<void> {
    do await this.player.clearScreen();
    while (!(await this.player.goHome()));
    await this.game.run(40);
  }

  private async turn(): Promise<void> {
    const { game, player } = this;
    await player.clearScreen();
    if (this.seconds / 60 - (this.minutes.get(taskIDs[this.step - 1]) ?? 0) > HOPELESS)
      throw new Error(`task ${this.task} can't be done; on screen: ${game.texts().join(' | ')}`);
    if (player.wasDefeated) this.practiceUntil = this.seconds + PRACTICE;
    player.wasDefeated = false;
    if (player.canFillLineUp) return player.fillLineUp();
    if (!game.isOpen('MainTaskView')) return this.task === LAST ? this.claimUpTo(this.step + 1) : void (await onIsland(player));
    // The task's id comes from the module, since the panel shows no text during a fight.
    this.claimUpTo(stepOf(game.client.services.MainTaskModule.data.TaskID));
    player.isWary = this.step > stepOf(tasks.beatStoneKing.id);
    if (game.sees('点击领取')) await player.tryTap('MainTaskView/panel');
    else if (this.step > stepOf(tasks.levelHeroes.id) && player.canRaise(RAISE_BY)) await player.raise(RAISE_BY);
    else if (this.seconds < this.practiceUntil) await practiceFor(this.task)(player);
    else await chores[this.task]?.(player);
  }
  private claimUpTo(next: number): void {
    for (; this.step < next; this.step++) this.minutes.set(this.task, this.seconds / 60);
  }

  private onFrame(): void {
    const { player, lull } = this;
    this.seconds += frame;
    const stock = [PROP_ID.PROP_ID_MEAT, PROP_ID.PROP_ID_WOOD, PROP_ID.PROP_ID_MINE, PROP_ID.PROP_ID_COIN].map(id => player.count(id));
    const text = `${stock} ${player.taps.length}`;
    if (text !== this.activity.text || player.isFighting) this.activity = { text, at: this.seconds };
    if (this.seconds - this.activity.at > lull.seconds) Object.assign(lull, { seconds: this.seconds - this.activity.at, task: this.task });
    this.afterFrame();
  }
}
