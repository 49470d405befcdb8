/*
 * Gives each monster a card, gold if its rank is anything but "normal" and white otherwise. Cards
 * take their ids from `cardIDOf`, and no two may share one.
 */
import { table } from '#content/table';
import { monsters } from '#content/world';
import { pb } from '#protocol/pb';
import { cardIDOf } from '../monsterCards';

const { PROP_QUALITY_WHITE: white, PROP_QUALITY_GOLD: gold } = pb.PROP_QUALITY;

export default table(
  'MonsterCard',
  Object.values(monsters).map(monster => ({
    MonsterCardPropID: cardIDOf(monster),
    Quality: monster.rank !== 'normal' ? gold : white,
    MonsterUintID: monster.id,
  })),
  { unique: 'MonsterCardPropID', refs: { MonsterUintID: 'monsters' }, texts: { MonsterCardPropID: 'monster_prop_name_' } },
);
