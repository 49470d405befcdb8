/*
 * Runs the map of the guild's town and keeps its heroes in step with the list of members. Once the
 * map has loaded, it builds the pool of hero points from the guild's tables, places the heroes,
 * and repeats the comparison whenever the members change. The shown heroes and the pool are
 * updated together: adding a hero takes a place, removing one gives it back. Questions about
 * buildings are passed on to GuildModule. Loading this module also registers the map mode and the
 * kind of unit that the factory needs for these heroes.
 */
import { UnitObjectPointPrefix, UnitStartPoint } from '#battle/units/core/UnitConst';
import { UnitFactory } from '#battle/units/core/UnitFactory';
import type { Node } from '#engine/node';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { type AreaRelationMap, GuildAreaRelationMap } from '#map/areas/AreaConst';
import { BaseMapManager } from '#map/BaseMapManager';
import { GuildTileMapPath } from '#map/MapConst';
import { registerMapMode } from '#map/mapModes';
import { ModeMapView } from '#modes/core/ModeMapView';
import { pb } from '#protocol/pb';
import type { GuildMemberInfo } from '../core/GuildMemberInfo';
import { GuildModule } from '../GuildModule';
import { type GuildHeroUnit, guildHeroKind } from './guildHero';
import { HeroPoints } from './HeroPoints';

/**
 * Empty until the guild's details have arrived, so callers need no null check.
 */
const members = (): readonly GuildMemberInfo[] => GuildModule.Instance.Data.GuildInfo?.Members ?? [];

/** The guild's town: its buildings, and the heroes of the other members strolling between them. */
export class GuildMapManager extends BaseMapManager {
  private points = new HeroPoints([]);
  /** The members' heroes on the map, by the hero's id. */
  private readonly shownHeroes = new Map<number, GuildHeroUnit>();

  getAreaRelationMap(): AreaRelationMap {
    return GuildAreaRelationMap;
  }
  getStartPoint(): string {
    return UnitStartPoint.VillageCenter;
  }
  protected initMapComponent(node: Node): ModeMapView {
    return node.addComponent(ModeMapView, { tileMapPath: GuildTileMapPath });
  }
  protected override onCompleteLoadNewMap(): void {
    const guild = GuildModule.Instance;
    this.points = new HeroPoints(guild.getGuildHeroPointIDList().flatMap(id => guild.getGuildHeroPointConfig(id) ?? []));
    // The pool must be filled before this first placement. Listening starts afterwards, so no
    // event can find the empty pool from the field's initial value.
    this.onMembersChanged();
    this.listen(EventEnum.GUILD_MEMBER_INFO_CHANGED, this.onMembersChanged);
  }

  // --- the members

  private onMembersChanged(): void {
    const newcomers = members().filter(member => !member.isSelf && !this.shownHeroes.has(member.HeroUnitID));
    for (const [heroID, unit] of this.shownHeroes) {
      // Still a member's hero, so he keeps his unit and his point. Deleting the current entry
      // further down doesn't disturb the iteration over a Map.
      if (members().some(({ HeroUnitID }) => HeroUnitID === heroID)) continue;
      this.points.releasePoint(unit.AreaPointID);
      this.shownHeroes.delete(heroID);
      this.releaseUnit(unit);
    }
    // Added after the others have been released, so newcomers can get the places just given back.
    for (const member of newcomers) this.addGuildHero(member);
  }
  private addGuildHero({ Name, HeroUnitID }: GuildMemberInfo): void {
    const pointID = this.points.findFreePoint();
    // If all points are full, pointID is 0. When no tile object has the resulting name, the hero
    // is put at the map's start position instead.
    const at = this.getTileObjectPosByName(UnitObjectPointPrefix.GuildHero + pointID) ?? this.getStartPos();
    const unit = at && UnitFactory.Instance.createGuildHeroUnit(services.TeamModule.getHeroDataById(HeroUnitID), Name, pointID, at);
    // A hero who couldn't be created is neither recorded nor given a place, so the next change of
    // members tries again.
    if (!unit) return;
    this.MapView?.addUnit(unit);
    this.shownHeroes.set(HeroUnitID, unit);
    // Point 0 is no problem here: the pool ignores ids that it doesn't hold, both on taking and on
    // releasing.
    this.points.take(pointID);
  }

  // --- the team doesn't change while it is here

  override onHeroUnitEnterTeam(): void {}
  override onHeroUnitOffTeam(): void {}
  override onUpdateAllHeroUnitAttribute(): void {}

  // --- buildings belong to the guild, not to the player

  override isBuildingUnlock(unitID: number): boolean {
    return GuildModule.Instance.isBuildingUnlock(unitID);
  }
  override setBuildingLevel(unitID: number, level: number): void {
    GuildModule.Instance.setBuildingLevel(unitID, level);
  }
  override getFunctionAttrConfig(type: pb.FUNCTION_UNIT_TYPE, UnitID: number): ConfigRow<'FunctionUnit'> | undefined {
    const row = GuildModule.Instance.getFunctionAttrConfig(type, UnitID);
    // Recasts the guild's row as the general row type that the base class returns. Only MainTaskID
    // comes from the guild's row, and a missing row stays undefined.
    return row && new pb.FunctionUnitRow({ MapID: this._mapID, FunctionType: type, UnitID, ResID: UnitID, MainTaskID: row.MainTaskID });
  }
}
registerMapMode(pb.MAP_TYPE.MAP_TYPE_GUILD, GuildMapManager);
UnitFactory.Instance.registerGuildHero(guildHeroKind);
