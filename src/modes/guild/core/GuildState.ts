import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { StorageKey } from '#framework/lists/StorageKey';
import { services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { Formatter } from '#framework/text/Formatter';
import { languageRawGet, languages } from '#framework/text/languages';
import { FunctionBuildingNameMap } from '#map/MapConst';
import { BaseModule } from '#net/BaseModule';
import { PlayerUtils } from '#player/PlayerUtils';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { GuildModule } from '../GuildModule';
import { guildLevelRow, isGuildName, titleIconPath } from './GuildConst';
import { GuildData } from './GuildData';
import { GuildUpTaskInfo } from './GuildUpTaskInfo';

const { GUILD_PRIVILEGE_TYPE: Privilege } = pb;
const TEXTURES = 'System/Guild/Textures';

const numbersIn = (text: string): number[] => text.split('-').map(piece => Number.parseInt(piece, 10));

/** The guild's tables, and its state as of the last replies. */
export abstract class GuildState extends BaseModule<GuildModule>() {
  readonly Data = new GuildData();
  readonly UpTaskInfo = new GuildUpTaskInfo();
  /** When the list of guilds can be refreshed again, in Unix seconds. Stored here, since the search view may be closed in the meantime. */
  NextRefreshGuildListTime = 0;
  FunctionUnitInfos: pb.FunctionUnitInfo[] = [];
  /** Whether guilds are enabled on this server. */
  IsOpen = true;
  maxLevel = 0;
  /** The team levels that a guild can demand of new members. */
  RequireLevelList: readonly number[] = [];
  /** The powers that a guild can demand of new members, in units of `GuildPowerUnit`. */
  RequirePowerList: readonly number[] = [];
  /** The levels of the buildings, by unit id. */
  protected readonly buildingLevels = new Map<number, number>();
  private constants: ConfigRow<'GuildConst'> = new pb.GuildConstRow();
  private functionUnits: readonly ConfigRow<'GuildFunctionUnit'>[] = [];
  private heroPoints: readonly ConfigRow<'GuildHeroPoint'>[] = [];

  protected _initConfigs(): void {
    this.constants = ConfigModule.getConfigObj('GuildConst') ?? this.constants;
    const { FilterLevel, FilterMinPower, IsOpen, OpenSrvIDs, DonateCD } = this.constants;
    this.RequireLevelList = numbersIn(FilterLevel);
    this.RequirePowerList = numbersIn(FilterMinPower);
    this.IsOpen = IsOpen === 1 && PlayerUtils.canOpenByServerID(OpenSrvIDs);
    this.functionUnits = ConfigModule.getConfigAry('GuildFunctionUnit') ?? [];
    this.heroPoints = ConfigModule.getConfigAry('GuildHeroPoint') ?? [];
    this.maxLevel = Math.max(0, ...(ConfigModule.getConfigAry('GuildLevel') ?? []).map(({ GuildLevel }) => GuildLevel));
    this.UpTaskInfo.DonateCD = DonateCD;
    this.UpTaskInfo.parse(ConfigModule.getConfigAry('GuildUpTask') ?? [], level => this.getGuildLevelConfig(level));
  }
  protected _resetData(): void {
    this.Data.reset();
    const profile = services.PlayerModule.Data;
    profile.ClanID = profile.ClanName = null;
    RedDotModule.Instance.cleanRedDot(RedDotEnum.RED_DOT_TYPE_GUILD_UPGRADE);
    RedDotModule.Instance.cleanRedDot(RedDotEnum.RED_DOT_TYPE_GUILD_APPLY);
  }

  // --- tables

  /** Seconds between two refreshes of the list of guilds. */
  get RefreshCDTime(): number {
    return this.constants.RefreshCDTime;
  }
  get MaxApplyListCount(): number {
    return this.constants.ApplyListCount;
  }
  get CreateGuildCostCount(): number {
    return this.constants.CreateCost;
  }
  get RenameCostCount(): number {
    return this.constants.RenameCost;
  }
  /** The VIP level needed to create a guild. */
  get RequireVipLevel(): number {
    return this.constants.CreateVipLevel;
  }
  /** The server's day from which there are guilds. */
  get OpenDay(): number {
    return this.constants.OpenDay;
  }
  /** Seconds after leaving a guild before the player can join another. */
  get LeaveJoinCDTime(): number {
    return this.constants.LeaveJoinCD;
  }
  get StrollRange(): number {
    return this.constants.StrollRange;
  }
  get dailyTaskFlushHour(): number {
    return Number.parseInt(this.constants.GuildDailyTaskFlushTime, 10) || 0;
  }
  getGuildLevelConfig(level: number): ConfigRow<'GuildLevel'> | undefined {
    return guildLevelRow(level);
  }
  getFunctionAttrConfig(type: pb.FUNCTION_UNIT_TYPE, unitID: number): ConfigRow<'GuildFunctionUnit'> | undefined {
    return type && unitID ? this.functionUnits.findLast(row => row.FunctionType === type && row.UnitID === unitID) : undefined;
  }
  getGuildHeroPointConfig(pointID: number): ConfigRow<'GuildHeroPoint'> | undefined {
    return this.heroPoints.find(({ PointID }) => PointID === pointID);
  }
  getGuildHeroPointIDList(): number[] {
    return this.heroPoints.map(({ PointID }) => PointID);
  }

  // --- texts and pictures

  isGuildNameValid(text: string): boolean {
    return isGuildName(text);
  }
  isGuildIDValid(text: string): boolean {
    return /^[0-9]+$/.test(text);
  }
  getStyleResPath(styleResID: number): string {
    return `${TEXTURES}/Style/guild_style${styleResID}`;
  }
  getEmblemResPath(emblemResID: number): string {
    return `${TEXTURES}/Emblem/guild_emblem${emblemResID}`;
  }
  getTitleIconPath(title: pb.GUILD_MEM_TITLE): string {
    return titleIconPath(title);
  }
  getJoinSwitchDesc(joinType: number): string {
    return languages[`guild_join_switch_desc_${joinType}`];
  }
  /** The text of a privilege, with markup; empty for a kind that this client doesn't know. */
  getPrivilegeDesc(privilege: pb.GuildPrivilege): string {
    const line = (value: string): string =>
      Formatter.formatText(languageRawGet(`guild_privilege_desc_${privilege.PrivilegeType}`) ?? '', value);
    switch (privilege.PrivilegeType) {
      case Privilege.GUILD_PRIVILEGE_TYPE_MEMBER_COUNT:
        return line(String(privilege.Value));
      case Privilege.GUILD_PRIVILEGE_TYPE_UNLOCK_BUILDING:
        return line(this.getMultiArgs(privilege, id => FunctionBuildingNameMap.get(id)));
      case Privilege.GUILD_PRIVILEGE_TYPE_UNLOCK_FUNCTION:
        return line(this.getMultiArgs(privilege, id => languageRawGet(`guild_privilege_name_${id}`)));
      default:
        return '';
    }
  }
  getMultiArgs({ Value, ExtraParam }: pb.GuildPrivilege, nameOf: (id: number) => string | undefined): string {
    return [Value, ...ExtraParam].map(id => nameOf(id) ?? '').join(languages.common_separator);
  }
  getPrivilegeLines(level: number): string[] {
    return this.getGuildLevelConfig(level)?.Privileges.map(privilege => this.getPrivilegeDesc(privilege)) ?? [];
  }

  // --- the player's guild

  getMyGuildLevel(): number {
    return this.Data.GuildInfo?.GuildLevel ?? 0;
  }
  /** Guild coins that the player's donations have earned today. */
  getTodayDonate(): number {
    return this.Data.ownMemberInfo?.TodayDonate ?? 0;
  }
  /** Guild coins that the player's donations to former guilds have earned today. */
  getTodayHistoryDonate(): number {
    return this.Data.ownMemberInfo?.TodayHistoryDonate ?? 0;
  }
  getBuildingLevel(unitID: number): number {
    return this.buildingLevels.get(unitID) ?? 0;
  }
  setBuildingLevel(unitID: number, level: number): void {
    if (unitID && level) this.buildingLevels.set(unitID, level);
  }
  isBuildingUnlock(unitID: number): boolean {
    return this.IsOpen && this.Data.IsJoinedGuild && this.getBuildingLevel(unitID) > 0;
  }
  isBuildingUnlockByType(type: pb.FUNCTION_BUILDING_TYPE): boolean {
    const building = UnitConfigManager.Instance.getFunctionBuildingConfigByType(type);
    return !!building && this.isBuildingUnlock(building.UnitID);
  }

  /** Whether the guild's history hides donations. */
  getHistoryDonateFilter(): boolean {
    return StorageManager.Instance.getBooleanWithUID(StorageKey.GUILD_HISTORY_DONATE_FILTER);
  }
  setHistoryDonateFilter(hidesDonations: boolean): void {
    StorageManager.Instance.setBooleanWithUID(StorageKey.GUILD_HISTORY_DONATE_FILTER, hidesDonations);
  }
}
