/*
 * Runs the awakening of elements between the server, the stored tracks and the event bus. On login
 * it loads the tracks, or waits until the system is unlocked and loads them then. A request to
 * light nodes goes to the server; a valid reply changes the stored track first and is then
 * announced through applyLight, while a failed one goes to handleFailedLight. Lit skill nodes and
 * awakened heroes arrive as events, since they can meet the conditions of an element's nodes or
 * unlock its track.
 */
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import type { BaseAwakeLineItemData } from './BaseAwakeLineItemData';
import type { BaseAwakeSingleLineData } from './BaseAwakeSingleLineData';
import { featureOfHero } from './ElementAwakeUtils';
import { ElementFeatureAwakeData, type ElementFeatureAwakeSingleFeatureData } from './ElementFeatureAwakeData';
import { type AwakeModule, applyLight, featureEvents, handleFailedLight, skillEvents } from './lighting';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.ELEMENT_AWAKE_FEATURE_INIT_COMPLETE]: [];
    /** The track of `feature` has been unlocked; without `feature`, the whole system. */
    [EventEnum.ELEMENT_AWAKE_FEATURE_UN_LOCK_EVENT]: [feature?: pb.HERO_FEATURE];
  }
}

const { HERO_FEATURE: F } = pb;
const SYSTEM = pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_ELEMENT_AWAKE;
/**
 * An element missing here would not be loaded by initData, only by a later request for its own
 * track.
 */
const features: readonly pb.HERO_FEATURE[] = [
  F.HERO_FEATURE_FROZEN,
  F.HERO_FEATURE_BLEED,
  F.HERO_FEATURE_PARALYSIS,
  F.HERO_FEATURE_HOLY,
  F.HERO_FEATURE_PHYSICAL,
  F.HERO_FEATURE_DARK,
  F.HERO_FEATURE_POISON,
  F.HERO_FEATURE_BURN,
];

type FeatureTrack = ElementFeatureAwakeSingleFeatureData;

/** The awakening of the eight elements. */
export class ElementFeatureAwakeModule extends BaseModule<ElementFeatureAwakeModule>() implements AwakeModule {
  readonly Data = new ElementFeatureAwakeData();
  readonly events = featureEvents;
  private totalFeatureInited = false;

  onLoginSuccess(): void {
    const bus = EventManager.Instance;
    // While the system is closed nothing is loaded; the listener calls initData when it opens.
    if (this.isElementFeatureAwakeSystemOpen()) void this.initData();
    else bus.on(EventEnum.FEATURE_UNLOCK_EVENT, this.onFeatureUnlock, this);
    bus.on(EventEnum.HERO_UPGRADE_AWAKENING, this.onHeroAwakened, this);
    bus.on(skillEvents.lit, this.onSkillLit, this);
    bus.on(skillEvents.litAll, this.onSkillGradeLit, this);
  }
  onGameStart(): void {}

  isElementFeatureAwakeSystemOpen(): boolean {
    return services.FeatureUnlockModule.isFeatureUnlock(SYSTEM);
  }
  getTotalConstElementFeatures(): readonly pb.HERO_FEATURE[] {
    return features;
  }
  getStoredTrack(feature: number): FeatureTrack | undefined {
    return this.Data.getElementFeatureData(feature);
  }

  // --- tracks

  async initData(): Promise<void> {
    // The flag is set only after a successful fetch, so a failed load can be tried again and a
    // finished one isn't repeated.
    if (this.totalFeatureInited || !(await this.fetch(features))) return;
    this.totalFeatureInited = true;
    EventManager.Instance.emit(EventEnum.ELEMENT_AWAKE_FEATURE_INIT_COMPLETE);
  }
  /** Fetches an element's track, even if the stored one is up to date. */
  async getElementAwakeInfo(feature: pb.HERO_FEATURE): Promise<FeatureTrack | undefined> {
    return (await this.fetch([feature])) ? this.getStoredTrack(feature) : undefined;
  }
  /** Returns an element's track, and fetches it first if it is outdated. */
  async getElementFeatureAwakeData(feature: pb.HERO_FEATURE): Promise<FeatureTrack | undefined> {
    const track = this.getStoredTrack(feature);
    // findLostLight sets isDirty to get past this check and force a request.
    return track && !track.isDirty ? track : this.getElementAwakeInfo(feature);
  }
  getFreshTrack(feature: pb.HERO_FEATURE): Promise<FeatureTrack | undefined> {
    return this.getElementFeatureAwakeData(feature);
  }
  setFeatureDataDirty(feature: pb.HERO_FEATURE, isDirty: boolean): void {
    const track = this.getStoredTrack(feature);
    if (track) track.isDirty = isDirty;
  }
  private async fetch(wanted: readonly pb.HERO_FEATURE[]): Promise<boolean> {
    // The list is copied, so the request doesn't share the constant list of elements.
    const reply = await this.ask(new pb.GetElementAwakeInfoReq({ Features: [...wanted] }));
    if (!reply) return false;
    this.Data.init(reply.List);
    return true;
  }

  // --- lights

  async upgradeElementAwake(item: BaseAwakeLineItemData): Promise<boolean> {
    // The node's flag is its element's number, the key of the stored track. An id or grade of 0
    // sends nothing.
    const track = this.getStoredTrack(item.flag);
    if (!track || !item.id || !item.grade) return false;
    // A node in another state, such as a locked one, gets a tip here and costs no request.
    if (item.lockState !== pb.LOCK_STATE.LOCK_STATE_UNLOCKABLE) {
      tell(languages.element_awake_light_error_tip);
      return false;
    }
    const reply = await this.sendReq(new pb.ElementAwakeUpgradeReq({ Feature: track.getFeatureType(), ID: item.id, GradeID: item.grade }));
    if (!this.isValidRsp(reply)) {
      // The result is false even if handleFailedLight finds that the server has lit the node;
      // listeners then learn of it from the event.
      await handleFailedLight(this, item.flag, item, reply?.Head?.Code);
      return false;
    }
    // The track changes before applyLight emits, so listeners don't read the node's old state.
    track.light(item, reply.Power);
    applyLight(reply, bus => bus.emit(featureEvents.lit, item.flag, item.id));
    return true;
  }
  async upgradeAllElementAwake(feature: number, GradeID: number): Promise<readonly BaseAwakeSingleLineData[] | undefined> {
    const track = this.getStoredTrack(feature);
    if (!track || !GradeID) return undefined;
    const reply = await this.sendReq(new pb.ElementAwakeLightAllReq({ Feature: track.getFeatureType(), GradeID }));
    // The void operator turns the awaited result into undefined, the sign of failure.
    if (!this.isValidRsp(reply)) return void (await handleFailedLight(this, feature, GradeID, reply?.Head?.Code));
    // A valid reply without track data counts as success with no added lines, hence [] and not
    // undefined.
    const added = reply.ElementAwakeInfo ? track.lightAll(GradeID, reply.ElementAwakeInfo) : [];
    applyLight(reply, bus => bus.emit(featureEvents.litAll, GradeID, feature, added));
    return added;
  }

  // --- unlocking tracks and lines

  private async onFeatureUnlock({ FeatureType }: { readonly FeatureType: pb.FEATURE_UNLOCK_TYPE }): Promise<void> {
    if (FeatureType !== SYSTEM) return;
    // The load is awaited before the event, so listeners find the tracks if it succeeded.
    await this.initData();
    EventManager.Instance.emit(EventEnum.ELEMENT_AWAKE_FEATURE_UN_LOCK_EVENT);
  }
  /**
   * Checks whether a hero's awakening has unlocked the element's track. The server is asked only if this hero has the required level; it
   * then counts all heroes.
   */
  private async onHeroAwakened({ Feature, AwakeLevel }: HeroData): Promise<void> {
    // Without a stored track the required level isn't known, so the track is fetched to learn it.
    const track = this.getStoredTrack(Feature) ?? (await this.getElementAwakeInfo(Feature));
    const condition = track?.getLockItemData()?.getHeroAwakeConditionData();
    // With a required level of 3, a hero at 2 stops here, and a hero at 3 leads to a request.
    if (!condition || track?.getIsUnLock() || AwakeLevel < condition.getLevel()) return;
    // A failed fetch gives undefined, so no unlock is announced then.
    if ((await this.getElementAwakeInfo(Feature))?.getIsUnLock())
      EventManager.Instance.emit(EventEnum.ELEMENT_AWAKE_FEATURE_UN_LOCK_EVENT, Feature);
  }
  /**
   * A lit skill node can meet the skill condition of nodes in the track of the hero's element, so
   * just that track is rechecked.
   */
  private onSkillLit(unitID: number): void {
    this.Data.updateCurrentUnMetLockLineDatas(featureOfHero(unitID));
  }
  /**
   * The litAll event passes the grade first and the hero second, unlike lit, so onSkillLit can't
   * listen to it directly: it would take the grade for the hero's id.
   */
  private onSkillGradeLit(_grade: number, unitID: number): void {
    this.onSkillLit(unitID);
  }
}
