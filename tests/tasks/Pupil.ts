import type { Point } from '#engine/node';
import type { NoviceView } from '#tasks/tutorial/NoviceView';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import type { Visitor } from '../play/Visitor';

/** Size of the squares that the path search uses, in pixels. */
const PACE = 30;
const scriptNames = Object.keys(NoviceStartPoint);

/** A player who does what the tutorial asks, and walks where it sends him. */
export class Pupil {
  /** The steps in which he has tapped, like "NovicePub 4", with a "!" at the end if a finger pointed at the place. */
  readonly taps: string[] = [];
  /** Called before each tap, with its step or another name for it. */
  look: (step: string) => unknown = () => {};
  protected readonly game: Visitor;

  constructor(game: Visitor) {
    this.game = game;
  }

  get world() {
    return this.game.client.services.GameMapManager.WorldMapManager!;
  }
  /** The map on screen: the world's, or a battle mode's. */
  protected get map() {
    return this.game.client.services.GameMapManager.CurMapView ?? this.world.MapView;
  }
  get isTaught(): boolean {
    return this.game.client.services.NoviceModule.isPlayingNovice();
  }
  /** The scripts in which he has tapped, in their order. */
  get scripts(): string[] {
    return this.taps.map(tap => tap.split(' ')[0]).filter((name, i, all) => name !== all[i - 1]);
  }
  fingersOf(script: keyof typeof NoviceStartPoint): number[] {
    return this.taps.filter(tap => tap.startsWith(`${script} `) && tap.endsWith('!')).map(tap => Number.parseInt(tap.split(' ')[1], 10));
  }

  /**
   * Follows the tutorial's scripts, and waits until windows that open by themselves are gone. Returns after `quiet` seconds without either.
   */
  async learn(quiet = 1.5): Promise<void> {
    const { game } = this;
    for (let idle = 0, total = 0; idle < quiet; total += 0.2) {
      if (total > 90) throw new Error(`the tutorial doesn't end; last tap: ${this.taps.at(-1)}; on screen: ${game.texts().join(' | ')}`);
      const isBusy = (await this.tapOnce()) || this.isTaught || game.isOpen('FeatureUnlockView');
      idle = isBusy || game.client.services.GameMapManager.isMapPaused() ? 0 : idle + 0.2;
      await game.run(0.2);
    }
  }
  protected async tapOnce(): Promise<boolean> {
    const { game } = this;
    const { player, services } = game.client;
    const view = services.GameUIManager.getUIComponent(services.ViewForms.NoviceView) as NoviceView | undefined;
    const buttons = view ? [view.diaglogButton, view.moveTipsButton, view.atkTipsButton, view.maskAreaView.maskButton] : [];
    const button = buttons.find(({ node, interactable }) => node.activeInHierarchy && interactable && player.reaches(node));
    if (button && view?.current) {
      const step = `${scriptNames[view.current.point]} ${view.current.step.stepID}${button === buttons[3] ? '!' : ''}`;
      await this.look(step);
      this.taps.push(step);
      player.tap(button.node);
      return true;
    }
    const [lookout] = game.all('blockSprite');
    if (lookout && player.reaches(lookout)) player.tap(lookout);
    if (!game.isOpen('PubNewHeroView')) return false;
    await game.run(1);
    await this.look('new hero');
    await game.tapBeside();
    return true;
  }

  /** True while the joystick doesn't move him. */
  protected get isHeldUp(): boolean {
    return this.isTaught;
  }
  /** Steers to a place, or to a named point of the map. Stops when he is near, or held up. */
  async walkTo(place: string | Point, near = 60, halts = () => false): Promise<void> {
    const goal = this.placeOf(place);
    const distance = (to: Point) => this.distanceTo(to);
    const way = this.wayTo(goal, near);
    for (let steps = 0; way.length && distance(goal) > near && !this.isHeldUp && !halts(); steps++) {
      if (steps > 1200) throw new Error(`stuck on the way to ${goal.x}, ${goal.y}; on screen: ${this.game.texts().join(' | ')}`);
      for (; way.length > 1 && distance(way[0]) < 1.5 * PACE; steps = 0) way.shift();
      if (distance(way[0]) < PACE / 2) break;
      // Press anew now and then: a touch that began on a window or on the hourglass doesn't steer.
      if (steps % 20 === 19) this.game.lift();
      await this.game.steer(way[0].x - this.position.x, way[0].y - this.position.y);
      await this.game.run(0.05);
    }
    this.game.lift();
  }
  protected placeOf(place: string | Point): Point {
    const point = typeof place === 'string' ? this.world.getTileObjectPosByName(place) : place;
    if (!point) throw new Error(`the map has no point ${place}`);
    return { x: point.x, y: point.y };
  }
  protected distanceTo({ x, y }: Point): number {
    return Math.hypot(x - this.position.x, y - this.position.y);
  }
  protected get position(): Point {
    return this.map!.getTeamUnitPos()!;
  }
  private wayTo(goal: Point, near: number): Point[] {
    type Square = Point & { from?: Square };
    const seen = new Set<string>();
    const queue: Square[] = [{ x: Math.round(this.position.x), y: Math.round(this.position.y) }];
    const around = ({ x, y }: Point, by: number) =>
      [-1, 1].flatMap(sign => [
        { x: x + sign * by, y },
        { x, y: y + sign * by },
      ]);
    // A fight may have left him against a wall: his first steps need no room at their sides.
    const isFree = (at: Point) =>
      [at, ...(this.distanceTo(at) > 2 * PACE ? around(at, 12) : [])].every(spot => !this.map!.checkBlockAtLocalPos(spot));
    for (const square of queue) {
      if (Math.hypot(goal.x - square.x, goal.y - square.y) <= near) {
        const way: Point[] = [];
        for (let at: Square | undefined = square; at; at = at.from) way.unshift(at);
        return way;
      }
      for (const next of around(square, PACE))
        if (!seen.has(`${next.x} ${next.y}`) && seen.add(`${next.x} ${next.y}`) && isFree(next)) queue.push({ ...next, from: square });
    }
    // Without a path he walks straight on, since the joystick also gets through gaps that are too narrow for squares.
    return [goal];
  }

  /** Walks to a place, doing the lessons on the way. */
  async goTo(name: string, near?: number): Promise<void> {
    do {
      await this.learn(0.2);
      await this.walkTo(name, near);
    } while (this.isTaught);
    await this.learn();
  }
  /** Taps the button over the unit at which he stands, once the team is out of its fight. */
  async tapUnit(): Promise<void> {
    await this.game.until(() => !this.world.getAllHeroUnitList().some(hero => hero.isCombatState()), 'peace');
    await this.look('button');
    await this.game.tap('MapButton/button');
  }
  async useUnit(): Promise<void> {
    await this.tapUnit();
    await this.learn();
  }
}
