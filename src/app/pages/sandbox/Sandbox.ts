import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import { UnitFactory } from '#battle/units/core/UnitFactory';
import type { HeroUnit } from '#battle/units/hero/HeroUnit';
import type { MonsterUnit } from '#battle/units/monster/MonsterUnit';
import type { Node } from '#engine/node';
import { nameClass } from '#framework/base/classNames';
import type { HeroData } from '#heroes/team/HeroData';
import type { AreaRelationMap } from '#map/areas/AreaConst';
import { BaseUnitSaveData } from '#map/areas/BaseUnitSaveData';
import { BaseMapManager } from '#map/BaseMapManager';
import { BaseMapView } from '#map/BaseMapView';
import { GameMapManager } from '#map/GameMapManager';
import { registerMapMode } from '#map/mapModes';
import type { BaseSyncBattleData } from '#map/sync/BaseSyncBattleData';
import { pb } from '#protocol/pb';

/** The map type of the sandbox. No other map uses it: the peak arena has the arena's type. */
const TYPE = pb.MAP_TYPE.MAP_TYPE_PEAK_ARENA;
const MAP = 1;
const AREA = 1;

class SandboxView extends BaseMapView {
  override getTiledMapResPath(): string {
    return `Main/Map/Sandbox/TileMapRes/SandboxTileMap${MAP}`;
  }
}
nameClass('SandboxView', SandboxView);

/**
 * An empty arena in which any units can fight by the game's rules. Used by tests, the benchmark and the page "sandbox". Defeated units
 * aren't revived.
 */
export class Sandbox extends BaseMapManager {
  /** Called for every hit, heal and tick of damage. */
  onResult: ((result: BattleResult) => void) | null = null;

  /** Opens the sandbox after the login. Resolves when it has loaded. Its clock starts later, when the loading screen has gone. */
  static async enter(heroes: readonly HeroData[] = []): Promise<Sandbox> {
    registerMapMode(TYPE, Sandbox);
    await GameMapManager.Instance.onChangeMapView(MAP, TYPE, heroes);
    const map = GameMapManager.Instance.CurMapManager;
    if (!(map instanceof Sandbox)) throw new Error("the sandbox doesn't load");
    map.doNotCheckBattleResult();
    return map;
  }

  get statistics(): BaseSyncBattleData {
    return this._syncManager.syncBattleData;
  }

  /** Adds a hero. `x` and `y` are relative to the team. */
  join(data: HeroData, x = 0, y = 0): HeroUnit {
    this.onHeroUnitEnterTeam(data);
    const hero = this.getHeroUnit(data.UnitID);
    const team = this.getTeamUnitPos();
    if (!hero || !team) throw new Error(`hero ${data.UnitID} can't join`);
    this._mapView?.forceLoadUnit(hero);
    hero.teleportToLocalPos(team.x + x, team.y + y);
    return hero;
  }

  /** Adds a monster. `x` and `y` are relative to the team, and `changes` override columns of its table row. */
  spawn(monsterID: number, x: number, y: number, changes: Partial<pb.MonsterAttributeRow> = {}): MonsterUnit {
    const row = this.getMonsterAttrConfig(monsterID);
    const team = this.getTeamUnitPos();
    if (!row || !team) throw new Error(`there is no monster ${monsterID}`);
    const record = new BaseUnitSaveData(MAP, TYPE);
    const category = pb.UNIT_CATEGORY.UNIT_CATEGORY_MONSTER;
    record.initWithConfig(category, { UnitID: monsterID, AreaID: AREA, AreaPointID: 0 });
    record.setPos(team.x + x, team.y + y);
    const monster = UnitFactory.Instance.createUnit(category, record, new pb.MonsterAttributeRow({ ...row, Loot: [], ...changes }));
    if (!monster) throw new Error(`monster ${monsterID} can't be made`);
    this._mapView?.addUnit(monster);
    this._mapView?.forceLoadUnit(monster);
    return monster;
  }

  /** Removes all heroes and monsters. Existing projectiles end by themselves. */
  clear(): void {
    for (const hero of this.getAllHeroUnitList()) this.onHeroUnitOffTeam(hero.Attribute.getHeroData());
    for (const unit of [...(this._mapView?.getUnitList() ?? [])]) if (unit.isMonster()) this.releaseUnit(unit);
  }

  getAreaRelationMap(): AreaRelationMap {
    return { [MAP]: { [AREA]: [] } };
  }
  getStartPoint(): string {
    return 'StartPoint';
  }
  protected initMapComponent(node: Node): BaseMapView {
    return node.addComponent(SandboxView);
  }
  override getMonsterAttrConfig(unitID: number) {
    return UnitConfigManager.Instance.getMonsterAttrConfig(unitID);
  }
  override isUnitRespawnEnable(): boolean {
    return false;
  }
  override isMonsterResetAttrEnable(): boolean {
    return false;
  }
  override onReceiveBattleResult(result: BattleResult): void {
    super.onReceiveBattleResult(result);
    this.onResult?.(result);
  }
}
