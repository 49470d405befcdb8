export const CommonConst = {
  number_K: 1e3,
  number_M: 1e6,
  number_B: 1e9,
  number_T: 1e12,

  // Longest texts that players may enter, in characters.
  MaxNickNameLength: 10,
  MaxGuildNameLength: 8,
  MaxGuildNoticeLength: 60,

  /** The number of line-ups that fight a guild boss. */
  GuildBossLineUpLength: 3,
  /** The unit in which the power demanded by a guild is shown and entered. */
  GuildPowerUnit: 10000,
} as const;

/**
 * The formats of a countdown. The two automatic ones show the three largest fields; the last one shows only the days while there are any.
 */
export const TimeFormatType = {
  NULL: 0,
  SS: 1,
  MMSS: 2,
  HHMMSS: 3,
  DDHHMM: 4,
  DDHHMMSS: 5,
  DD: 6,
  AUTO_THIRD: 7,
  AUTO_D_THIRD: 8,
} as const;
export type TimeFormatType = (typeof TimeFormatType)[keyof typeof TimeFormatType];
