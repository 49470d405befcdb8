import { HeroData } from '#heroes/team/HeroData';
import type { pb } from '#protocol/pb';

/** Creates a fight's heroes from the server's data. */
export const fightersOf = (infos: readonly pb.RichHeroInfo[]): HeroData[] =>
  infos.flatMap(info => {
    if (!info.BriefHeroInfo?.UnitID) return [];
    const hero = new HeroData(info.BriefHeroInfo.UnitID);
    hero.updateWithRichInfo(info);
    return hero;
  });
