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

/** A lit node. `key` is the element, or the hero's id. */
type LitOne = [key: number, nodeID: number];
type LitAll = [grade: number, key: number, added: readonly BaseAwakeSingleLineData[]];
type Lights = [line: number, nodeID?: number];

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.ELEMENT_AWAKE_FEATURE_UPGRADE_SUCCESS_EVENT]: LitOne;
    [EventEnum.ELEMENT_AWAKE_SKILL_UPGRADE_SUCCESS_EVENT]: LitOne;
    [EventEnum.ELEMENT_AWAKE_FEATURE_LIGHT_ALL_SUCCESS_EVENT]: LitAll;
    [EventEnum.ELEMENT_AWAKE_SKILL_LIGHT_ALL_SUCCESS_EVENT]: LitAll;
    [EventEnum.ELEMENT_AWAKE_FEATURE_PLAY_ACTIVE_EFFECT_EVENT]: Lights;
    [EventEnum.ELEMENT_AWAKE_SKILL_PLAY_ACTIVE_EFFECT_EVENT]: Lights;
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

/** The module of either kind of awakening, as the views use it. */
export interface AwakeModule {
  readonly events: typeof featureEvents | typeof skillEvents;
  /** The track as it was last fetched. Doesn't ask the server. */
  getStoredTrack(key: number): AwakeTrack | undefined;
  /** The track, fetched again if it is outdated. */
  getFreshTrack(key: number): Promise<AwakeTrack | undefined>;
  upgradeElementAwake(item: BaseAwakeLineItemData): Promise<boolean>;
  /** Lights a whole grade. Returns the lines that are new since, or undefined if it failed. */
  upgradeAllElementAwake(key: number, grade: number): Promise<readonly BaseAwakeSingleLineData[] | undefined>;
}

/** The price of a node. One that lights its whole grade costs what is left of it. */
export function priceOf(module: AwakeModule, item: BaseAwakeLineItemData): AwakePrice | undefined {
  if (item.lightsAll) return module.getStoredTrack(item.flag)?.getLeaveGradeLockedCost(item.grade, item.line);
  const cost = item.getCost();
  return cost && [cost.PropID, cost.Value];
}

/** Takes over the answer to a light. The heroes are updated before the light is announced. */
export function bookLight({ Rewards, ChangeHeroInfo }: HeroChanges, announce: (bus: EventManager) => void): void {
  RewardManager.Instance.onProcessRewards(Rewards);
  services.TeamModule.updateHeroInfo(ChangeHeroInfo);
  announce(EventManager.Instance);
  EventManager.Instance.emit(EventEnum.UPDATE_HERO_UI, {});
}

/** Handles a light that failed. `target` is the node, or the number of the grade. Without a `code`, no answer came. */
export async function failLight(
  module: AwakeModule,
  key: number,
  target: BaseAwakeLineItemData | number,
  code: number | undefined,
): Promise<void> {
  if (code === undefined) await findLostLight(module, key, target);
  else tell((typeof target !== 'number' && target.getErrorConditionTip(code)) || languages.element_awake_light_failed_tip);
}

/** Finds out whether the server has lit the node although its answer was lost. It would refuse the track's next node otherwise. */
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
