import { GameTime } from '#framework/clock/GameTime';
import { TimeFormatType } from '#framework/text/CommonConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { CDTimerView } from '#ui/widgets/CDTimerView';

export interface Season {
  readonly isClosed: boolean;
  /** 0: no season; 1: preparation; 2: fights; 3: the results are public. The dragon's nest and the guild's boss use the same numbers. */
  readonly status: number;
  /** When `status` ends. */
  readonly until: number;
}

/** Keys of the texts for the three statuses. */
export const seasonTexts = ['dragon_nest_season_open_time', 'dragon_nest_season_settle_time', 'dragon_nest_season_public_tip'];

/** Shows a countdown to the end of the season's status, or the reason why there is none. */
export function showSeasonTime(timer: CDTimerView, { isClosed, status, until }: Season, onEnd?: () => void, texts = seasonTexts): void {
  const key = texts[status - 1];
  if (!isClosed && !key) return;
  timer.stopTime();
  if (!isClosed && until > GameTime.getGameTime()) timer.init(until, TimeFormatType.AUTO_THIRD, languages[key], undefined, onEnd);
  else if (timer.timeLabel) timer.timeLabel.string = isClosed ? languages.activity_end : languages.common_data_error;
}

export const rankText = (rank: number): string =>
  rank > 0 ? Formatter.formatText(languages.peak_arena_rank_tittle, rank) : languages.rank_not_onlist;
