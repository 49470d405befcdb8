import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { buildingActions, isGuildShopOpen } from '#world/buildings/buildingActions';
import { GuildModule } from '../GuildModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildCityView: GuildCityView;
  }
}

const B = pb.FUNCTION_BUILDING_TYPE;

const buildingTypes = {
  gonghuidatingbtn: B.FUNCTION_BUILDING_TYPE_GUILD_HALL,
  zhuanshuwuqibtn: B.FUNCTION_BUILDING_TYPE_GUILD_RESEARCH,
  gonghuishangdianbtn: B.FUNCTION_BUILDING_TYPE_GUILD_SHOP,
  gonghuitiaozhanbtn: B.FUNCTION_BUILDING_TYPE_GUILD_GAME,
  richangrenwubtn: B.FUNCTION_BUILDING_TYPE_GUILD_TASK,
} as const;
type ButtonName = keyof typeof buildingTypes;
const buttonNames = Object.keys(buildingTypes) as ButtonName[];

const unitIDOf = (type: pb.FUNCTION_BUILDING_TYPE): number => UnitConfigManager.Instance.getFunctionBuildingConfigByType(type)?.UnitID ?? 0;

/** Opens a building like a tap on the building itself. Also shows a toast if the shop is closed. */
async function openBuilding(type: pb.FUNCTION_BUILDING_TYPE): Promise<void> {
  if (type === B.FUNCTION_BUILDING_TYPE_GUILD_SHOP && !isGuildShopOpen()) tell(languages.activity_not_open);
  else await buildingActions[type]?.(unitIDOf(type));
}

/** The buttons for the guild's buildings. They can be opened over any map. Each button has its lock as the child "suo". */
export class GuildCityView extends BaseUIComponent {
  gonghuidatingbtn!: Part<BaseButton>;
  zhuanshuwuqibtn!: Part<BaseButton>;
  gonghuishangdianbtn!: Part<BaseButton>;
  gonghuitiaozhanbtn!: Part<BaseButton>;
  richangrenwubtn!: Part<BaseButton>;
  fanhuibtn!: Part<BaseButton>;
  titleLabel!: Part<Label>;
  hallRedDot!: Part<RedDotItemView>;
  taskRedDot!: Part<RedDotItemView>;

  override onLoad(): void {
    const open = onePress((type: pb.FUNCTION_BUILDING_TYPE) => this.handleGuildBuildingClick(type, () => openBuilding(type)));
    for (const name of buttonNames) this[name].addClick(() => open(buildingTypes[name]));
    this.fanhuibtn.addClick(() => this.close());
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_GUILD, this.hallRedDot);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_GUILD_DAILY_TASK, this.taskRedDot);
    // The guild can change while other views lie over this one.
    for (const event of [EventEnum.GUILD_MEMBER_INFO_CHANGED, EventEnum.GUILD_JOIN, EventEnum.GUILD_SELF_KICKED])
      this.addEvent(event, this.onShow);
  }
  override onShow(): void {
    const { IsJoinedGuild, GuildInfo } = GuildModule.Instance.Data;
    this.titleLabel.string = (IsJoinedGuild && GuildInfo?.GuildName) || languages.guild_city_title;
    this.refreshLockState();
  }
  /** Another member's donation may have raised the guild, which the server doesn't push. */
  override async ask(): Promise<void> {
    const guild = GuildModule.Instance;
    if (guild.Data.IsJoinedGuild) await guild.getGuildInfo();
  }

  async handleGuildBuildingClick(type: pb.FUNCTION_BUILDING_TYPE, action: () => unknown): Promise<void> {
    const guild = GuildModule.Instance;
    if (!guild.isBuildingUnlockByType(type)) {
      await this.ask();
      // A closed town no longer unlocks buildings, so its answer could be wrong.
      if (!this.isValid) return;
    }
    const level = this.getGuildBuildingUnlockLevel(type);
    if (!guild.IsOpen) tell(languages.common_tip_coming_soon);
    else if (!guild.Data.IsJoinedGuild) await GameViewCtrl.Instance.showGuildSearchView();
    else if (guild.isBuildingUnlockByType(type)) await action();
    else if (level > 0) tell(languages.function_guild_building_unlock_tip, level);
    else tell(languages.common_tip_coming_soon);
  }
  /** 0 if the building isn't unlocked by a guild level. */
  getGuildBuildingUnlockLevel(type: pb.FUNCTION_BUILDING_TYPE): number {
    return GuildModule.Instance.getFunctionAttrConfig(pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING, unitIDOf(type))?.GuildLevel ?? 0;
  }
  refreshLockState(): void {
    for (const name of buttonNames) this.setLockVisible(this[name], buildingTypes[name]);
  }
  /** Shows whether a building is locked. A building whose guild level is reached is unlocked here, without waiting for the server. */
  setLockVisible(button: BaseButton, type: pb.FUNCTION_BUILDING_TYPE): void {
    const lock = button.node.child('suo');
    if (!lock) return;
    const guild = GuildModule.Instance;
    const level = this.getGuildBuildingUnlockLevel(type);
    const unitID = unitIDOf(type);
    if (level > 0 && guild.getMyGuildLevel() >= level && !guild.getBuildingLevel(unitID)) guild.setBuildingLevel(unitID, 1);
    lock.active = !guild.isBuildingUnlockByType(type);
  }
}
