import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import type { HeroChanges } from '#heroes/team/TeamRecords';
import { RewardManager } from '#items/rewards/RewardManager';
import { tell } from '#ui/helpers/tell';
import type { BaseAwakeLineItemData } from './BaseAwakeLineItemData';
import type { AwakeTrack } from './BaseAwakeSingleData';
import type { AwakePrice, BaseAwakeSingleLineData } from './BaseAwakeSingleLineData';

/** The event of a lit node. `key` is the element's number, or the hero's id. */
type NodeLitArgs = [key: number, nodeID: number];
type GradeLitArgs = [grade: number, key: number, added: readonly BaseAwakeSingleLineData[]];
type PlayEffectArgs = [line: number, nodeID?: number];

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.ELEMENT_AWAKE_FEATURE_UPGRADE_SUCCESS_EVENT]: NodeLitArgs;
    [EventEnum.ELEMENT_AWAKE_SKILL_UPGRADE_SUCCESS_EVENT]: NodeLitArgs;
    [EventEnum.ELEMENT_AWAKE_FEATURE_LIGHT_ALL_SUCCESS_EVENT]: GradeLitArgs;
    [EventEnum.ELEMENT_AWAKE_SKILL_LIGHT_ALL_SUCCESS_EVENT]: GradeLitArgs;
    [EventEnum.ELEMENT_AWAKE_FEATURE_PLAY_ACTIVE_EFFECT_EVENT]: PlayEffectArgs;
    [EventEnum.ELEMENT_AWAKE_SKILL_PLAY_ACTIVE_EFFECT_EVENT]: PlayEffectArgs;
    [EventEnum.ELEMENT_AWAKE_FEATURE_PLAY_LOCK_EFFECT_EVENT]: [line: number];
    [EventEnum.ELEMENT_AWAKE_SKILL_PLAY_LOCK_EFFECT_EVENT]: [line: number];
  }
}

export const featureEvents = {
  lit: EventEnum.ELEMENT_AWAKE_FEATURE_UPGRADE_SUCCESS_EVENT,
  litAll: EventEnum.ELEMENT_AWAKE_FEATURE_LIGHT_ALL_SUCCESS_EVENT,
  playLight: EventEnum.ELEMENT_AWAKE_FEATURE_PLAY_ACTIVE_EFFECT_EVENT,
  playUnlock: EventEnum.ELEMENT_AWAKE_FEATURE_PLAY_LOCK_EFFECT_EVENT,
} as const;
export const skillEvents = {
  lit: EventEnum.ELEMENT_AWAKE_SKILL_UPGRADE_SUCCESS_EVENT,
  litAll: EventEnum.ELEMENT_AWAKE_SKILL_LIGHT_ALL_SUCCESS_EVENT,
  playLight: EventEnum.ELEMENT_AWAKE_SKILL_PLAY_ACTIVE_EFFECT_EVENT,
  playUnlock: EventEnum.ELEMENT_AWAKE_SKILL_PLAY_LOCK_EFFECT_EVENT,
} as const;

/** The common interface of both awakening modules. */
export interface AwakeModule {
  readonly events: typeof featureEvents | typeof skillEvents;
  /** Returns the track as last fetched, without a request. */
  getStoredTrack(key: number): AwakeTrack | undefined;
  /** Returns the track, and fetches it first if it is outdated. */
  getFreshTrack(key: number): Promise<AwakeTrack | undefined>;
  /** Lights a node. Returns false if that fails. */
  upgradeElementAwake(item: BaseAwakeLineItemData): Promise<boolean>;
  /** Lights a whole grade. Returns the lines that the server has added, or undefined if it failed. */
  upgradeAllElementAwake(key: number, grade: number): Promise<readonly BaseAwakeSingleLineData[] | undefined>;
}

/** The price of a node. If the node lights a whole grade, this is the price of all its unlit nodes. */
export function priceOf(module: AwakeModule, item: BaseAwakeLineItemData): AwakePrice | undefined {
  if (item.lightsAll) return module.getStoredTrack(item.flag)?.getLeaveGradeLockedCost(item.grade, item.line);
  const cost = item.getCost();
  return cost && [cost.PropID, cost.Value];
}

/** Applies the reply to a lit node: first the rewards and heroes, then the event that `announce` emits. */
export function applyLight({ Rewards, ChangeHeroInfo }: HeroChanges, announce: (bus: EventManager) => void): void {
  RewardManager.Instance.onProcessRewards(Rewards);
  services.TeamModule.updateHeroInfo(ChangeHeroInfo);
  announce(EventManager.Instance);
  EventManager.Instance.emit(EventEnum.UPDATE_HERO_UI, {});
}

/**
 * Handles a failed request to light a node. `target` is the node, or the number of the grade. `code` is undefined if there was no reply.
 */
export async function handleFailedLight(
  module: AwakeModule,
  key: number,
  target: BaseAwakeLineItemData | number,
  code: number | undefined,
): Promise<void> {
  if (code === undefined) await findLostLight(module, key, target);
  else tell((typeof target !== 'number' && target.getErrorConditionTip(code)) || languages.element_awake_light_failed_tip);
}

/** Checks whether the server has lit the node although its reply was lost. Without this, it would refuse the track's next node. */
async function findLostLight(module: AwakeModule, key: number, target: BaseAwakeLineItemData | number): Promise<void> {
  const track = module.getStoredTrack(key);
  if (!track) return;
  const level = track.getAwakeData().getLevel();
  const knownLines = track.getTotalShowLineDatas().length;
  track.isDirty = true;
  await module.getFreshTrack(key);
  if (track.getAwakeData().getLevel() === level) return;
  const bus = EventManager.Instance;
  if (typeof target === 'number') bus.emit(module.events.litAll, target, key, track.getTotalShowLineDatas().slice(knownLines));
  else bus.emit(module.events.lit, key, target.id);
  bus.emit(EventEnum.UPDATE_HERO_UI, {});
}
