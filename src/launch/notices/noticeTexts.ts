import { cutText } from '#framework/text/cutText';
import type { pb } from '#protocol/pb';

/** Sorts notices in place by descending priority, then newest first. */
export function sortNotices(notices: pb.GameNoticeInfo[]): pb.GameNoticeInfo[] {
  return notices.sort((a, b) => b.Pos - a.Pos || b.NoticeID - a.NoticeID);
}

/** Shortens a notice's title for its tab, which has room for five characters. */
export const tabTitle = (title: string): string => (title.length > 5 ? `${cutText(title, 4)}...` : title);
