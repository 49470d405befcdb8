import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { GameMapManager } from '#map/GameMapManager';
import { idsFrom } from '#map/MapConst';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { HeroBubbleManager } from '../bubbles/HeroBubbleManager';

const { MAP_TYPE_WORLD } = pb.MAP_TYPE;
/** Story tasks for which the task panel shows the way again after a teleport. */
const guidedTasks = [9909, 9910, ...idsFrom(1010, 1013), ...idsFrom(1016, 1027), 1031, ...idsFrom(1033, 1038)];

/** Takes the team to a world map. `arrival` has the remaining arguments of `onChangeMapView`. */
export function changeToWorldMap(
  mapID: number,
  ...arrival: Parameters<GameMapManager['onChangeMapView']> extends [unknown, unknown, unknown, ...infer Rest] ? Rest : never
): Promise<boolean> {
  return GameMapManager.Instance.onChangeMapView(mapID, MAP_TYPE_WORLD, services.TeamModule.getCurTeamHeroAry(), ...arrival);
}

/** Covers the screen. Returns a function that uncovers it. */
export async function coverScreen(): Promise<() => Promise<void>> {
  const cover = await GameViewCtrl.Instance.showMapTransitionView();
  await cover?.onShowTransitionAnimation();
  return () => new Promise(done => (cover?.isValid ? cover.onHideTransitionAnimation(done) : done()));
}

/** Takes the team to a teleport on the current map. The screen is covered meanwhile, and uncovered even if the team can't be moved. */
export async function teleportUnderCover(mapID: number, unitID: number, onArrival: () => void): Promise<void> {
  const maps = GameMapManager.Instance;
  const uncover = await coverScreen();
  let uncovering: Promise<void> | undefined;
  HeroBubbleManager.Instance.hideAllBubble();
  const isOnTheWay = (): boolean => !!maps.WorldMapManager?.isCameraMove;
  const wasOnTheWay = isOnTheWay();
  const hasArrived = await new Promise<boolean>(settle => {
    maps.teleportToWorldMapTeleportUnit(
      mapID,
      unitID,
      () => settle(true),
      () => {
        uncovering = uncover();
      },
    );
    if (wasOnTheWay || !isOnTheWay()) settle(false);
  });
  if (hasArrived) onArrival();
  await (uncovering ?? uncover());
}

/** Takes the team to a teleport of any world map. */
export async function travelTo(mapID: number, unitID: number): Promise<void> {
  const maps = GameMapManager.Instance;
  const onArrival = (): void => HeroBubbleManager.Instance.onTeleport(mapID, unitID);
  HeroBubbleManager.Instance.hideAllBubble();
  if (!maps.checkCurrentMapType(MAP_TYPE_WORLD) || maps.CurMapManager?.MapID !== mapID)
    return maps.teleportToWorldMapTeleportUnit(mapID, unitID, onArrival);
  await teleportUnderCover(mapID, unitID, onArrival);
  if (guidedTasks.includes(services.MainTaskModule.getCurMainTaskID())) EventManager.Instance.emit(EventEnum.showGuideSpine);
}
