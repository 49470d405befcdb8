import { TenThousand } from '#battle/units/attributes/AttributeData';
import { languages } from '#framework/text/languages';
import { ModeLevel } from '#modes/lobby/ModeLevel';
import { UpHeroData } from '#modes/lobby/UpHeroData';
import { pb } from '#protocol/pb';

/** A favoured hero. If his level is exactly `level`, he also raises the score. */
export class ThreeKingDomsUpHeroData extends UpHeroData {
  readonly level: number;
  /** The share of the base score that the hero adds, in 1/10000. */
  readonly addScoreRate: number;

  constructor(info: pb.ThreeKingdomsUpHeroInfo) {
    super(info, languages.three_kingdoms_up_hero_desc);
    this.level = info.Level;
    this.addScoreRate = info.AddScoreRate;
  }

  protected override advantages(): string[] {
    const score = this.addScoreRate > 0 ? [`${languages.three_kingdoms_score_up_tip}${Math.floor(this.addScoreRate / 100)}%`] : [];
    return [...super.advantages(), ...score];
  }
}

export class ThreeKingDomsLevelData extends ModeLevel<ThreeKingDomsUpHeroData> {
  baseScore = 0;
  winLoots: readonly pb.Loot[] = [];
  loseLoots: readonly pb.Loot[] = [];
  /** The limits for the number of living monsters. Used if the table has no row for the level. */
  overLimitData = new pb.OverLimitInfo();
  /** True if the player has already passed the level and repeats it, since there is no higher one. */
  isRepeatFight = false;
  /** The most groups of buffs in a run. */
  readonly maxBuffCount = 5;

  init(info: pb.ThreeKingdomsLevelInfo | null): void {
    if (!info) return;
    this.fill(
      info,
      info.ThreeKingdomsUpHeroInfos.map(hero => new ThreeKingDomsUpHeroData(hero)),
    );
    this.winLoots = info.WinLoots;
    this.loseLoots = info.LoseLoots;
    this.overLimitData = info.OverLimitInfo ?? this.overLimitData;
    this.baseScore = info.BaseScore;
    this.isRepeatFight = info.IsRepeatChallenge;
  }

  /** The score that the favoured heroes in a line-up add, not rounded. */
  scoreBonus(heroes: readonly { readonly UnitID: number; readonly Level: number }[]): number {
    const counted = this.upHeroDatas.filter(({ unitID, level }) => heroes.some(hero => hero.UnitID === unitID && hero.Level === level));
    return (this.baseScore * counted.reduce((sum, { addScoreRate }) => sum + addScoreRate, 0)) / TenThousand;
  }
}
