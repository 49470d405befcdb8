import { AnimationEx } from '#battle/animation/AnimationEx';
import { MonsterAnimatorConfig } from '#battle/animation/animationTables';
import { UnitAnimationRecorderPath } from '#battle/animation/vocabulary';
import { UnitPoolManager } from '#battle/display/UnitPoolManager';
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import type { Point } from '#engine/node';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { fraction } from '#framework/util/fraction';
import { GameMapManager } from '#map/GameMapManager';

/** Height of the boss's eyes above its position, in map pixels. */
const EYE_HEIGHT = 50;
const FATAL_DAMAGE = 10_000;
const origin: Readonly<Point> = { x: 0, y: 0 };

/** The boss that chases new players off the island. It walks along two straight lines and kills a team that comes too close. */
export class NoviceBossModule extends BaseComponent {
  startpos = origin;
  centerpos = origin;
  endpos = origin;
  animation: AnimationEx | null = null;
  /** Names of the boss's animation clips. */
  aniCfg: readonly string[] = [];
  resID = 0;
  /** Map pixels per second. */
  movespeed = 120;
  ismove = false;
  /** Seconds walked on the current line. */
  private movetime = 0;
  /** Index of the current line, 0 or 1. */
  private moveindex = 0;
  /** Whether the boss reacts to the team. */
  private isjiance = true;
  /** Horizontal distance at which the boss attacks. */
  private attackdicX = 200;
  /** Vertical distance at which the boss attacks. */
  private attackdicY = 100;

  override update(dt: number): void {
    const novice = services.NoviceModule;
    // The player can't run away during a dialogue.
    if (!novice.BossChasing || novice.isPlayingNovice()) return;
    if (this.ismove) {
      this.movetime += dt;
      if (this.moveindex === 0) this.move1();
      else this.move2();
    }
    if (this.isjiance) this.jiance();
  }
  override onDestroy(): void {
    super.onDestroy();
    this.animation?.reset(true);
  }

  private move1(): void {
    if (!this.walk(this.startpos, this.centerpos)) return;
    this.movetime = 0;
    this.moveindex = 1;
  }
  private move2(): void {
    if (!this.walk(this.centerpos, this.endpos)) return;
    this.ismove = false;
    this.attackdicX = 300;
    this.attackdicY = 150;
    void this.play('Idle');
  }
  /** Moves the boss along a line. Returns true once it has arrived. */
  private walk(from: Readonly<Point>, to: Readonly<Point>): boolean {
    const share = fraction(this.movetime * this.movespeed, Math.hypot(to.x - from.x, to.y - from.y), 1);
    this.node.setPosition(from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share);
    this.face(to);
    return share === 1;
  }
  /** Turns the boss towards a point. The pictures face left. */
  face({ x }: Readonly<Point>): void {
    const figure = this.animation?.node;
    if (figure && x !== this.node.x) figure.scaleX = Math.abs(figure.scaleX) * Math.sign(this.node.x - x);
  }

  /** Attacks the team if it is close enough. */
  private jiance(): void {
    const { CurMapManager, WorldMapManager: world } = GameMapManager.Instance;
    const team = CurMapManager?.getTeamUnitPos();
    if (!team || Math.abs(team.x - this.node.x) > this.attackdicX || Math.abs(team.y - this.node.y - EYE_HEIGHT) > this.attackdicY) return;
    services.NoviceModule.BossChasing = this.isjiance = this.ismove = false;
    EventManager.Instance.emit(EventEnum.Jingjie_TS, false);
    world?.forceEndOperationTouch();
    for (const hero of [...(world?.getAllHeroUnitList() ?? [])]) hero.oreMagVue(FATAL_DAMAGE);
    this.face(team);
    void this.play('Attack');
    services.NoviceModule.startNoviceForcedTeleportation();
  }

  async play(motion: 'Move' | 'Idle' | 'Attack'): Promise<void> {
    const clip = this.aniCfg.find(name => name.endsWith(`_${motion}_01`));
    if (!clip || !this.animation) return;
    await this.animation.preload([clip], `${UnitAnimationRecorderPath.Monster}${this.resID}/`);
    if (!this.isValid) return;
    this.animation.resume();
    this.animation.play(clip);
  }
}

/** Adds the boss to the map. Its node doesn't return to the pool, but is destroyed with the map. */
export async function releaseBoss(monsterID: number, x: number, y: number): Promise<void> {
  const { CurMapView: view, WorldMapManager: world } = GameMapManager.Instance;
  const resID = UnitConfigManager.Instance.getMonsterAttrConfig(monsterID)?.ResID;
  const node = resID && view && UnitPoolManager.Instance.getBossNode();
  if (!node) return;
  node.setPosition(x, y);
  node.active = true;
  view.addNode(node);
  const pointOf = (name: string): Point => ({ x, y, ...world?.getTileObjectPosByName(name) });
  const boss = node.addComponent(NoviceBossModule);
  boss.startpos = pointOf('ChasingPoint');
  boss.centerpos = pointOf('ChasingPoint1');
  boss.endpos = pointOf('ChasingPoint2');
  boss.ismove = true;
  boss.resID = resID;
  boss.animation = node.child('Animation')?.getComponent(AnimationEx) ?? null;
  boss.aniCfg = MonsterAnimatorConfig.get(resID) ?? [];
  boss.face(boss.centerpos);
  await boss.play('Move');
}
