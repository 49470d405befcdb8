/*
 * Translates the season's status into a plain description of the page and touches no node itself.
 * `PeakArenaMainView` asks for it whenever it draws the season and treats a missing field as
 * switched off.
 */
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import type { PeakArenaData } from '../data/PeakArenaData';

const Status = pb.PEAK_ARENA_STATUS_TYPE;

export interface StatusLayout {
  readonly countdown?: { readonly end: number; readonly text: string };
  /** The visible part of the ladder. `ladder` and `all` both show every rank; `ladder` also scrolls to the player's. */
  readonly list?: 'topThree' | 'ladder' | 'all';
  /** The text of a pop-up. */
  readonly notice?: string;
  readonly hasReports?: boolean;
  readonly hasLineUp?: boolean;
  readonly tellsHowToQualify?: boolean;
}

/** Returns what the peak arena's page shows in the season's current status. */
export function layoutOf(data: PeakArenaData): StatusLayout {
  const isListed = data.lastSelfSeasonListed;
  const untilFights = { end: data.fightStartTime, text: languages.peak_arena_season_open_time };
  // A function, because two statuses count down to the same moment with different texts.
  const untilEnd = (text: string) => ({ end: data.seasonStatusTime, text });
  // `as const` keeps the type of `list` as the literal `topThree`; widened to string, it wouldn't
  // fit `StatusLayout`.
  const outside = { list: 'topThree', notice: languages.peak_arena_not_listed_tip } as const;
  switch (data.seasonStatus) {
    case Status.PEAK_ARENA_STATUS_PREPARING:
      return { countdown: untilFights, list: 'topThree' };
    case Status.PEAK_ARENA_STATUS_COMPETING:
      return { countdown: untilFights, list: 'topThree', tellsHowToQualify: true };
    case Status.PEAK_ARENA_STATUS_COMPETED: {
      const notice = Formatter.formatText(languages.peak_arena_listed_desc, data.selfRank);
      // A listed player of rank 7 gets the ladder and a notice naming 7; an unlisted one gets the
      // top three and the notice from `outside`.
      return { countdown: untilFights, ...(isListed ? { list: 'ladder', notice } : outside) };
    }
    case Status.PEAK_ARENA_STATUS_INPROGRESS: {
      const countdown = untilEnd(languages.peak_arena_season_settle_time);
      return { countdown, ...(isListed ? { list: 'ladder', hasReports: true, hasLineUp: true } : outside) };
    }
    case Status.PEAK_ARENA_STATUS_PUBLIC:
      return { countdown: untilEnd(languages.peak_arena_season_public_tip), list: isListed ? 'ladder' : 'all', hasReports: isListed };
    default:
      // Without fields the page hides its countdown and optional buttons, and the cleared ladder
      // stays empty.
      return {};
  }
}
