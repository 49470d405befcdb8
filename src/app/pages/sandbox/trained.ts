import { heroStrength, speeds } from '#content/formulas';
import type { WorldHero } from '#content/world';
import { HeroData } from '#heroes/team/HeroData';
import { pb } from '#protocol/pb';

export interface Training {
  level?: number;
  awakening?: number;
  /** Attributes that override those of the hero's level. */
  values?: readonly (readonly [pb.ATTR_TYPE, number])[];
}

const A = pb.ATTR_TYPE;

/** Creates a hero that doesn't exist on the server. The hero has the skills of the given level, and no equipment. */
export function trained(hero: WorldHero, { level = 1, awakening = 0, values = [] }: Training = {}): HeroData {
  const { attack, hp } = heroStrength(hero, level);
  const bare = [
    [A.ATTR_TYPE_ATK_VALUE, attack],
    [A.ATTR_TYPE_HP_VALUE, hp],
    [A.ATTR_TYPE_ASPD_VALUE, 100],
    [A.ATTR_TYPE_MSPD_VALUE, speeds.hero],
  ] as const;
  const data = new HeroData(hero.id);
  data.updateWithRichInfo(
    new pb.RichHeroInfo({
      BriefHeroInfo: { UnitID: hero.id, Level: level, AwakeLevel: awakening },
      AttrInfos: [...bare, ...values].map(([AttrType, Value]) => ({ AttrType, Value })),
    }),
  );
  return data;
}
