import { CommonConst } from '#framework/text/CommonConst';
import { pb } from '#protocol/pb';
import type { GuildInfo } from '../core/GuildInfo';

const { GUILD_JOIN_TYPE: Join } = pb;
const joinTypes = [Join.GUILD_JOIN_TYPE_CLOSE, Join.GUILD_JOIN_TYPE_FREE, Join.GUILD_JOIN_TYPE_APPLY];

export type Step = -1 | 1;

/** Returns the next index in a cycle of `count` choices. From -1 (no choice), leads to the first or the last one. */
function stepped(index: number, by: Step, count: number): number {
  if (index + by < 0) return count - 1;
  return index + by < count ? index + by : 0;
}

/** The terms for joining a guild, while they are being chosen. */
export class JoinTerms {
  joinType: pb.GUILD_JOIN_TYPE = Join.GUILD_JOIN_TYPE_CLOSE;
  /** The power needed to join, in units of `GuildPowerUnit`. A typed value needn't be one of the choices. */
  powerUnits: number;
  private readonly levels: readonly number[];
  private readonly powers: readonly number[];
  private levelIndex = 0;
  private powerIndex = 0;

  constructor(
    levels: readonly number[],
    powers: readonly number[],
    guild?: Pick<GuildInfo, 'JoinType' | 'RequiredTeamLevel' | 'RequiredPower'> | null,
  ) {
    this.levels = levels;
    this.powers = powers;
    this.powerUnits = guild ? guild.RequiredPower / CommonConst.GuildPowerUnit : powers[0];
    if (!guild) return;
    this.joinType = guild.JoinType;
    this.levelIndex = levels.indexOf(guild.RequiredTeamLevel);
    this.powerIndex = Math.max(
      0,
      powers.findIndex(power => power >= this.powerUnits),
    );
  }

  get teamLevel(): number {
    return this.levels[this.levelIndex] ?? 0;
  }
  get power(): number {
    return Math.round(this.powerUnits * CommonConst.GuildPowerUnit);
  }

  stepJoinType(by: Step): void {
    this.joinType = joinTypes[stepped(joinTypes.indexOf(this.joinType), by, joinTypes.length)];
  }
  stepLevel(by: Step): void {
    this.levelIndex = stepped(this.levelIndex, by, this.levels.length);
  }
  stepPower(by: Step): void {
    this.powerIndex = stepped(this.powerIndex, by, this.powers.length);
    this.powerUnits = this.powers[this.powerIndex];
  }
  /**
   * Sets the power to the number at the start of the text; without a number, to 0. Returns false if the number is outside the range of the
   * choices.
   */
  typePower(text: string): boolean {
    const typed = Number.parseInt(text, 10);
    if (typed < this.powers[0] || typed > this.powers[this.powers.length - 1]) return false;
    this.powerUnits = typed || 0;
    return true;
  }
}
