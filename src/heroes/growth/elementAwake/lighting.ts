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

/** `key`: the element, or the hero's id. */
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

/** Either kind of awakening, as its views know it. */
export interface AwakeModule {
  readonly events: typeof featureEvents | typeof skillEvents;
  /** Without asking the server. */
  getStoredTrack(key: number): AwakeTrack | undefined;
  /** Asks the server unless the stored one holds. */
  getFreshTrack(key: number): Promise<AwakeTrack | undefined>;
  upgradeElementAwake(item: BaseAwakeLineItemData): Promise<boolean>;
  /** Gives the lines that have come with it; nothing when it failed. */
  upgradeAllElementAwake(key: number, grade: number): Promise<readonly BaseAwakeSingleLineData[] | undefined>;
}

/** What a node takes: for the one that lights all, the rest of its grade. */
export function priceOf(module: AwakeModule, item: BaseAwakeLineItemData): AwakePrice | undefined {
  if (item.lightsAll) return module.getStoredTrack(item.flag)?.getLeaveGradeLockedCost(item.grade, item.line);
  const cost = item.getCost();
  return cost && [cost.PropID, cost.Value];
}

/** The heroes have grown before anybody hears of a light. */
export function bookLight({ Rewards, ChangeHeroInfo }: HeroChanges, announce: (bus: EventManager) => void): void {
  RewardManager.Instance.onProcessRewards(Rewards);
  services.TeamModule.updateHeroInfo(ChangeHeroInfo);
  announce(EventManager.Instance);
  EventManager.Instance.emit(EventEnum.UPDATE_HERO_UI, {});
}

/** `target`: the node, or the grade that was to be lit whole. Without a code no answer came. */
export async function failLight(
  module: AwakeModule,
  key: number,
  target: BaseAwakeLineItemData | number,
  code: number | undefined,
): Promise<void> {
  if (code === undefined) await findLostLight(module, key, target);
  else tell((typeof target !== 'number' && target.getErrorConditionTip(code)) || languages.element_awake_light_failed_tip);
}

/** The server may have lit it all the same, and would refuse this track's next node for ever. */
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
