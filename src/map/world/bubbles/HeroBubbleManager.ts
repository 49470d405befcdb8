/*
 * Accepts the calls that would make heroes speak and does nothing with them: the methods have
 * empty bodies, so battle and map code can report events without checking first. Other code
 * reaches the shared instance through the service registered at the end.
 */
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import type { GatherResult } from '#battle/skills/settlement/GatherResult';
import { Singleton } from '#framework/base/Singleton';
import { provide } from '#framework/services';
import type { BubbleItem } from '#platform/feed/heroBubble';
import type { pb } from '#protocol/pb';

declare module '#framework/services' {
  interface Services {
    HeroBubbleManager: HeroBubbleManager;
  }
}

/** Stand-in until heroes speak. */
export class HeroBubbleManager extends Singleton<HeroBubbleManager>() {
  /**
   * Stays empty, so a lookup of any scene gives undefined.
   */
  readonly SceneMap: ReadonlyMap<pb.HERO_BUBBLE_SCENE, { readonly Items: readonly BubbleItem[] }> = new Map();

  initWithConfig(..._args: unknown[]): void {}
  hideAllBubble(): void {}
  onTeamDefeatBack(): void {}
  onMoveWithJoyStick(): void {}
  onMonsterCharge(_unitID: number, _skillID: number): void {}
  onMonsterSkill(_unitID: number, _skillID: number): void {}
  onHeroBeKill(_result: BattleResult, _killer: unknown): void {}
  onReceiveGatherResult(_result: GatherResult): void {}
}
provide('HeroBubbleManager', () => HeroBubbleManager.Instance);
