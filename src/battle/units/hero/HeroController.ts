import { animRecordSystem } from '#battle/animation/animRecordSystem';
import { AnimRecordList } from '#battle/animation/recordTables';
import { poseOf, UnitAnimateName, UnitAnimationEvent } from '#battle/animation/vocabulary';
import type { Node, Point } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { MapRunningTime, mapDelayCall, stopMapTimer } from '#map/MapGameTime';
import { pb } from '#protocol/pb';
import type { UnitCollision } from '../collision/UnitCollision';
import { currentMap } from '../core/currentMap';
import type { FigureKind } from '../figure/figureTables';
import { BattleUnitController } from '../view/BattleUnitController';
import { Follow } from './Follow';
import { HeroBubbles } from './HeroBubbles';
import type { HeroUnit } from './HeroUnit';

const GATHER = pb.MATERIAL_GATHER_ANIM_TYPE;
const gatherClips = new Map([
  [GATHER.MATERIAL_GATHER_ANIM_TYPE_AXE, 1],
  [GATHER.MATERIAL_GATHER_ANIM_TYPE_PICKAXE, 2],
]);

/** The most pixels beside a point at which a hero is put down. */
const BESIDE = 50;
/** How many random places are tried for him, of which he takes the roomiest. */
const PLACES = 12;
const FAR = 1000;
/** Seconds that he cheers: two leaps. */
const JOY = 2.5;
/** Seconds in which words swell before they stay, and a little more. */
const SWELLING = 0.4;

/**
 * How much of a fallen hero's wait is shown as over. It grows fast at first, then evenly, then fast again, so that the wait feels shorter.
 */
export function respawnFill(share: number): number {
  if (share < 0.5) return Math.sqrt(share / 2);
  return share < 0.95 ? 0.5 + (8 * (share - 0.5)) / 9 : Math.min(1, 0.9 + 2 * (share - 0.95));
}

export class HeroController extends BattleUnitController {
  declare protected readonly _unit: HeroUnit;
  protected override _animatorNamePrefix: FigureKind = 'Hero';
  /** Keeps him up with the leader. Only the player's own heroes have one, from when they load. */
  follow: Follow | undefined;
  private _respawnBg: Node | undefined;
  private _respawnProgress: Sprite | null | undefined;
  private bubbles: HeroBubbles | undefined;
  private joy: number | null = null;

  /** Called after the leader has loaded. */
  override onLoad(): void {
    const { _unit: unit, node } = this;
    const team = unit.getTeamUnit();
    if (team) this.follow = new Follow(unit, team);
    this.stepper.doesMistBlock = true;
    super.onLoad();
    this.figure.clips?.on(UnitAnimationEvent.GatherHitting, unit.onGatherHittingAnimationEvent, unit);
    this._respawnBg = node.child('RespawnBg');
    this._respawnProgress = this._respawnBg?.child('RespawnProgress')?.getComponent(Sprite);
    this.onHideRespawnProgress();
    const bubble = node.child('Bubble');
    const top = this.getSubNodeConfig('Top');
    if (top) bubble?.setPosition(top.x, top.y + 20);
    this.bubbles = bubble && new HeroBubbles(bubble);
  }
  override onReleaseBegin(): void {
    this.hideBubble();
    this.joy = stopMapTimer(this.joy);
    if (this.follow) this.follow.isFollowTeam = false;
    animRecordSystem.remove(this);
    super.onReleaseBegin();
  }
  protected override _initMoveSpeed(): void {
    this.walk._moveSpeed = this._unit.getMoveSpeed();
  }
  protected override _initNodePosition(): void {
    const leader = this._unit.getTeamUnit()?.node;
    const start = leader ? null : currentMap().getStartPos();
    if (leader) this.placeNear(leader.x, leader.y);
    else if (start) this.node.setPosition(start.x, start.y);
  }

  /** Puts him down near a point: not inside a wall, and with as much room to the others as there is. */
  placeNear(x: number, y: number): void {
    const others = currentMap().getAllHeroUnitList();
    const best = { x, y };
    let most = -1;
    for (let tries = 0; tries < PLACES; tries++) {
      const place = { x: x + BESIDE - 2 * BESIDE * Math.random(), y: y + BESIDE - 2 * BESIDE * Math.random() };
      if (!this.stepper.isNoBlockPoint(place)) continue;
      const room = Math.min(FAR, ...others.map(({ node }) => (node === this.node ? FAR : Math.hypot(node.x - place.x, node.y - place.y))));
      if (room <= most) continue;
      most = room;
      Object.assign(best, place);
    }
    this._unit.setPosition(best.x, best.y);
  }

  // --- with the team

  /** Changes nothing while he follows the leader, since he then gets every frame. */
  override setUpdate(on: boolean): void {
    if (!this.follow?.isFollowTeam) super.setUpdate(on);
  }
  override update(dt: number): void {
    super.update(dt);
    if (this.follow?.isFollowTeam) this.follow.followingTeam();
  }
  /** Monsters don't hold up a hero who is on his way. */
  override onUnitCollision(contacts: UnitCollision[], count: number): void {
    const isOnHisWay = this.follow?.isFollowTeam || this.isFollowAPath;
    let kept = 0;
    for (let i = 0; i < count; i++) if (!isOnHisWay || !contacts[i].isMonster) contacts[kept++] = contacts[i];
    this.follow?.onUnitCollision(contacts, kept);
    super.onUnitCollision(contacts, kept);
  }
  override isBarred(place: Readonly<Point>): boolean {
    return this.follow?.isBarred(place) ?? false;
  }

  onPlayGatherAnimation(tool: pb.MATERIAL_GATHER_ANIM_TYPE): void {
    const index = gatherClips.get(tool);
    if (index && this.isAnimator()) this.playAnimation(UnitAnimateName.Gather, false, index);
  }

  /** Cheers for a moment, unless he has something to do. */
  async cheer(): Promise<void> {
    const { clips } = this.figure;
    const pose = poseOf(this._unit.getResID(), 'Cheer');
    if (!clips || !AnimRecordList.has(pose) || !(await clips.preload([pose]))) return;
    if (clips !== this.figure.clips || !this._unit.isIdleState()) return;
    // He may be cheering already: a victory and a new level come together.
    if (!clips.isPlaying(pose)) clips.play(pose);
    stopMapTimer(this.joy);
    this.joy = mapDelayCall(() => clips.isPlaying(pose) && this.playAnimation(UnitAnimateName.Idle, true), JOY);
  }

  // --- respawn

  onShowRespawnProgress(): void {
    if (!this._respawnBg || !this._respawnProgress) return;
    this._respawnProgress.fillRange = 0;
    this._respawnBg.active = true;
  }
  onHideRespawnProgress(): void {
    if (this._respawnBg) this._respawnBg.active = false;
  }
  /** Shows how long he still has to wait. It is full a moment before he gets up. */
  updateRespawnProgress(): void {
    const seconds = this._unit.getRespawnCD() - 0.1;
    if (seconds <= 0 || !this._respawnProgress) return;
    this._respawnProgress.fillRange = respawnFill((MapRunningTime - this._unit.getUnitAi().getDieTime()) / (1000 * seconds));
  }
  onMoveToTeamUnitWithRespawn(): void {
    this.stopMoveToUnit(false);
    this.follow?.tryFindPathToTeamUnit(true);
  }

  // --- teleports

  hide(): void {
    if (this.figure.clips) this.figure.clips.node.active = false;
  }
  override TransitionInAnimation(done?: () => void): void {
    this.stopMoveToUnit();
    super.TransitionInAnimation(done);
  }
  protected override onLanded(): void {
    if (this.follow?.isFollowTeam || this._unit.isDeathState()) return;
    this.stopMoveToUnit();
    this.onPlayIdleAnimation();
    super.onLanded();
  }
  TransitionOutAnimation(done: () => void = () => {}): void {
    this.stopMoveToUnit();
    this._unit.setSearchSurround(false);
    if (this.beam) this.beam.lift(done);
    else done();
  }

  // --- speech

  /** Shows words; the times are in milliseconds. While he speaks, others are dropped. */
  showBubble(text: string, skin: number, duration: number, delay = 0): void {
    if (this._unit.isRelease) return;
    this.bubbles?.show(text, skin, duration, delay, this._unit.isIdleState());
    // His last words, which come after his fall, would fade with him.
    if (this._unit.isDeathState()) this.fadeFallen(SWELLING + (delay + duration) / 1000);
  }
  hideBubble(): void {
    this.bubbles?.hide();
  }
  isBubbleActive(): boolean {
    return this.bubbles?.isActive ?? false;
  }
}
