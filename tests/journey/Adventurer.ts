import type { BaseUnit } from '#battle/units/core/BaseUnit';
import { meatForLevelUp } from '#content/formulas';
import { maps } from '#content/world';
import type { Point } from '#engine/node';
import { pb } from '#protocol/pb';
import { Pupil } from '../tasks/Pupil';
import { placeOfUnit } from '../world/tour';

type Known = { id: number };

/** Pixels from a unit at which its button shows. */
const AT_HAND = 120;
/** Pixels from a hunting ground within which he looks for prey. */
const HUNTING_RANGE = 1100;
/** Pixels within which a pursuer is worth stopping for. */
const AT_HEEL = 250;
const SPARE_MEAT = 40;

const stands = (unit: BaseUnit): boolean => unit.isLoad() && !unit.isRelease && unit.isAlive();

/**
 * What a player can do, by taps and the stick. Every deed is short and is given up when something comes between, so whoever leads him
 * looks at the screen again and needs no memory.
 */
export class Adventurer extends Pupil {
  /** Set by a defeat, and taken back by whoever leads the player. */
  wasDefeated = false;
  /** Whether he turns on those who attack him on his way, in place of running past. */
  isWary = false;

  protected get services() {
    return this.game.client.services;
  }
  protected override get isHeldUp(): boolean {
    const { GameUIManager, GameMapManager } = this.services;
    return this.isTaught || this.isAskedToReconnect || GameUIManager.hasShowingView() || GameMapManager.isMapPaused();
  }
  private get isAskedToReconnect(): boolean {
    return this.game.isOpen('NetworkConfirmPopupView');
  }
  get heroes() {
    return this.services.TeamModule.getCurTeamHeroAry();
  }
  get isFighting(): boolean {
    return !!this.map?.getHeroUnitList().some(hero => hero.isCombatState());
  }
  /** The team's share of its full life. */
  get life(): number {
    const team = this.map?.getHeroUnitList() ?? [];
    return team.length ? team.reduce((sum, hero) => sum + (hero.isAlive() ? hero.getHpPercent() : 0), 0) / team.length : 1;
  }
  /** True if he has met the fallen heroes, in this run or in an earlier one. */
  get hasMetTheFallen(): boolean {
    return this.scripts.includes('NoviceAttackTips') || !this.scripts.includes('NoviceStart');
  }
  count(propID: number): number {
    return this.services.PropModule.getConsumePropCount(propID);
  }
  isClosed(type: pb.FUNCTION_UNIT_TYPE, { id }: Known): boolean {
    return type === pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING
      ? !this.world.isBuildingUnlock(id)
      : !this.world.isFunctionUnlock(type, id);
  }

  // --- windows

  /** Follows lessons and closes windows until the map has been his for half a second. */
  async clearScreen(): Promise<void> {
    const { game } = this;
    for (let calm = 0, total = 0; calm < 2; total++) {
      if (total > 400) throw new Error(`the map doesn't come back; last tap: ${this.taps.at(-1)}; on screen: ${game.texts().join(' | ')}`);
      if (this.isAskedToReconnect) await this.tryTap('btnOK');
      else if (!(await this.tapOnce()) && !this.isTaught && this.services.GameUIManager.hasShowingView()) await this.leaveWindow();
      await game.run(0.25);
      calm = this.isHeldUp ? 0 : calm + 1;
    }
  }
  protected async leaveWindow(): Promise<void> {
    // Time to read the window, and for a lesson that it brings to begin.
    await this.game.run(1);
    if (this.isTaught || !this.services.GameUIManager.hasShowingView()) return;
    if (this.game.isOpen('TeamDefeatView')) this.wasDefeated = await this.tryTap('returnBtn');
    else if (!(await this.tryTap('closeBtn')) && !(await this.tryTap('fanhuibtn'))) await this.game.close();
  }
  /** Taps something. False where a finger doesn't reach it. */
  async tryTap(name: string): Promise<boolean> {
    const node = this.game.all(name).findLast(this.game.client.player.reaches);
    if (node) await this.game.tap(node);
    return !!node;
  }
  /** Taps one after the other, each within a few seconds. False when one doesn't come, or a lesson does. */
  async tapThrough(...names: string[]): Promise<boolean> {
    for (const name of names)
      for (let tries = 0; this.isTaught || !(await this.tryTap(name)); tries++) {
        if (tries > 6 || this.isTaught) return false;
        await this.game.run(0.5);
      }
    return true;
  }
  /** Waits through a show that can't be hurried. */
  watch(seconds: number): Promise<void> {
    return this.game.run(seconds);
  }
  protected async stay(seconds: number, isOver: () => boolean = () => false): Promise<void> {
    for (let t = 0; t < seconds && !this.isHeldUp && !isOver(); t += 0.25) {
      await this.dodge();
      await this.game.run(0.25);
    }
    this.game.lift();
  }
  /** Runs round a boss for as long as he winds up. */
  protected async dodge(): Promise<void> {
    const boss = this.map?.getUnitList().find(unit => unit.isMonster() && stands(unit) && unit.isBoss());
    const skill = boss?.isMonster() ? boss.getCurSkill() : undefined;
    if (!boss || !(skill?.IsChargeSkill() || skill?.IsContinuousCharge())) return this.game.lift();
    const from = boss.getRealPosition();
    const at = this.position;
    await this.game.steer(from.y - at.y, at.x - from.x);
  }

  // --- the map

  /** Walks to a place. False when he was held up on the way. */
  async reach(place: string | Point, near = AT_HAND): Promise<boolean> {
    if (this.distanceTo(this.placeOf(place)) > near + 30) await this.walkTo(place, near, () => this.isWaylaid);
    if (!this.isWaylaid) return !this.isHeldUp;
    await this.fightItOut();
    return false;
  }
  private get isWaylaid(): boolean {
    const attacker = this.isWary && this.nearest(unit => unit.isMonster() && unit.isCombatState());
    return !!attacker && this.distanceTo(attacker.getRealPosition()) < AT_HEEL;
  }
  private async fightItOut(): Promise<void> {
    await this.stay(1);
    await this.stay(30, () => !this.isFighting);
  }
  /** Goes to a building, a lamp or the like, and taps its button once the fighting there is over. */
  async use(type: pb.FUNCTION_UNIT_TYPE, { id }: Known): Promise<void> {
    const place = placeOfUnit(this.game, type, id);
    if (!(await this.reach(place))) return;
    await this.fightItOut();
    const button = this.world.getFunctionUnitButton(id, type)?.button.node;
    const isAtHand = () => !!button?.activeInHierarchy && this.game.client.player.reaches(button);
    // The button comes out from under the task's card, which may just have opened.
    await this.stay(0.5, isAtHand);
    if (this.isHeldUp) return;
    if (button && isAtHand()) await this.game.tap(button);
    else await this.walkTo(place, AT_HAND / 2);
    await this.stay(1);
  }
  /** Attacks the nearest wanted unit around the place, or waits there for one. */
  async hunt(place: string | Point, isWanted: (unit: BaseUnit) => boolean): Promise<void> {
    const ground = this.placeOf(place);
    if (this.distanceTo(ground) > HUNTING_RANGE && !(await this.reach(ground, HUNTING_RANGE / 2))) return;
    const isAround = ({ x, y }: Point) => Math.hypot(x - ground.x, y - ground.y) < HUNTING_RANGE;
    const prey = this.nearest(unit => isWanted(unit) && isAround(unit.getRealPosition()));
    if (prey) await this.attack(prey);
    else if (await this.reach(ground, 90)) await this.stay(6);
  }
  huntAround(type: pb.FUNCTION_UNIT_TYPE, { id }: Known): Promise<void> {
    return this.hunt(placeOfUnit(this.game, type, id), unit => unit.isMonster());
  }
  protected async attack(prey: BaseUnit): Promise<void> {
    if (!(await this.reach(prey.getRealPosition(), prey.isMonster() || prey.isHero() ? 180 : 90))) return;
    await this.stay(6, () => !stands(prey));
    await this.stay(30, () => !this.isFighting);
  }
  protected nearest(isWanted: (unit: BaseUnit) => boolean): BaseUnit | undefined {
    const units = this.map?.getUnitList().filter(unit => stands(unit) && isWanted(unit)) ?? [];
    return units.sort((a, b) => this.distanceTo(a.getRealPosition()) - this.distanceTo(b.getRealPosition()))[0];
  }
  isIn({ id }: Known): boolean {
    return this.world.MapID === id;
  }

  // --- the town

  /** True in the town, and on the quay before it. */
  get isAtHome(): boolean {
    return this.isIn(maps.homeland) && this.distanceTo(this.placeOf('VillageCenter')) < 800;
  }
  /** Travels by the names on the chart. */
  async teleport(region: string, teleport: string): Promise<void> {
    if (await this.inTown('出城', region, teleport)) await this.game.run(3);
  }
  /** Goes to the town, and taps through its buttons. */
  async inTown(...buttons: string[]): Promise<boolean> {
    return (await this.goHome()) && this.tapThrough(...buttons);
  }
  async goHome(): Promise<boolean> {
    if (await this.tryTap('回城')) {
      if (!this.isIn(maps.homeland)) await this.tapThrough('确认');
      await this.game.run(3);
    }
    return !this.isHeldUp && this.game.sees('出城');
  }

  // --- heroes

  /** The weakest of the line-up whose red dot says that he can rise. */
  get nextToRise() {
    return this.heroes.filter(hero => hero.checkUpgradeLevelAble()).sort((a, b) => a.Level - b.Level)[0];
  }
  get canFillLineUp(): boolean {
    const { TeamModule: team } = this.services;
    return team.getIsSafePlace() && !team.Data.isTeamFull() && team.Data.getWatingHeroNum() > 0;
  }
  async fillLineUp(): Promise<void> {
    await this.tapThrough('英雄', '布阵', '一键上阵');
  }
  /** Whether there is meat for so many levels, and some to spare for what the story asks. */
  canRaise(levels: number): boolean {
    const hero = this.nextToRise;
    return !!hero && this.count(pb.PROP_ID.PROP_ID_MEAT) > SPARE_MEAT + levels * meatForLevelUp(hero.Level);
  }
  /** Raises a hero by so many levels at most. */
  async raise(levels: number): Promise<void> {
    const hero = this.nextToRise;
    if (!hero || !(await this.tapThrough('英雄', '养成', hero.HeroName))) return;
    for (let i = 0; i < levels && hero.checkUpgradeLevelAble(); i++) await this.tapThrough('upgradeBtn');
  }
  /** Learns the next training of its kind. */
  async train(isAdvanced: boolean): Promise<void> {
    if (!(await this.inTown('tianfubtn'))) return;
    await this.game.run(1);
    const { TrainingItemView } = await import('#heroes/training/TrainingItemView');
    const nodes = this.game.shown(TrainingItemView).flatMap(row => (isAdvanced ? [row.funcNode] : row.attrNodes));
    const next = nodes.find(node => node.isNextUnlock && this.game.client.player.reaches(node.btn.node));
    if (!next || this.isTaught) return;
    await this.game.tap(next.btn.node);
    if (await this.tapThrough('learn')) await this.game.run(1.5);
  }
}
