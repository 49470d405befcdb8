import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import { STAGE_COUNT } from '#heroes/team/model/HeroConst';
import type { HeroAwakeTalentData } from '#heroes/team/model/talents';
import { TeamModule } from '#heroes/team/TeamModule';
import { type NamedValue, namedValue } from '#heroes/team/widgets/HeroAttrItem';
import type { pb } from '#protocol/pb';

/** The sums of the attributes that the hero has gained by awakening, one entry per type. */
export function awakeningTotals(hero: HeroData): NamedValue[] {
  const totals = new Map<pb.ATTR_TYPE, number>();
  for (const talent of TeamModule.Instance.getAwakeTalentByHeroData(hero))
    if (talent.AwakeLevel <= hero.AwakeLevel)
      for (const { AttrType, Value } of talent.AttrInfos) totals.set(AttrType, (totals.get(AttrType) ?? 0) + Value);
  return [...totals].map(([AttrType, Value]) => namedValue({ AttrType, Value }));
}

export function awakeLevelText(hero: HeroData): string {
  const last = TeamModule.Instance.getAwakeTalentByHeroData(hero).at(-1)?.AwakeLevel ?? 1;
  return Formatter.formatText(languages.awakening_level_info, hero.AwakeLevel, '/', last);
}

/** The awakening levels that the window shows: the hero's present stage or, at the last level, the five levels before that one. */
export function stageOf(hero: HeroData, talents: readonly HeroAwakeTalentData[]): HeroAwakeTalentData[] {
  const first = hero.NextAwakeConfig.IsMax ? talents.length - 1 - STAGE_COUNT : hero.AwakeLevel - (hero.AwakeLevel % STAGE_COUNT);
  return talents.slice(Math.max(0, first), first + STAGE_COUNT);
}

export interface AwakeningGain {
  name: string;
  /** The present total. */
  preValue: string;
  /** The total at the next awakening level. */
  currentValue: string;
}

/** The attributes that the next level raises, with their present and new totals. */
export function nextGains({ AwakeLevel }: HeroData, talents: readonly HeroAwakeTalentData[]): AwakeningGain[] {
  const reached = talents.filter(talent => talent.AwakeLevel <= AwakeLevel);
  return (talents.find(talent => talent.AwakeLevel === AwakeLevel + 1)?.AttrInfos ?? []).map(({ AttrType, Value }) => {
    const total = reached.reduce((sum, talent) => sum + (talent.AttrInfos.find(info => info.AttrType === AttrType)?.Value ?? 0), 0);
    const [name, preValue] = namedValue({ AttrType, Value: total });
    return { name, preValue, currentValue: AttributeUtility.getAttrValueText(AttrType, total + Value) };
  });
}
