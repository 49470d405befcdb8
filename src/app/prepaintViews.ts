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
import { posterWidth, stageScale } from '#ui/views/Half';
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

/** The height of the mail window, which determines its scale. */
const mailHeight = 940;
/** The height of the profile window, which determines its scale. */
const playerHeight = 1020.76;
/** The height above and below the list of a page with tabs. A picture beside the list has the list's height. */
const besideList = 140;
/** The height below the list of daily offers. */
const buyAllHeight = 128;
/** The scale of the hero list on double-width pages. */
const listScale = 1.55;

/**
 * Further pictures of these views that take long to paint, each with its displayed size and scale. The numbers must match the prefabs:
 * `tests/main/prepaint.test.ts` names each picture that differs.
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
    ['Scene/banner/cavern,#8c5ce0,rogue,potion,lantern', posterWidth(), beside, stage],
    ...signs(page),
  ];
}
const challenges = (width: number, count: number): Shown[] =>
  [3, 1, 2, 4, 5].slice(0, count).map(place => [`System/Challenge/Textures/Bg/${place}`, width, 226]);
/** The icons on the tabs. */
const signs = (detail: number): Shown[] => [
  ...[101, 104, 105].map((id): Shown => [`System/BottomIcon/Icon/BlackMarket/${id}`, 62, 62, detail]),
  ...[3, 4].map((id): Shown => [`System/BottomIcon/Icon/Rank/${id}`, 56, 56, detail]),
];
/** The portrait on a card of the hero list. */
export const faceOf = (hero: number): Shown => [ResourceConst.HERO_ICON_TEXTURE_PATH + hero, 136, 136, DoublePage.isOpen ? listScale : 1];

/** The building blocks of windows, which take longest to paint. */
const pieces = ['window', 'popup', 'paper', 'well', 'ribbon', 'slot', 'disc', 'discGold', 'discRed', 'close', 'pill', 'bandGold'];
/** The size of a building's icon in the village's bar, which is visible while the player walks. */
const buildingWidth = 68;

/** Paints pictures ahead of time for the views that players open in their first minutes. */
export function prepaintViews(): void {
  const prepaint = (path: string, width?: number, height?: number, detail?: number): void => {
    if (findPicture(path)) backend.prepaint(pictureAt(path), width, height, detail);
  };
  for (const piece of pieces) prepaint(`Art/${piece}`);
  prepaint('System/Teleport/Textures/ridge');
  for (const hero of TeamModule.Instance.Data.getOwnHeroAry()) prepaint(...faceOf(hero.ResID));
  for (const unit of GameMapManager.Instance.CurMapView?.getUnitList() ?? [])
    if (isFunctionUnit(unit) && unit.UnitType === pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING)
      prepaint(ResourceConst.BUILDING_ICON_TEXTURE_PATH + unit.UnitID, buildingWidth, buildingWidth);
  for (const scenery of sceneries) prepaint(scenery, screen.width, screen.height);
  for (const picture of slowPictures()) prepaint(...picture);
}
