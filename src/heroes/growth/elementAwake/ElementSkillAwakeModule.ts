/*
 * Fetches heroes' skill tracks on demand and sends the requests to light their nodes. A valid
 * reply updates the stored track, if there is one, and then goes through applyLight, whose event
 * also lets the element module recheck its own nodes. In return, this module listens for lit
 * element nodes and rechecks the stored skill tracks.
 */
import { EventManager } from '#framework/bus/EventManager';
import { services } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import type { BaseAwakeLineItemData } from './BaseAwakeLineItemData';
import type { BaseAwakeSingleLineData } from './BaseAwakeSingleLineData';
import { ElementSkillAwakeData, type ElementSkillAwakeSingleData } from './ElementSkillAwakeData';
import { type AwakeModule, applyLight, featureEvents, handleFailedLight, skillEvents } from './lighting';

/** The awakening of each hero's skills. A hero's track is fetched when first needed. */
export class ElementSkillAwakeModule extends BaseModule<ElementSkillAwakeModule>() implements AwakeModule {
  readonly Data = new ElementSkillAwakeData();
  readonly events = skillEvents;

  onLoginSuccess(): void {
    // Nodes lit for an element can meet conditions in skill tracks. The method is passed unbound,
    // so Data goes along as its this.
    for (const event of [featureEvents.lit, featureEvents.litAll])
      EventManager.Instance.on(event, this.Data.updateCurrentUnMetLockLineDatas, this.Data);
  }
  onGameStart(): void {}

  isElementSkillAwakeSystemOpen(): boolean {
    return services.FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_SKILL_AWAKE);
  }
  getStoredTrack(unitID: number): ElementSkillAwakeSingleData | undefined {
    return this.Data.getHeroSkillAwakeData(unitID);
  }
  getFreshTrack(unitID: number): Promise<ElementSkillAwakeSingleData | undefined> {
    return this.getElementSkillAwakeData(unitID);
  }
  async getElementSkillAwakeData(unitID: number): Promise<ElementSkillAwakeSingleData | undefined> {
    const stored = this.getStoredTrack(unitID);
    // Unit id 0 sends no request, and neither does a stored track that isn't marked dirty.
    if (!unitID || (stored && !stored.isDirty)) return stored;
    const reply = await this.ask(new pb.GetSkillAwakeInfoReq({ UnitIDs: [unitID] }));
    // An empty list is treated like a failed request: the stored track isn't touched.
    if (!reply?.List.length) return undefined;
    const track = this.Data.setHeroSkillAwakeData(unitID, reply.List[0]);
    // The lines are rechecked before the track is returned, so the caller doesn't have to do it.
    this.Data.updateCurrentUnMetLockLineDatas();
    return track;
  }

  /** Requests to light a node, even if the node is locked here: the server decides. */
  async upgradeElementAwake(item: BaseAwakeLineItemData): Promise<boolean> {
    const { flag: HeroID, id: ID, grade: GradeID } = item;
    if (!HeroID || !ID || !GradeID) return false;
    const reply = await this.sendReq(new pb.SkillAwakeUpgradeReq({ HeroID, ID, GradeID }));
    // Looked up after the reply, so a track that was stored during the request is found.
    const track = this.getStoredTrack(HeroID);
    if (!this.isValidRsp(reply)) {
      await handleFailedLight(this, HeroID, item, reply?.Head?.Code);
      return false;
    }
    // Without a stored track the rewards, heroes and event still follow; the track is fetched when
    // it is first needed.
    track?.light(item, reply.Power);
    applyLight(reply, bus => bus.emit(skillEvents.lit, HeroID, ID));
    return true;
  }
  async upgradeAllElementAwake(HeroID: number, GradeID: number): Promise<readonly BaseAwakeSingleLineData[] | undefined> {
    if (!HeroID || !GradeID) return undefined;
    const reply = await this.sendReq(new pb.SkillAwakeLightAllReq({ HeroID, GradeID }));
    const track = this.getStoredTrack(HeroID);
    if (!this.isValidRsp(reply)) return void (await handleFailedLight(this, HeroID, GradeID, reply?.Head?.Code));
    // An empty list means success without added lines, also when no track is stored; undefined is
    // kept for failure.
    const added = track && reply.SkillAwakeInfo ? track.lightAll(GradeID, reply.SkillAwakeInfo) : [];
    applyLight(reply, bus => bus.emit(skillEvents.litAll, GradeID, HeroID, added));
    return added;
  }
}
