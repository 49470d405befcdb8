import { pb } from '../../../src/protocol/pb';
import { table } from '../../table';
import { monsters } from '../../world';
import { cardOf } from '../monsterCards';

const { PROP_QUALITY_WHITE: white, PROP_QUALITY_GOLD: gold } = pb.PROP_QUALITY;

export default table(
  'MonsterCard',
  Object.values(monsters).map(monster => ({
    MonsterCardPropID: cardOf(monster),
    Quality: monster.figure === 'dragon' ? gold : white,
    MonsterUintID: monster.id,
  })),
  { unique: 'MonsterCardPropID', refs: { MonsterUintID: 'monsters' }, texts: { MonsterCardPropID: 'monster_prop_name_' } },
);
