import type { BaseUnit } from '#battle/units/core/BaseUnit';
import { meatForLevelUp } from '#content/formulas';
import { maps } from '#content/world';
import type { Point } from '#engine/node';
import { pb } from '#protocol/pb';
import { Pupil } from '../tasks/Pupil';
import { placeOfUnit } from '../world/tour';

type Known = { id: number };

/** Pixels from a unit at which its button shows. */
const BUTTON_RANGE = 120;
/** Pixels around a place in which the player hunts. */
const HUNTING_RANGE = 1100;
/** Distance in pixels at which the player stops for an attacker. */
const ATTACKER_RANGE = 250;
const SPARE_MEAT = 40;

const stands = (unit: BaseUnit): boolean => unit.isLoad() && !unit.isRelease && unit.isAlive();

/**
 * What a player can do by taps and the joystick. Each action is short, and ends early when a window or a lesson appears. The caller then
 * looks at the screen and decides what is next.
 */
export class Adventurer extends Pupil {
  /** Set to true by a defeat. The caller resets it. */
  wasDefeated = false;
  /** True to fight attackers on the way. Otherwise the player runs past them. */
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
  /** The team's average health, from 0 to 1. */
  get life(): number {
    const team = this.map?.getHeroUnitList() ?? [];
    return team.length ? team.reduce((sum, hero) => sum + (hero.isAlive() ? hero.getHpPercent() : 0), 0) / team.length : 1;
  }
  /** True if the player has met the fallen heroes, in this start of the game or in an earlier one. */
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

  /** Follows lessons and closes windows until the player has been free to move for half a second. */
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
    // The player reads the window, and a lesson about it may begin.
    await this.game.run(1);
    if (this.isTaught || !this.services.GameUIManager.hasShowingView()) return;
    if (this.game.isOpen('TeamDefeatView')) this.wasDefeated = await this.tryTap('returnBtn');
    else if (!(await this.tryTap('closeBtn')) && !(await this.tryTap('fanhuibtn'))) await this.game.close();
  }
  /** Taps the foremost match. Returns false if a finger reaches none. */
  async tryTap(name: string): Promise<boolean> {
    const node = this.game.all(name).findLast(this.game.client.player.reaches);
    if (node) await this.game.tap(node);
    return !!node;
  }
  /** Taps these things in turn, and waits a few seconds for each. Returns false if one doesn't appear, or if a lesson begins. */
  async tapThrough(...names: string[]): Promise<boolean> {
    for (const name of names)
      for (let tries = 0; this.isTaught || !(await this.tryTap(name)); tries++) {
        if (tries > 6 || this.isTaught) return false;
        await this.game.run(0.5);
      }
    return true;
  }
  /** Waits while an animation runs that can't be skipped. */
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
  /** Runs around a boss while it charges a skill. Otherwise lets go of the joystick. */
  protected async dodge(): Promise<void> {
    const boss = this.map?.getUnitList().find(unit => unit.isMonster() && stands(unit) && unit.isBoss());
    const skill = boss?.isMonster() ? boss.getCurSkill() : undefined;
    if (!boss || !(skill?.IsChargeSkill() || skill?.IsContinuousCharge())) return this.game.lift();
    const from = boss.getRealPosition();
    const at = this.position;
    await this.game.steer(from.y - at.y, at.x - from.x);
  }

  // --- the map

  /** Walks to a place. Returns false if the player was held up on the way. */
  async reach(place: string | Point, near = BUTTON_RANGE): Promise<boolean> {
    if (this.distanceTo(this.placeOf(place)) > near + 30) await this.walkTo(place, near, () => this.isWaylaid);
    if (!this.isWaylaid) return !this.isHeldUp;
    await this.fightItOut();
    return false;
  }
  private get isWaylaid(): boolean {
    const attacker = this.isWary && this.nearest(unit => unit.isMonster() && unit.isCombatState());
    return !!attacker && this.distanceTo(attacker.getRealPosition()) < ATTACKER_RANGE;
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
    // The task card may just have opened over the button, which then moves aside.
    await this.stay(0.5, isAtHand);
    if (this.isHeldUp) return;
    if (button && isAtHand()) await this.game.tap(button);
    else await this.walkTo(place, BUTTON_RANGE / 2);
    await this.stay(1);
  }
  /** Attacks the nearest wanted unit around a place. If there is none, waits there for one. */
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
  /** Goes to the town and travels from there to a teleport, by the names on the chart. */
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

  /** The hero of the line-up with the lowest level, among those who can gain one. */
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
  /** True if there is meat to raise a hero by this many levels, and some left for what the story asks. */
  canRaise(levels: number): boolean {
    const hero = this.nextToRise;
    return !!hero && this.count(pb.PROP_ID.PROP_ID_MEAT) > SPARE_MEAT + levels * meatForLevelUp(hero.Level);
  }
  /** Raises the next hero by up to this many levels. */
  async raise(levels: number): Promise<void> {
    const hero = this.nextToRise;
    if (!hero || !(await this.tapThrough('英雄', '养成', hero.HeroName))) return;
    for (let i = 0; i < levels && hero.checkUpgradeLevelAble(); i++) await this.tapThrough('upgradeBtn');
  }
  /** Learns the next basic or advanced training. */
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
