import { type Drawing, type PictureRecipe, registerPictures } from '#engine/picture';
import { languages } from '#framework/text/languages';
import { clouds } from '../land/ground/clouds';
import { groundTile, mistTile, thicketTile } from '../land/ground/tiles';
import { type LandmarkMotion, landmarkQuads, landmarkStand, landmarks } from '../land/landmarks/landmarks';
import { nameSign } from '../land/landmarks/nameSign';
import { framed, joined } from '../land/prop';
import { type SceneryName, sceneryOf, sceneryQuads, sceneryStand } from '../land/scenery/scenery';
import { things } from '../land/things';
import { squareIcon } from './compose';
import { numberIn } from './members';

/** The pictures of maps and of what stands on them. */

/** Paints the picture that a path names: `campfire_3` is the fourth picture of a campfire's loop. */
const sceneryPicture: PictureRecipe = path => {
  const [name, moment = 0] = path.split('_');
  const thing = sceneryOf(name as SceneryName);
  return thing && framed(sceneryStand(thing), () => sceneryQuads(thing, Number(moment)));
};

/**
 * Paints a part of a landmark: `4000003/Name/4000003` is its sign, and `4000003/Animation/Idle/01/Function4000003_Idle01_7` a picture of
 * its idle motion.
 */
const landmarkPart: PictureRecipe = path => {
  const [id, part, motion] = path.split('/');
  const landmark = landmarks.get(Number(id));
  if (!landmark) return undefined;
  if (part === 'Name') return landmark.emblem && nameSign(languages[`landmark_name_${id}`], landmark.emblem);
  const picture = Number(path.slice(path.lastIndexOf('_') + 1));
  return framed(landmarkStand(landmark), () => landmarkQuads(landmark, motion as LandmarkMotion, picture));
};

/** An unlocked building as a single picture, for use in the UI. */
export function landmarkPicture(id: number): Drawing | undefined {
  const landmark = landmarks.get(id);
  return landmark && joined(() => landmarkQuads(landmark, 'Idle', 0)).drawing;
}

registerPictures('Main/Map/Ground', groundTile);
registerPictures('Main/Map/Thicket', thicketTile);
registerPictures('Main/Map/Mist', mistTile);
registerPictures('Main/Map/TestTiledImageSet', sceneryPicture);
registerPictures('Main/Unit/Textures/Function', landmarkPart);
registerPictures('Main/Unit/Textures/Common/y1-2', () => clouds[0].drawing);
registerPictures('Main/Unit/Textures/Common/y1-3', () => clouds[1].drawing);
// The story's panel also requests rune rewards from this folder. They are shown as a gold chest.
registerPictures('System/BuildingIcon', name => squareIcon(landmarkPicture(numberIn(name) ?? 0) ?? things.chestGold));
