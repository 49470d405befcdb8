import { table } from '#content/table';
import { pb } from '#protocol/pb';
import { everyHero, nthTalentAttribute, upTo } from '../growth';

const { ATTR_TYPE_ATK_VALUE, ATTR_TYPE_HP_VALUE } = pb.ATTR_TYPE;

/** Three stages of five nodes. A node's icon shows its talent, and its frame the stage. */
export default table(
  'HeroAwakeTalent',
  everyHero.flatMap(hero =>
    upTo(15).map(AwakeLevel => {
      const stage = Math.ceil(AwakeLevel / 5);
      const talent = nthTalentAttribute(hero, AwakeLevel - 1);
      const plain = [
        { AttrType: ATTR_TYPE_ATK_VALUE, Value: 6 * stage },
        { AttrType: ATTR_TYPE_HP_VALUE, Value: 60 * stage },
      ];
      return { UnitID: hero.id, AwakeLevel, AttrInfos: [...plain, talent], ResID: talent.AttrType, CategoryResID: stage };
    }),
  ),
);
