import { modeBuffs, powerAgainst } from '#content/dungeons/dungeons';
import {
  fieldFavourites,
  fieldLoots,
  fieldMonsterLevel,
  fieldScore,
  overLimitOf,
  type RoundPlan,
  scoreRateOf,
  topFieldLevel,
  troopShare,
} from '#content/eventModes/battlefield';
import { enemyBuffsOf, favouredOf, offerGroups, offerItem, topOfferLevel } from '#content/eventModes/buffs';
import { item } from '#content/items/loots';
import type { WorldMonster } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { luckOf } from '../equipment/Armoury';
import type { Player } from '../Player';
import { Team } from '../rules/Team';
import { modeMonster, placement, withMinions } from './monsters';
import type { Run } from './timedModes';

const MOST_GROUPS = 5;
export const REFRESHES = 2;
const SECONDS_TO_CHOOSE = 20;
/** Ranges that let monsters see the team from anywhere on the field. */
const wideRanges = { SearchRange: 3000, EnmityRange: 6000, ActiveRange: 6000 };

export const magatama = { propID: pb.PROP_ID.PROP_ID_THREE_KINGDOMS_MAGATAMA, most: 3, seconds: 8 * 3600 };

/** A player's progress in one run of the activity. */
export class FieldProgress {
  passed = 0;
  bestScore = 0;
  bestRound = 0;
  tickets = 0;
}

/** Buffs from which the player chooses one after a round. */
export interface Offer {
  readonly round: number;
  refreshes: number;
  items: ReturnType<typeof offerItem>[];
  isTaken: boolean;
}
export interface FieldRun extends Run {
  readonly isRepeat: boolean;
  readonly rounds: readonly RoundPlan[];
  /** The score for a victory with this line-up. */
  readonly score: number;
  /** Levels of the chosen buffs, by buff group. */
  readonly buffs: Map<number, number>;
  offer: Offer | null;
}
/** The player's latest run on the battlefield. */
export class FieldVisit {
  run: FieldRun | null = null;
  /** For tests: replaces the rounds of the next runs. */
  plan: readonly RoundPlan[] | null = null;
}

/** Returns the next level. After the last level, it is repeated. */
export function fieldLevel(player: Player, { passed }: FieldProgress) {
  const LevelIndex = Math.min(topFieldLevel, passed + 1);
  const IsRepeatChallenge = passed >= topFieldLevel;
  const ThreeKingdomsUpHeroInfos = favouredOf(fieldFavourites, LevelIndex).map(({ id }) => {
    const Level = player.part(Team).heroes.get(id)?.level ?? 1;
    return { UnitID: id, Buffs: [modeBuffs.favouredAttack], Level, AddScoreRate: IsRepeatChallenge ? 0 : scoreRateOf(Level) };
  });
  return {
    LevelIndex,
    IsRepeatChallenge,
    ThreeKingdomsUpHeroInfos,
    PowerValue: powerAgainst(fieldMonsterLevel(LevelIndex) + 4),
    TeamLevel: 16 + 3 * LevelIndex,
    EnemyUpBuffs: enemyBuffsOf(LevelIndex),
    Cost: [item(magatama.propID, 1)],
    OverLimitInfo: overLimitOf(LevelIndex),
    BaseScore: fieldScore(LevelIndex),
    ...fieldLoots(LevelIndex, IsRepeatChallenge),
  };
}

function enemyRow(monster: WorldMonster, level: number): Plain<pb.MonsterAttributeRow> {
  const row = modeMonster(monster, fieldMonsterLevel(level), wideRanges);
  if (monster.rank !== 'normal') return row;
  return { ...row, Atk: Math.round((row.Atk ?? 0) * troopShare), Hp: Math.round((row.Hp ?? 0) * troopShare) };
}

/** Describes the rounds with these numbers. Numbers beyond the last round are skipped. */
export const roundInfos = ({ rounds, level }: FieldRun, numbers: readonly number[]): Plain<pb.ThreeKingdomsRoundInfo>[] =>
  numbers
    .filter(number => rounds[number - 1])
    .map(Round => {
      const { waves, hasOffer } = rounds[Round - 1];
      const rows = waves.map(({ monster }) => enemyRow(monster, level));
      return {
        Round,
        HasBuff: hasOffer,
        MonsterArea: waves.map(({ monster, gate, count, second }) => ({
          UnitArea: placement(monster, gate, count),
          MonsterBornTime: second,
        })),
        MonsterAttr: withMinions(rows, fieldMonsterLevel(level)),
      };
    });

/** Draws three buffs, leaving out those that can't be raised. */
export function drawOffer(player: Player, { token, buffs }: FieldRun, round: number, refreshes: number): Offer {
  const random = luckOf(player, 'offer', token, round, refreshes);
  const items = offerGroups
    .map((_, i) => ({ item: offerItem(i + 1, (buffs.get(i + 1) ?? 0) + 1), lot: random() }))
    .filter(({ item }) => item.BuffLevel <= topOfferLevel && (buffs.has(item.GroupID) || buffs.size < MOST_GROUPS))
    .sort((a, b) => a.lot - b.lot)
    .slice(0, 3)
    .map(({ item }) => item);
  return { round, refreshes, items, isTaken: false };
}

/** The price of drawing other buffs. The first time is free. */
export const refreshPrice = ({ refreshes }: Offer) => (refreshes ? [item(pb.PROP_ID.PROP_ID_GEM, 10 * refreshes)] : []);

export const offerInfo = (offer: Offer): Plain<pb.ThreeKingdomsBuffInfo> => ({
  BuffItem: offer.items,
  Costs: refreshPrice(offer),
  RemainTimes: REFRESHES - offer.refreshes,
  DurationTime: SECONDS_TO_CHOOSE,
});
