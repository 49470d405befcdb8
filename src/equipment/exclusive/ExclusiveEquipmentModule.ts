import type { PassiveSkillData } from '#battle/skills/passive/PassiveSkillData';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide } from '#framework/services';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import { TeamModule } from '#heroes/team/TeamModule';
import { PropConfigManager } from '#items/records/PropConfigManager';
import { RewardManager } from '#items/rewards/RewardManager';
import { BaseModule } from '#net/BaseModule';
import type { Plain, Request } from '#protocol/message';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { UpgradeChest } from './chest/UpgradeChest';
import { type Cell, ExclusiveEquipmentData, wornPieceID } from './ExclusiveEquipmentData';
import { type ExclusiveEquipmentUpgradeData, ExclusiveEquipmentPropData as Piece } from './ExclusiveEquipmentPropData';

declare module '#framework/services' {
  interface Services {
    ExclusiveEquipmentModule: ExclusiveEquipmentModule;
  }
}

declare module '#framework/bus/Events' {
  interface Events {
    /** A piece has reached a new level or stage. */
    [EventEnum.EXCLUSIVE_EQUIPMENT_UPGRADE_RESULT]: [];
    /** A piece was equipped or removed. */
    [EventEnum.EXCLUSIVE_EQUIPMENT_EQUIPED_SUCCESS]: [];
    /** Emitted after each of the two events above. */
    [EventEnum.EXCLUSIVE_UPDATE_VIEW]: [];
  }
}

type Absent = null | undefined;
type Upgrade = ExclusiveEquipmentUpgradeData | undefined;

const isGainedClip = ({ PropID, DeltaCount }: pb.PropInfo): boolean =>
  DeltaCount > 0 && PropConfigManager.Instance.getPropConfig(PropID)?.PropType === pb.PROP_TYPE.PROP_TYPE_CONSUME_EXCLUSIVE_EQUIP_CLIP;

/** The exclusive pieces, of which each hero can wear one. Loads, equips and upgrades them, and updates the heroes' records. */
export class ExclusiveEquipmentModule extends BaseModule<ExclusiveEquipmentModule>() {
  readonly Data = new ExclusiveEquipmentData();

  private readonly chest = new UpgradeChest(this);
  readonly chestContents = this.chest.chestContents;
  readonly openChestView = this.chest.openChestView;
  readonly GetExclusiveEquipmentUpgradeChestData = this.chest.GetExclusiveEquipmentUpgradeChestData;
  readonly getIsChestActived = this.chest.getIsChestActived;
  readonly activeExclusiveEquipmentChest = this.chest.activeExclusiveEquipmentChest;
  readonly upgradeExclusiveEquipmentChest = this.chest.upgradeExclusiveEquipmentChest;
  readonly openExclusiveEquipmentChest = this.chest.openExclusiveEquipmentChest;

  private dotChecks = 0;

  onLoginSuccess(): void {
    RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_HERO_EXCLUSIVE, RedDotEnum.RED_DOT_TYPE_EXCLUSIVE_EQUIPMENT);
    EventManager.Instance.on(EventEnum.PROP_REWARDS_CHANGED, this.onPropRewardsChanged, this);
  }

  // --- the bag

  /** Marks the pieces as outdated after a reward with clips, since a piece's first clip adds the piece itself. */
  onPropRewardsChanged(rewards: readonly pb.Reward[]): void {
    if (rewards.some(reward => reward.PropInfos.some(isGainedClip))) this.Data.setIsPropDatasDirty(true);
  }

  /** Fetches all pieces, even if they are up to date. */
  async initEquipmentBagData(): Promise<void> {
    const fetch = async () => (await this.ask(new pb.GetExclusiveEquipmentBagInfoReq()))?.ExclusiveEquipmentInfos;
    await this.Data.records.load(fetch, infos => {
      this.Data.setIsPropDatasDirty(false);
      this.Data.initEquipmnetPropDatas(infos);
    });
  }

  async getExclusiveEquipPropDatas(): Promise<readonly Cell[] | undefined> {
    if (!this.Data.getEquipmnetPropDatas() || this.Data.getIsPropDatasDirty()) await this.initEquipmentBagData();
    return this.Data.getEquipmnetPropDatas();
  }

  // --- one piece

  /** Fetches a piece at the level and stage that `BaseInfo` names. Also works for other players' heroes. */
  async getExclusiveEquipmentPropData(BaseInfo: Plain<pb.ExclusiveEquipmentBaseInfo> | Absent): Promise<Piece | undefined> {
    const reply = BaseInfo && (await this.ask(new pb.GetExclusiveEquipmentInfoReq({ BaseInfo })));
    return reply?.PropInfo ? new Piece().init(reply.PropInfo) : undefined;
  }

  /** Fetches the piece to which a clip belongs. */
  async getExclusiveEquipmentPreviewData(propID: number): Promise<Piece | undefined> {
    const reply = await this.ask(new pb.GetExclusiveEquipmentPreviewInfoReq({ PropIDList: [propID] }));
    return reply?.PreviewInfos.length ? new Piece().init(reply.PreviewInfos[0]) : undefined;
  }

  /** Returns all levels of one skill. Fetches them on first use. */
  async getExclusiveEquipmentSkillDatas(UnitID: number, SkillID: number): Promise<readonly PassiveSkillData[] | undefined> {
    const known = this.Data.getPassiveSkillDatas(SkillID);
    if (known) return known;
    const reply = await this.ask(new pb.PreviewExclusiveEquipmentSkillReq({ SkillID, UnitID }));
    return reply ? this.Data.setPassiveSkillDatas(SkillID, reply.PassiveSkillInfos) : undefined;
  }

  async getExclusiveEquipmentUpgradeData(UnitID: number): Promise<Upgrade> {
    const known = this.Data.getUpgradeData(UnitID);
    if (known) return known;
    const reply = await this.ask(new pb.GetExclusiveEquipmentUpgradeInfoReq({ UnitID }));
    return reply ? this.Data.setUpgradeData(UnitID, reply.UpgradeInfo) : undefined;
  }

  // --- upgrading

  async upgradeExclusiveEquipmentLevel(piece: Piece, Level: number): Promise<Upgrade> {
    if (!Level) return undefined;
    const request = new pb.UpgradeExclusiveEquipmentLevelReq({ UnitID: piece.getUnitID(), Level });
    const upgrade = await this.raise(piece, request, languages.common_level_up_success);
    if (upgrade) announce(EventEnum.EXCLUSIVE_EQUIPMENT_UPGRADE_RESULT);
    return upgrade;
  }

  /** Raises a piece to a new stage. */
  async surmountExclusiveEquipment(piece: Piece, Stage: number): Promise<Upgrade> {
    const request = new pb.SurmountExclusiveEquipmentReq({ UnitID: piece.getUnitID(), Stage });
    const upgrade = await this.raise(piece, request, languages.team_level_break_succ_view_title);
    if (!upgrade) return undefined;
    this.updateHeroData(TeamModule.Instance.getHeroDataById(piece.getEquipedHeroUnitID()), piece);
    announce(EventEnum.EXCLUSIVE_EQUIPMENT_UPGRADE_RESULT);
    return upgrade;
  }

  private async raise(
    piece: Piece,
    request: Request<pb.UpgradeExclusiveEquipmentLevelRsp | pb.SurmountExclusiveEquipmentRsp>,
    toast: string,
  ): Promise<Upgrade> {
    const reply = await this.ask(request);
    if (!reply) return undefined;

    AudioManager.Instance.playSoundWithPath(AudioNames.HERO_LEVEL_UP);
    tell(toast);
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    TeamModule.Instance.updateHeroInfo(reply.ChangeHeroInfo);
    if (reply.UpgradeInfo?.ExclusiveEquipmentPropInfo) piece.init(reply.UpgradeInfo.ExclusiveEquipmentPropInfo);
    this.Data.records.touch();
    return this.Data.setUpgradeData(piece.getUnitID(), reply.UpgradeInfo);
  }

  /** Drops cached upgrades, which may be outdated after a reconnect, and fetches the pieces again. */
  override async readAnew(): Promise<void> {
    this.Data.dropUpgradeDatas();
    this.Data.setIsUpgradeChestDirty(true);
    await Promise.all([this.initEquipmentBagData(), this.GetExclusiveEquipmentUpgradeChestData()]);
    announce(EventEnum.EXCLUSIVE_EQUIPMENT_UPGRADE_RESULT);
  }

  // --- wearing

  /** Puts a piece on a hero. The previous wearer gets the hero's old piece if able to wear it. */
  async equipExclusiveEquipment(piece: Piece, hero: HeroData, previousWearerUnitID = 0): Promise<boolean> {
    const oldID = wornPieceID(hero);
    const reply = await this.ask(new pb.EquipExclusiveEquipmentReq({ UnitID: piece.getUnitID(), HeroUnitID: hero.UnitID }));
    if (!reply) return false;

    const old = this.Data.getEquipmentPropData(oldID);
    const previous = TeamModule.Instance.getHeroDataById(previousWearerUnitID);
    const isSwap = !!previous && !!old?.checkCanEquiped(previous);
    this.updateHeroData(previous, isSwap ? old : undefined);
    old?.setEquipedHeroUnitID(isSwap ? previous.UnitID : 0);

    tell(languages.common_tip_pick_success);
    piece.setEquipedHeroUnitID(hero.UnitID);
    this.Data.records.touch();
    TeamModule.Instance.updateHeroInfo(reply.ChangeHeroInfo);
    this.updateHeroData(hero, piece);
    announce(EventEnum.EXCLUSIVE_EQUIPMENT_EQUIPED_SUCCESS);
    void this.checkExclusiveRedDot(hero);
    return true;
  }

  /** Removes a piece from a hero. The piece's own record is updated when the pieces are next loaded. */
  async unEquipExclusiveEquipment(hero: HeroData): Promise<boolean> {
    const reply = await this.ask(new pb.UnEquipExclusiveEquipmentReq({ HeroUnitID: hero.UnitID }));
    if (!reply) return false;
    TeamModule.Instance.updateHeroInfo(reply.ChangeHeroInfo);
    this.updateHeroData(hero, undefined);
    announce(EventEnum.EXCLUSIVE_EQUIPMENT_EQUIPED_SUCCESS);
    return true;
  }

  updateHeroData(hero: HeroData | Absent, piece: Piece | Absent): void {
    hero?.updateExclusiveEquipmentWithPropData(piece);
  }

  /** Updates the red dot. There is one dot for all heroes, so it shows the state of the last one checked. */
  async checkExclusiveRedDot(hero: HeroData): Promise<void> {
    const check = ++this.dotChecks;
    const bag = hero.IsSelected && !wornPieceID(hero) ? await this.getExclusiveEquipPropDatas() : undefined;
    const isLit = bag?.some(piece => piece?.checkCanEquiped(hero)) ?? false;
    if (check === this.dotChecks) RedDotModule.Instance.light(RedDotEnum.RED_DOT_TYPE_EXCLUSIVE_EQUIPMENT, isLit);
  }
}
provide('ExclusiveEquipmentModule', () => ExclusiveEquipmentModule.Instance);

function announce(
  change: typeof EventEnum.EXCLUSIVE_EQUIPMENT_UPGRADE_RESULT | typeof EventEnum.EXCLUSIVE_EQUIPMENT_EQUIPED_SUCCESS,
): void {
  for (const event of [change, EventEnum.EXCLUSIVE_UPDATE_VIEW, EventEnum.UPDATE_HERO_UI]) EventManager.Instance.emit(event);
}
