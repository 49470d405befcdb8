import { UnitAnimateName, UnitAnimationEvent } from '#battle/animation/vocabulary';
import type { Node } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { MapRunningTime } from '#map/core/MapGameTime';
import { pb } from '#protocol/pb';
import { currentMap } from '../core/currentMap';
import type { FigureKind } from '../view/FigureController';
import { FollowerController } from './FollowerController';
import { HeroBubbles } from './HeroBubbles';

const GATHER = pb.MATERIAL_GATHER_ANIM_TYPE;
const gatherClips = new Map([
  [GATHER.MATERIAL_GATHER_ANIM_TYPE_AXE, 1],
  [GATHER.MATERIAL_GATHER_ANIM_TYPE_PICKAXE, 2],
]);

/** The bubble's skin. */
const ALARM = 2;

/** Fast at first, then even, then fast again: the wait feels shorter. */
export function respawnFill(share: number): number {
  if (share < 0.5) return Math.sqrt(share / 2);
  return share < 0.95 ? 0.5 + (8 * (share - 0.5)) / 9 : Math.min(1, 0.9 + 2 * (share - 0.95));
}

export class HeroController extends FollowerController {
  protected override _animatorNamePrefix: FigureKind = 'Hero';
  private _respawnBg: Node | undefined;
  private _respawnProgress: Sprite | null | undefined;
  private bubbles: HeroBubbles | undefined;

  /** After the leader's. */
  override onLoad(): void {
    const { _unit: unit, node } = this;
    this._teamUnit = unit.getTeamUnit();
    this.stepper.doesMistBlock = true;
    super.onLoad();
    this._animation?.on(UnitAnimationEvent.GatherHitting, unit.onGatherHittingAnimationEvent, unit);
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
    super.onReleaseBegin();
  }
  protected override _initNodePosition(): void {
    const leader = this._teamUnit?.node;
    const start = leader ? null : currentMap().getStartPos();
    if (leader) this.placeNear(leader.x, leader.y);
    else if (start) this.node.setPosition(start.x, start.y);
  }

  onPlayGatherAnimation(tool: pb.MATERIAL_GATHER_ANIM_TYPE): void {
    const index = gatherClips.get(tool);
    if (index && this.isAnimator()) this.playAnimation(UnitAnimateName.Gather, false, index);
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
  /** It is full a moment before he gets up. */
  updateRespawnProgress(): void {
    const seconds = this._unit.getRespawnCD() - 0.1;
    if (seconds <= 0 || !this._respawnProgress) return;
    this._respawnProgress.fillRange = respawnFill((MapRunningTime - this._unit.getUnitAi().getDieTime()) / (1000 * seconds));
  }
  onMoveToTeamUnitWithRespawn(): void {
    this.stopMoveToUnit(false);
    this._tryFindPathToTeamUnit(true);
  }

  // --- teleports

  hide(): void {
    if (this._animation) this._animation.node.active = false;
  }
  override TransitionInAnimation(done?: () => void): void {
    this.stopMoveToUnit();
    super.TransitionInAnimation(done);
  }
  protected override onLanded(): void {
    if (this.isFollowTeam || this._unit.isDeathState()) return;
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

  /** Milliseconds. While one is shown, another is dropped; so is chatter while he fights. */
  showBubble(text: string, skin: number, duration: number, delay = 0): void {
    if (!this._unit.isRelease && (skin === ALARM || !this._unit.isCombatState())) this.bubbles?.show(text, skin, duration, delay);
  }
  hideBubble(): void {
    this.bubbles?.hide();
  }
  isBubbleActive(): boolean {
    return this.bubbles?.isActive ?? false;
  }
}
