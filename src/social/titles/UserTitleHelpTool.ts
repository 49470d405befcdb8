/*
 * Turns the config rows of titles into display texts, attribute lines and pictures. The rows are
 * indexed by item id on the first read of `ConfigDic`, and lookups by id go through `rowOf`, so an
 * unknown id ends in an empty or default text instead of an error. Durations are in seconds, and
 * `NO_END` stands for "no limit" both as a duration and as an end time.
 */
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { FrameTarget, PNComponent } from '#framework/base/PNComponent';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { provide } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languageRawGet, languages } from '#framework/text/languages';
import { formatTime } from '#framework/text/utilityTexts';

declare module '#framework/services' {
  interface Services {
    UserTitleHelpTool: typeof UserTitleHelpTool;
  }
}

export const NO_END = -1;
export const UserTitleEnum = { NONE: 0, ACTIVATE: 1, USING: 2, EXPIRE: 3 } as const;
export type UserTitleEnum = (typeof UserTitleEnum)[keyof typeof UserTitleEnum];

/**
 * The position is the `UserTitleEnum` value, so the order must match. `EXPIRE` (3) has no entry
 * and gets an empty text.
 */
const stateKeys = ['user_title_state_none', 'user_title_state_activate', 'user_title_state_using'];

let rows: ReadonlyMap<number, ConfigRow<'UserTitle'>> | undefined;
const rowOf = (id: number) => UserTitleHelpTool.ConfigDic.get(id);
const textOf = (prefix: string, id: number): string => (rowOf(id) && languageRawGet(prefix + id)) ?? '';

/** Formats a duration in days, hours and minutes. Leaves out zeros at the start and end, unless all values are zero. */
export function durationText(seconds: number): string {
  if (seconds === NO_END) return languages.user_title_duration_forever;
  // 86,700 seconds give [1, 0, 5]: 1 day, 24 % 24 = 0 hours and 300 / 60 = 5 minutes.
  const counts = [Math.floor(seconds / 86_400), Math.floor(seconds / 3600) % 24, Math.floor((seconds % 3600) / 60)];
  const parts = ['day', 'hour', 'minute'].map((unit, i) => Formatter.formatText(languages[`user_title_duration_${unit}`], counts[i]));
  // [1, 0, 5] keeps its middle zero, while [0, 2, 0] is cut to the hours. Below one minute all
  // counts are zero, and all three parts are shown.
  return (counts.some(Boolean) ? parts.slice(counts.findIndex(Boolean), counts.findLastIndex(Boolean) + 1) : parts).join('');
}

/** Texts and pictures of titles, by item id. */
export const UserTitleHelpTool = {
  get ConfigDic(): ReadonlyMap<number, ConfigRow<'UserTitle'>> {
    // A missing table gives an empty map, which is kept too, so the config must be loaded before
    // the first read.
    return (rows ??= new Map(ConfigModule.getConfigAry('UserTitle')?.map(row => [row.PropID, row])));
  },

  // `||` also replaces an empty text, not just a missing one.
  GetTitleName: (id: number): string => textOf('user_title_', id) || languages.user_title_no_title_tips,
  GetTitleDesc: (id: number): string => textOf('user_title_desc_', id),
  GetTitleGetTypeDesc: (id: number): string => textOf('user_title_get_', id),
  GetTitleStateDesc: (state: UserTitleEnum): string => (state in stateKeys ? languages[stateKeys[state]] : ''),
  GetTypeHeroDesc: (): string => languages.user_title_property_all,

  /** When the player's title ends. Without an end time, how long the title lasts. */
  GetTitleDuration(id: number, endTime = NO_END): string {
    if (endTime !== NO_END) return formatTime(endTime * 1000);
    // An unlimited `Duration` takes precedence over `ExpireTime` here, whereas
    // `GetTitleDurationInfo` prefers `ExpireTime`.
    return rowOf(id)?.Duration === NO_END ? durationText(NO_END) : UserTitleHelpTool.GetTitleDurationInfo(id);
  },
  GetTitleDurationInfo(id: number): string {
    const row = rowOf(id);
    return row ? row.ExpireTime || durationText(row.Duration) : '';
  },
  GetAttrInfo(id: number): { name: string; value: string }[] {
    return (rowOf(id)?.TitleAttr ?? []).map(({ AttrType, Value }) => ({
      name: UserTitleHelpTool.GetTypeHeroDesc() + AttributeUtility.getAttrLabel(AttrType),
      value: `+${AttributeUtility.getAttrValueText(AttrType, Value)}`,
    }));
  },
  SetUrl(id: number, sprite: FrameTarget, owner: PNComponent): void {
    const row = rowOf(id);
    // Without a row, the sprite keeps its current picture.
    if (row) void owner.setSpriteFrame(sprite, `System/UserTitle/Title/${row.ResID}`);
  },
};
provide('UserTitleHelpTool', () => UserTitleHelpTool);
