export const CommonConst = {
  number_K: 1e3,
  number_M: 1e6,
  number_B: 1e9,
  number_T: 1e12,

  // Maximum length of players' input, in characters.
  MaxNickNameLength: 10,
  MaxGuildNameLength: 8,
  MaxGuildNoticeLength: 60,

  /** Number of line-ups in a fight against a guild boss. */
  GuildBossLineUpLength: 3,
  /** Unit in which a guild's required power is shown and entered. */
  GuildPowerUnit: 10000,
} as const;

/** Formats of a countdown. `AUTO_THIRD` shows the three largest units; `AUTO_D_THIRD` shows only the days while there are any. */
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
