import { HeroData } from '#heroes/team/HeroData';
import type { pb } from '#protocol/pb';

/** Heroes as the server has made them for one fight. */
export const fightersOf = (infos: readonly pb.RichHeroInfo[]): HeroData[] =>
  infos.flatMap(info => {
    if (!info.BriefHeroInfo?.UnitID) return [];
    const hero = new HeroData(info.BriefHeroInfo.UnitID);
    hero.updateWithRichInfo(info);
    return hero;
  });
