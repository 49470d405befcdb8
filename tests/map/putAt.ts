import type { Point } from '#engine/node';
import type { Visitor } from '../play/Visitor';

/** Puts team and camera at a place at once, on whichever map is played. */
export async function putAt(game: Visitor, { x, y }: Readonly<Point>): Promise<void> {
  const maps = game.client.services.GameMapManager;
  const played = maps.CurMapView!;
  played.teleprotTeamUnitToLocalPos(x, y);
  played.teleprotTeamToLocalPos(played.getHeroUnitList(), x, y);
  played.endTeamTeleport();
  maps.GameMapCamera.moveToPos(x, y);
  await game.run(0.2);
}
