import type { ViewFormName } from '#ui/lists/ViewForms';
import { inRowOf } from '../guild/play';
import { Adventurer } from './Adventurer';

/** The windows that end a run, and the button that leads out of each. A window without a button is closed. */
const endings: readonly (readonly [form: ViewFormName, outcome: string, button?: string])[] = [
  ['TrialTowerBattleWinView', 'tower won', 'confirmBtn'],
  ['TrialTowerBattleLoseView', 'tower lost', 'returnBtn'],
  ['DungeonPassView', 'dungeon won', 'returnBtn'],
  ['DungeonDefeatView', 'dungeon lost', 'returnBtn'],
  ['ArenaBattleResultView', 'arena fought'],
];
/** The number of attacks after which a run counts as stuck. */
const LONGEST_RUN = 200;

/** An adventurer who also goes where the town's later buildings lead: into battle modes, to the altar and to a guild. */
export class Contender extends Adventurer {
  /** The results of the runs so far, such as "tower won". */
  readonly outcomes: string[] = [];

  get hasGuild(): boolean {
    return this.services.GuildModule.Data.IsJoinedGuild;
  }
  private get isInWorld(): boolean {
    return this.services.GameMapManager.CurMapManager === this.world;
  }

  /** Clears the screen. In a battle mode, also fights until the run has ended. */
  override async clearScreen(): Promise<void> {
    await super.clearScreen();
    for (let bouts = 0; !this.isInWorld; bouts++) {
      if (bouts > LONGEST_RUN) throw new Error(`the run doesn't end; on screen: ${this.game.texts().join(' | ')}`);
      const foe = this.nearest(unit => unit.isMonster());
      await (foe ? this.attack(foe) : this.stay(1));
      await super.clearScreen();
    }
  }
  protected override async leaveWindow(): Promise<void> {
    if (this.isInWorld) return super.leaveWindow();
    // Other windows of a mode close by themselves, such as the one that presents both sides, or the offer of a respawn.
    const [, outcome, button] = endings.find(([form]) => this.game.isOpen(form)) ?? [];
    if (!outcome) return;
    await this.watch(2.5);
    this.outcomes.push(outcome);
    await (button ? this.game.tap(button) : this.game.close());
  }

  /** Climbs one floor. */
  async climbTower(): Promise<void> {
    if (await this.inTown('lunhuitabtn', 'fightBtn')) await this.watch(1);
  }
  async enterDungeon(): Promise<void> {
    if (await this.inTown('fubenbtn', '进入副本')) await this.watch(1);
  }
  async attackRival(): Promise<void> {
    if (await this.inTown('jingjichangbtn', '免费挑战')) await this.watch(1);
  }

  /** Draws a daemon and gives it to the first hero. */
  async summonDaemon(): Promise<void> {
    if (!(await this.inTown('shouhulingbtn', '召唤1次'))) return;
    await this.game.until(() => this.game.sees('恭喜获得'));
    while (!(await this.tryTap('前往出战'))) await this.game.tapBeside();
    await this.tapThrough(this.heroes[0].HeroName, 'goBattleBtn');
  }
  async joinGuild(name: string): Promise<void> {
    if (!(await this.inTown('gonghuibtn'))) return;
    await this.game.read(name);
    await this.game.tap(inRowOf(this.game, name, 'viewBtn'));
    await this.tapThrough('直接加入');
  }
}
