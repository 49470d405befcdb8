import { pictureAt } from '#engine/assets/picture';
import { backend } from '#engine/backend';
import { findPicture } from '#engine/picture';
import { designSize, screen } from '#engine/screen';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { TeamModule } from '#heroes/team/TeamModule';
import { GameMapManager } from '#map/GameMapManager';
import { isFunctionUnit } from '#map/unitKinds';
import { pb } from '#protocol/pb';
import { topBarHeight } from '#ui/topBar/topBarHeight';
import { posterRoom, stageScale } from '#ui/views/Half';
import { DoublePage, pageEdge } from '#ui/views/PageWidth';
import { windowScale } from '#ui/views/WindowSize';

/** The backgrounds of the views that the main menu opens. */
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
type Shown = readonly [path: string, width: number, height: number, detail?: number];

/** The height of the mail's window, which decides how much the window is enlarged. */
const mailHeight = 940;
/** The height of the player's window. */
const playerHeight = 1020.76;
/** The room above and below a hub's list. A picture beside the list is as high as the list. */
const besideList = 140;
/** The room below the list of the day's picks. */
const buyAllHeight = 128;
/** The scale of the hero list on a page with room for two. */
const listScale = 1.55;

/**
 * The other pictures of these views that take long to paint, in the size and, with room for two pages, in the detail in which they are
 * shown. The numbers are those of the prefabs: `tests/main/foreseen.test.ts` names every picture whose numbers differ from them.
 */
export function slowPictures(): readonly Shown[] {
  if (!DoublePage.isOpen)
    return [
      ['System/Pub/Textures/1/adorn', 692, 170],
      ['Scene/banner/night,#9354c8,', 692, 250],
      ...challenges(676, 3),
      ['Scene/banner/meadow,#e8a85c,herder,scroll,gifts', 628, 170],
      ['Scene/banner/meadow,#4c9ce8,,flag', 628, 210],
      ['Scene/banner/cavern,#8c5ce0,rogue,potion,lantern', 692, 210],
      ...signs(1),
    ];
  const page = DoublePage.scale;
  const stage = page * stageScale();
  const beside = (screen.height - topBarHeight - besideList * page) / stage;
  return [
    ['Scene/banner/night,#9354c8,', 692, beside - buyAllHeight, stage],
    ...challenges(page * (designSize.width - pageEdge) - 22, 5),
    ['Scene/banner/meadow,#e8a85c,herder,scroll,gifts', 992, 170, windowScale(mailHeight)],
    ['Scene/banner/meadow,#4c9ce8,,flag', 628, 210, windowScale(playerHeight)],
    ['Scene/banner/cavern,#8c5ce0,rogue,potion,lantern', posterRoom(), beside, stage],
    ...signs(page),
  ];
}
const challenges = (width: number, count: number): Shown[] =>
  [3, 1, 2, 4, 5].slice(0, count).map(place => [`System/Challenge/Textures/Bg/${place}`, width, 226]);
/** The signs on the tabs of the hubs. */
const signs = (detail: number): Shown[] => [
  ...[101, 104, 105].map((id): Shown => [`System/BottomIcon/Icon/BlackMarket/${id}`, 62, 62, detail]),
  ...[3, 4].map((id): Shown => [`System/BottomIcon/Icon/Rank/${id}`, 56, 56, detail]),
];
/** The face on a card of the hero list. */
export const faceOf = (hero: number): Shown => [ResourceConst.HERO_ICON_TEXTURE_PATH + hero, 136, 136, DoublePage.isOpen ? listScale : 1];

/** The pieces that windows are made of. They take longest to paint. */
const pieces = ['window', 'popup', 'paper', 'well', 'ribbon', 'slot', 'disc', 'discGold', 'discRed', 'close', 'pill', 'bandGold'];
/** The size of a building's picture in the village's bar, which shows while the player walks. */
const buildingWidth = 68;

/** Paints ahead of time what the player is sure to open in the first minutes. */
export function foreseeViews(): void {
  const foresee = (path: string, width?: number, height?: number, detail?: number): void => {
    if (findPicture(path)) backend.foresee(pictureAt(path), width, height, detail);
  };
  for (const piece of pieces) foresee(`Art/${piece}`);
  foresee('System/Teleport/Textures/ridge');
  for (const hero of TeamModule.Instance.Data.getOwnHeroAry()) foresee(...faceOf(hero.ResID));
  for (const unit of GameMapManager.Instance.CurMapView?.getUnitList() ?? [])
    if (isFunctionUnit(unit) && unit.UnitType === pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING)
      foresee(ResourceConst.BUILDING_ICON_TEXTURE_PATH + unit.UnitID, buildingWidth, buildingWidth);
  for (const scenery of sceneries) foresee(scenery, screen.width, screen.height);
  for (const picture of slowPictures()) foresee(...picture);
}
