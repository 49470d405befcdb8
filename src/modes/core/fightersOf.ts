import { HeroData } from '#heroes/team/HeroData';
import type { pb } from '#protocol/pb';

/** Creates a fight's heroes from the server's data, except for those whom this client doesn't know. */
export const fightersOf = (infos: readonly pb.RichHeroInfo[]): HeroData[] =>
  infos.flatMap(info => {
    const unitID = info.BriefHeroInfo?.UnitID;
    const hero = unitID ? HeroData.tryCreate(unitID) : undefined;
    hero?.updateWithRichInfo(info);
    return hero ?? [];
  });
