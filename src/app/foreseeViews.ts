import { pictureAt } from '#engine/assets/picture';
import { backend } from '#engine/backend';
import { findPicture } from '#engine/picture';
import { screen } from '#engine/screen';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { TeamModule } from '#heroes/team/TeamModule';
import { GameMapManager } from '#map/core/GameMapManager';
import { isFunctionUnit } from '#map/core/unitKinds';
import { pb } from '#protocol/pb';

/** Behind the views of the main menu. */
const sceneries = [
  'Scene/backdrop/heroes',
  'System/Pub/Textures/1/bg',
  'Scene/backdrop/hall,#8c6a3c,',
  'Scene/backdrop/tower',
  'Scene/backdrop/tasks',
  'Common/Textures/UI/CommonBg/6',
  'Scene/backdrop/goddess',
  'Scene/backdrop/ranks',
  'Scene/backdrop/blackMarket',
];
/** What else in them takes long to be painted, in the size that it is shown in. */
export const dear: readonly [path: string, width: number, height: number][] = [
  ['Scene/banner/recruit', 692, 170],
  ['Scene/banner/night,#9354c8,', 692, 250],
  ['System/Challenge/Textures/Bg/3', 676, 226],
  ['System/Challenge/Textures/Bg/1', 676, 226],
  ['System/Challenge/Textures/Bg/2', 676, 226],
  ['Scene/banner/meadow,#e8a85c,herder,scroll,gifts', 628, 170],
  ['Scene/banner/meadow,#4c9ce8,,flag', 628, 210],
  ['Scene/banner/cavern,#8c5ce0,rogue,potion,lantern', 692, 210],
  ['System/BottomIcon/Icon/BlackMarket/101', 62, 62],
  ['System/BottomIcon/Icon/BlackMarket/104', 62, 62],
  ['System/BottomIcon/Icon/BlackMarket/105', 62, 62],
  ['System/BottomIcon/Icon/Rank/3', 56, 56],
  ['System/BottomIcon/Icon/Rank/4', 56, 56],
];
/** What windows are made of, and the dearest to paint. */
const pieces = ['window', 'popup', 'paper', 'well', 'ribbon', 'slot', 'disc', 'discGold', 'discRed', 'close', 'pill', 'bandGold'];
/** On the cards of the hero list. */
const faceWidth = 136;
/** In the village's bar, which comes while the player walks. */
const buildingWidth = 68;

/** Has painted, while there's time, what the player is sure to open in the first minutes. */
export function foreseeViews(): void {
  const foresee = (path: string, width?: number, height?: number): void => {
    if (findPicture(path)) backend.foresee(pictureAt(path), width, height);
  };
  for (const piece of pieces) foresee(`Art/${piece}`);
  foresee('System/Teleport/Textures/ridge');
  for (const hero of TeamModule.Instance.Data.getOwnHeroAry())
    foresee(ResourceConst.HERO_ICON_TEXTURE_PATH + hero.ResID, faceWidth, faceWidth);
  for (const unit of GameMapManager.Instance.CurMapView?.getUnitList() ?? [])
    if (isFunctionUnit(unit) && unit.UnitType === pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING)
      foresee(ResourceConst.BUILDING_ICON_TEXTURE_PATH + unit.UnitID, buildingWidth, buildingWidth);
  for (const scenery of sceneries) foresee(scenery, screen.width, screen.height);
  for (const picture of dear) foresee(...picture);
}
