import type { Point } from '#engine/node';
import type { BaseUnit, MonsterUnit } from '#map/contracts';
import { type EnterOptions, Game } from '../play/Game';
import { putAt } from './putAt';

/** Enters the game on the world map, with helpers to reach and read what stands there. */
export async function enterWorld(options?: EnterOptions) {
  const game = await Game.enter(options);
  const { services } = game.client;
  const maps = services.GameMapManager;
  const world = maps.WorldMapManager!;
  const view = () => world.MapView!;
  const team = (): Point => ({ x: world.getTeamUnitPos()!.x, y: world.getTeamUnitPos()!.y });
  const monsters = (unitID?: number): MonsterUnit[] =>
    view()
      .getUnitList()
      .filter(unit => unit.isMonster())
      .filter(({ UnitID }) => !unitID || UnitID === unitID);

  /** The middle of a free tile of the area. */
  function somewhereIn(areaID: number): Point {
    const { columns, lines } = view().TileMap!.grid;
    const tiles = Array.from({ length: columns * lines }, (_, i) => [i % columns, Math.floor(i / columns)] as const);
    const free = tiles
      .filter(tile => view().getAreaIDWithTilePos(...tile) === areaID)
      .map(tile => ({ ...view().localPosFromTilePos(...tile) }))
      .filter(at => !view().checkBlockAtLocalPos(at));
    return free[0];
  }
  /** Keeps the team beside a unit until it has fallen, also if the unit is on its way home. */
  async function kill(unit: BaseUnit): Promise<void> {
    while (!unit.isDeathState()) {
      const { x, y } = unit.getRealPosition();
      await putAt(game, { x, y });
      const hasLeft = (): boolean => Math.hypot(unit.getRealPosition().x - x, unit.getRealPosition().y - y) > 400;
      await game.until(() => unit.isDeathState() || hasLeft(), `the end of unit ${unit.UnitID}`, 120);
    }
  }
  const heroes = () => services.TeamModule.getCurTeamHeroAry();
  /** Changes the map, and waits until the new one is played. False if it couldn't be changed. */
  async function changeMap(...[mapID, type, ...rest]: [mapID: number, type?: number, startPoint?: string]): Promise<boolean> {
    const hasArrived = await game.finish(maps.onChangeMapView(mapID, type ?? world.MapType, heroes(), ...rest));
    await game.until(() => !game.isOpen('MapTransitionView'));
    await game.run(0.1);
    return hasArrived;
  }
  return {
    game,
    services,
    maps,
    world,
    view,
    team,
    monsters,
    putAt: (to: Readonly<Point>) => putAt(game, to),
    somewhereIn,
    kill,
    changeMap,
  };
}
export type World = Awaited<ReturnType<typeof enterWorld>>;
