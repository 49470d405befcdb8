import { type Drawing, registerPictures } from '#engine/picture';
import { pb } from '#protocol/pb';
import { gearPicture, relicPicture } from '../scenes/armoury';
import { numberIn } from './members';

/**
 * The picture of a piece by its number: thousands for the family, hundreds for the position (1 weapon … 9 emblem). Other numbers get any
 * piece.
 */
function equipment(name: string): Drawing {
  const number = numberIn(name) ?? 0;
  return gearPicture(Math.floor(number / 100) % 10 || number % 9, Math.floor(number / 1000) || Math.floor(number / 9));
}

/** The picture for "quality/type", where nothing else is known of a piece. It shows a hero's piece, which is finer for higher qualities. */
function someEquipment(name: string): Drawing {
  const [grade, type = grade] = name.split('/').map(part => numberIn(part) ?? 0);
  return gearPicture(type - pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT, Math.min(3, Math.max(1, grade - 2)));
}

registerPictures('System/EquipmentIcon', equipment);
registerPictures('System/EquipmentIcon/Default', name => someEquipment(`1/${name}`));
registerPictures('System/EquipmentDefaultIcon', someEquipment);
registerPictures('System/ExclusiveEquipIcon', name => relicPicture((numberIn(name) ?? 1) % 100));
