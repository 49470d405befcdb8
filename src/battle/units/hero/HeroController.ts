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

/** Maximum offset in pixels, horizontally and vertically, when a hero is placed near a point. */
const MAX_OFFSET = 50;
/** Number of random places to compare. The one with the most room wins. */
const PLACE_TRIES = 12;
const MAX_ROOM = 1000;
/** Seconds that a hero cheers, enough for two leaps. */
const CHEER_SECONDS = 2.5;
/** Seconds that a bubble takes to appear, rounded up. */
const BUBBLE_SECONDS = 0.4;

/**
 * Converts the elapsed share of a respawn's waiting time to the share that is shown. It rises fast at the start and the end, so that the
 * wait feels shorter.
 */
export function respawnFill(share: number): number {
  if (share < 0.5) return Math.sqrt(share / 2);
  return share < 0.95 ? 0.5 + (8 * (share - 0.5)) / 9 : Math.min(1, 0.9 + 2 * (share - 0.95));
}

export class HeroController extends BattleUnitController {
  declare protected readonly _unit: HeroUnit;
  protected override _animatorNamePrefix: FigureKind = 'Hero';
  /** Makes the hero follow the leader. Only the player's own heroes have it, from `onLoad` on. */
  follow: Follow | undefined;
  private _respawnBg: Node | undefined;
  private _respawnProgress: Sprite | null | undefined;
  private bubbles: HeroBubbles | undefined;
  private cheerTimer: number | null = null;

  /** Called after the leader's `onLoad`. */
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
    this.cheerTimer = stopMapTimer(this.cheerTimer);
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

  /** Places the hero near a point, outside of walls and with as much room as possible. */
  placeNear(x: number, y: number): void {
    const others = currentMap().getAllHeroUnitList();
    const best = { x, y };
    let mostRoom = -1;
    for (let tries = 0; tries < PLACE_TRIES; tries++) {
      const place = { x: x + MAX_OFFSET - 2 * MAX_OFFSET * Math.random(), y: y + MAX_OFFSET - 2 * MAX_OFFSET * Math.random() };
      if (!this.stepper.isNoBlockPoint(place)) continue;
      const room = Math.min(
        MAX_ROOM,
        ...others.map(({ node }) => (node === this.node ? MAX_ROOM : Math.hypot(node.x - place.x, node.y - place.y))),
      );
      if (room <= mostRoom) continue;
      mostRoom = room;
      Object.assign(best, place);
    }
    this._unit.setPosition(best.x, best.y);
  }

  // --- with the team

  /** Ignored while the hero follows the leader, since the hero is then updated in every frame. */
  override setUpdate(on: boolean): void {
    if (!this.follow?.isFollowTeam) super.setUpdate(on);
  }
  override update(dt: number): void {
    super.update(dt);
    if (this.follow?.isFollowTeam) this.follow.followingTeam();
  }
  /** Removes monsters from the contacts of a hero who is following or on a path, so that they don't block the way. */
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

  /** Plays the cheering pose, unless the hero is busy. */
  async cheer(): Promise<void> {
    const { clips } = this.figure;
    const pose = poseOf(this._unit.getResID(), 'Cheer');
    if (!clips || !AnimRecordList.has(pose) || !(await clips.preload([pose]))) return;
    if (clips !== this.figure.clips || !this._unit.isIdleState()) return;
    // The hero may already be cheering, if a victory brings a new level.
    if (!clips.isPlaying(pose)) clips.play(pose);
    stopMapTimer(this.cheerTimer);
    this.cheerTimer = mapDelayCall(() => clips.isPlaying(pose) && this.playAnimation(UnitAnimateName.Idle, true), CHEER_SECONDS);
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
  /** Updates the respawn progress. It is complete 0.1 seconds early. */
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

  /** Shows a speech bubble. `duration` and `delay` are in milliseconds. Ignored while another bubble is visible. */
  showBubble(text: string, skin: number, duration: number, delay = 0): void {
    if (this._unit.isRelease) return;
    this.bubbles?.show(text, skin, duration, delay, this._unit.isIdleState());
    // Fade a dead hero only after the last words, which would fade as well.
    if (this._unit.isDeathState()) this.fadeFallen(BUBBLE_SECONDS + (delay + duration) / 1000);
  }
  hideBubble(): void {
    this.bubbles?.hide();
  }
  isBubbleActive(): boolean {
    return this.bubbles?.isActive ?? false;
  }
}
