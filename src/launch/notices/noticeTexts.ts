import type { pb } from '#protocol/pb';

/** The most urgent first, of equal ones the latest. In place. */
export function sortNotices(notices: pb.GameNoticeInfo[]): pb.GameNoticeInfo[] {
  return notices.sort((a, b) => b.Pos - a.Pos || b.NoticeID - a.NoticeID);
}

/** A tab has room for five letters. */
export const tabTitle = (title: string): string => (title.length > 5 ? `${title.slice(0, 4)}...` : title);
