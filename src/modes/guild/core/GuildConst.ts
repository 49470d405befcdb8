/*
 * Gathers the guild's fixed rules: the order of titles, limits, choices for logo and search, and
 * small lookups from a title or level to its text, picture or table row. Titles are compared by
 * TitlePriorityMap, not by the enum's own numbers.
 */
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { languageRawGet } from '#framework/text/languages';
import { pb } from '#protocol/pb';

const { GUILD_MEM_TITLE: Title } = pb;

/** A smaller number ranks higher. */
export const TitlePriorityMap: Readonly<Record<pb.GUILD_MEM_TITLE, number>> = {
  [Title.GUILD_MEM_TITLE_PRESIDENT]: 0,
  [Title.GUILD_MEM_TITLE_VICE_PRESIDENT]: 1,
  [Title.GUILD_MEM_TITLE_MEMBER]: 2,
  [Title.GUILD_MEM_TITLE_INIT]: 99,
};
export const MAX_VICE_PRESIDENTS = 2;
/**
 * Empty for a title without a text, so labels never show "undefined".
 */
export const titleText = (title: number): string => languageRawGet(`guild_member_title${title}`) ?? '';
export const titleIconPath = (title: pb.GUILD_MEM_TITLE): string => `System/Guild/Textures/guild_ic_zhiwei${title}`;

/**
 * Searches by the level in the row, not by position. Undefined if the level has no row, so callers
 * supply their own fallback.
 */
export const guildLevelRow = (level: number): ConfigRow<'GuildLevel'> | undefined =>
  ConfigModule.getConfigAry('GuildLevel')?.find(({ GuildLevel }) => GuildLevel === level);

export const isOfficer = (title: pb.GUILD_MEM_TITLE): boolean =>
  title === Title.GUILD_MEM_TITLE_PRESIDENT || title === Title.GUILD_MEM_TITLE_VICE_PRESIDENT;
/**
 * Strict, so equal titles don't outrank each other. A president (0) outranks a vice president (1),
 * and INIT with 99 outranks nobody.
 */
export const outranks = (title: pb.GUILD_MEM_TITLE, other: pb.GUILD_MEM_TITLE): boolean =>
  TitlePriorityMap[title] < TitlePriorityMap[other];

export const GUILD_STYLE_RES_COUNT = 5;
export const GUILD_EMBLEM_RES_COUNT = 12;
export const EGuildLogoType = { Style: 0, Emblem: 2 } as const;
export type EGuildLogoType = (typeof EGuildLogoType)[keyof typeof EGuildLogoType];

export const GuildFindType = { Name: 1, ID: 2 } as const;
export type GuildFindType = (typeof GuildFindType)[keyof typeof GuildFindType];

/** Whether a guild's name has only valid characters. The length isn't checked. */
export const isGuildName = (text: string): boolean => /^[\u4e00-\u9fa5A-Za-z0-9]+$/.test(text);
/** The guild coins that a donation earns. */
export const coinsFor = (count: number, { CoefGuildCoin }: { CoefGuildCoin: number }): number =>
  Math.floor((count * CoefGuildCoin) / 10_000);
