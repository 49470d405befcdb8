/*
 * Holds the level from the server's last reply, and derives its texts and asset paths. `init`
 * refills the object in place, so whoever keeps a reference sees the new level. The derived values
 * are computed at each call from the stored types and the level's index, so they need no refresh.
 */
import { Formatter } from '#framework/text/Formatter';
import { languageRawGet, languages } from '#framework/text/languages';
import { attributesOfBuff } from '#framework/util/attributes';
import { ModeLevel } from '#modes/lobby/ModeLevel';
import { UpHeroData } from '#modes/lobby/UpHeroData';
import { pb } from '#protocol/pb';
import { DragonNestStageRewardData } from './DragonNestStageRewardData';

/** Creates a favoured hero. If two of his buffs raise the same attribute, the tip names the later one. */
const upHeroOf = (info: pb.DragonNestUpHeroInfo): UpHeroData =>
  new UpHeroData(info, languages.dragon_nest_up_hero_desc, info.Buffs.flatMap(attributesOfBuff));

/** The player's present level, with its dragon. */
export class DragonNestLevelData extends ModeLevel {
  loots: readonly pb.Loot[] = [];
  /** Free attacks that are left. */
  freeAttackTimes = 0;
  readonly stageRewardData = new DragonNestStageRewardData();
  private levelType: pb.DRAGON_NEST_LEVEL_TYPE = pb.DRAGON_NEST_LEVEL_TYPE.DRAGON_NEST_LEVEL_TYPE_INIT;
  private dungeonType: pb.DRAGON_NEST_DUNGEON_TYPE = pb.DRAGON_NEST_DUNGEON_TYPE.DRAGON_NEST_DUNGEON_TYPE_INIT;

  /**
   * Without info, the previous level stays as it is.
   */
  init(info: pb.DragonNestLevelInfo | null): void {
    if (!info) return;
    this.fill(info, info.UpHeroInfos.map(upHeroOf));
    this.loots = info.Loots;
    this.freeAttackTimes = info.FreeAttack;
    this.levelType = info.LevelType;
    this.dungeonType = info.DungeonType;
    // The percentage and the damage arrive beside the list of rewards, not in it, so they are set
    // separately on what `init` returns.
    const stages = this.stageRewardData.init(info.StageRewardInfos);
    stages.currentStagePercent = info.StagePercent;
    stages.currentEndlessDamage = info.CurDamage;
  }

  /** True for the last level, where only the damage counts. */
  isEndlessLevel(): boolean {
    return this.levelType === pb.DRAGON_NEST_LEVEL_TYPE.DRAGON_NEST_LEVEL_TYPE_ENDLESS;
  }

  /**
   * The type is part of the text's key: type 2 looks up `dragon_nest_dungeon_type_name_2`. If
   * there is no such text, the name is empty.
   */
  getDungeonTypeName(): string {
    return languageRawGet(`dragon_nest_dungeon_type_name_${this.dungeonType}`) ?? '';
  }
  getDifficultyName(): string {
    return this.isEndlessLevel()
      ? languages.dragon_nest_diff_inf_name
      : Formatter.formatText(languages.dragon_nest_diff_normal_name, this.levelIndex);
  }
  getDungeonBgPath(): string | undefined {
    return this.dungeonType ? 'System/DragonNest/Textures/bg' : undefined;
  }
  /**
   * The picture's path is the same for each type, but this one differs: type 2 gives
   * `System/DragonNest/Prefabs/bgSpine2`. A type of 0 gives undefined.
   */
  getDungeonBgSpinePath(): string | undefined {
    return this.dungeonType ? `System/DragonNest/Prefabs/bgSpine${this.dungeonType}` : undefined;
  }
}
