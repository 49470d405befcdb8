import type { pb } from '#protocol/pb';

/** Sorts notices in place: the most urgent first, and of equal ones the latest. */
export function sortNotices(notices: pb.GameNoticeInfo[]): pb.GameNoticeInfo[] {
  return notices.sort((a, b) => b.Pos - a.Pos || b.NoticeID - a.NoticeID);
}

/** A notice's title on its tab, which has room for five letters. */
export const tabTitle = (title: string): string => (title.length > 5 ? `${title.slice(0, 4)}...` : title);
