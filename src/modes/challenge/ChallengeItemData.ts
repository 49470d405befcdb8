import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import { languages } from '#framework/text/languages';
import { convertNumWithKeepCount } from '#framework/text/utilsTexts';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';

export const CHALLENGE_TYPE = { INIT: 0, TRIAL_TOWER: 1, ARENA: 2, DUNGEON: 3, PEAKARENA: 4, DRAGON_NEST: 5, GUILD_BOSS: 6 } as const;
export type CHALLENGE_TYPE = (typeof CHALLENGE_TYPE)[keyof typeof CHALLENGE_TYPE];
export type ChallengeMode = Exclude<CHALLENGE_TYPE, 0>;

const { PROP_ID: P, PROP_TYPE: T, FUNCTION_BUILDING_TYPE: B } = pb;

interface Traits {
  readonly building: pb.FUNCTION_BUILDING_TYPE;
  /** Sample rewards on the card: item ids, or loot. */
  readonly samples: readonly (number | Plain<pb.Loot>)[];
  /** The key of the title over the mode's main figure, where it has one. */
  readonly valueTitle?: string;
}

const sampleEquipment = [
  T.PROP_TYPE_ATTRIBUTE_EQUIPMENT_ARMOR,
  T.PROP_TYPE_ATTRIBUTE_EQUIPMENT_RING,
  T.PROP_TYPE_ATTRIBUTE_EQUIPMENT_NECKLACE,
].map(PropType => ({ PropType, PropQuality: pb.PROP_QUALITY.PROP_QUALITY_RED }));

const traits: Readonly<Record<ChallengeMode, Traits>> = {
  [CHALLENGE_TYPE.TRIAL_TOWER]: {
    building: B.FUNCTION_BUILDING_TYPE_TRIAL_POWER,
    samples: [P.PROP_ID_DAEMON_SUMMON_TICKET_BLUE, P.PROP_ID_DAEMON_SUMMON_TICKET_PURPLE, P.PROP_ID_DAEMON_SUMMON_TICKET_ORANGE],
    valueTitle: 'challenge_tittle_floor',
  },
  [CHALLENGE_TYPE.ARENA]: {
    building: B.FUNCTION_BUILDING_TYPE_ARENA,
    samples: [P.PROP_ID_Reputation, P.PROP_ID_PRESTIGE, P.PROP_ID_BLESSING_STONE],
    valueTitle: 'challenge_tittle_score',
  },
  [CHALLENGE_TYPE.DUNGEON]: { building: B.FUNCTION_BUILDING_TYPE_SUMMON_PORTAL, samples: sampleEquipment },
  [CHALLENGE_TYPE.PEAKARENA]: { building: B.FUNCTION_BUILDING_TYPE_ARENA, samples: [702001, 91101, P.PROP_ID_GEM] },
  [CHALLENGE_TYPE.DRAGON_NEST]: {
    building: B.FUNCTION_BUILDING_TYPE_DRAGON_NEST,
    samples: [52, 116, 114],
    valueTitle: 'challenge_tittle_record',
  },
  [CHALLENGE_TYPE.GUILD_BOSS]: {
    building: B.FUNCTION_BUILDING_TYPE_GUILD_GAME,
    samples: [201, 203, 204],
    valueTitle: 'guild_boss_guild_rank',
  },
};

/** The player's stats in a mode, as sent by the server. */
export interface ModeStats {
  /** A floor, a score, a record of damage or the guild's rank. */
  readonly value?: number;
  /** The player's rank; 0 if the player isn't ranked. If undefined, the card has no row for it. */
  readonly rank?: number;
  /** When the card's countdown ends. */
  readonly time?: number;
  /** The text pattern of the countdown. */
  readonly timePattern?: string;
}

/** One card of the challenge hub. */
export class ChallengeItemData {
  readonly type: ChallengeMode;
  /** The unit id of the mode's building. */
  readonly currentUnitID: number;
  stats: ModeStats;
  isUnlock = false;
  /** The number of story tasks still needed to unlock the mode. */
  leaveMainTaskCount = 0;
  needGuildLevel = 0;

  constructor(type: ChallengeMode, stats: ModeStats) {
    this.type = type;
    this.stats = stats;
    this.currentUnitID = UnitConfigManager.Instance.getFunctionBuildingConfigByType(traits[type].building)?.UnitID ?? 0;
  }

  getBgPath(): string {
    return `System/Challenge/Textures/Bg/${this.type}`;
  }

  getTittlePath(): string {
    return `System/Challenge/Textures/Tittle/${this.type}`;
  }

  getLootDesc(): string {
    return languages[`challenge_loot_desc_${this.type}`];
  }

  getValueTittleLabel(): string | undefined {
    const key = traits[this.type].valueTitle;
    return key && languages[key];
  }

  getValueLabel(): string {
    const { value = 0 } = this.stats;
    if (this.type === CHALLENGE_TYPE.DRAGON_NEST) return convertNumWithKeepCount(value, 1);
    return this.type === CHALLENGE_TYPE.GUILD_BOSS && !value ? languages.rank_not_onlist : String(value);
  }

  getRankTittleLabel(): string {
    return this.type === CHALLENGE_TYPE.GUILD_BOSS ? languages.guild_boss_self_rank : languages.challenge_tittle_rank;
  }

  getRankLabel(): string {
    if (this.stats.rank) return String(this.stats.rank);
    return this.type === CHALLENGE_TYPE.PEAKARENA ? languages.peak_arena_not_listed_name : languages.rank_not_onlist;
  }

  getShowPropDatas(): (BasePropData | null)[] {
    const rewards = RewardManager.Instance;
    return traits[this.type].samples.map(one =>
      typeof one === 'number' ? rewards.getPropDataByPropIdAndCount(one, 1) : rewards.getPropDataByLoot(new pb.Loot(one)),
    );
  }
}
