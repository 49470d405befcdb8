import { escapeMarkup } from '#engine/text/markup';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { formatTime } from '#framework/text/utilityTexts';
import { PropUtils } from '#items/records/PropUtils';
import { pb } from '#protocol/pb';
import { titleText } from './GuildConst';

const { GUILD_TRENDS_TYPE: Type } = pb;

export const GuildTrendInfoType = { DATE: 1, INFO: 2 } as const;
export type GuildTrendRow = GuildDayTrendData | GuildTrendInfo;

/** The date above the events of one day. */
export class GuildDayTrendData {
  readonly infoType = GuildTrendInfoType.DATE;
  private readonly date: Date;

  constructor({ TrendTime }: pb.GuildTrend) {
    this.date = new Date(TrendTime * 1000);
  }
  getDayText(): string {
    return Formatter.formatText(languages.common_mon_day, this.date.getMonth() + 1, this.date.getDate());
  }
}

/** For each event, the number of its text and a function that returns the name for the third parameter. */
const wordings = new Map<number, readonly [text: number, nameOf?: (id: number) => string]>([
  [Type.GUILD_TRENDS_TYPE_JOIN, [1]],
  [Type.GUILD_TRENDS_TYPE_QUIT, [2]],
  [Type.GUILD_TRENDS_TYPE_KICK, [3]],
  [Type.GUILD_TRENDS_TYPE_CREATE, [4]],
  [Type.GUILD_TRENDS_TYPE_AUTHORIZE, [5, titleText]],
  [Type.GUILD_TRENDS_TYPE_DONATE, [6, id => PropUtils.getPropName(id)]],
  [Type.GUILD_TRENDS_TYPE_DEL_AUTHORIZE, [7, titleText]],
]);

/** One thing that happened in the guild. */
export class GuildTrendInfo {
  readonly infoType = GuildTrendInfoType.INFO;
  private readonly trend: pb.GuildTrend;

  constructor(trend: pb.GuildTrend) {
    this.trend = trend;
  }
  getHourMin(): string {
    return this.trend.TrendTime > 0 ? formatTime(this.trend.TrendTime * 1000, 'HH:mm') : '00:00';
  }
  /** The event in words, with markup. */
  getTipText(): string {
    const wording = wordings.get(this.trend.TrendsType);
    if (!wording) return '';
    const [text, nameOf] = wording;
    const [first = '', second = '', third] = this.trend.TrendParam;
    return Formatter.formatText(
      languages[`guild_history_tip_${text}`],
      escapeMarkup(first),
      escapeMarkup(second),
      third && nameOf?.(Number(third)),
    );
  }
}

/** The number of the day in the servers' time zone, UTC+8. Dates and times are shown in the device's zone. */
const dayOf = ({ TrendTime }: pb.GuildTrend): number => Math.floor((TrendTime + 28_800) / 86_400);

/** The rows of the history, newest event first. Each day begins with a row for its date. */
export function trendRows(trends: readonly pb.GuildTrend[], hidesDonations: boolean): GuildTrendRow[] {
  const shown = trends
    .filter(({ TrendsType }) => !hidesDonations || TrendsType !== Type.GUILD_TRENDS_TYPE_DONATE)
    .sort((a, b) => b.TrendTime - a.TrendTime);
  return shown.flatMap((trend, i): GuildTrendRow[] => {
    const line = new GuildTrendInfo(trend);
    return i > 0 && dayOf(shown[i - 1]) === dayOf(trend) ? [line] : [new GuildDayTrendData(trend), line];
  });
}
