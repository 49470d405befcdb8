import type { pb } from '#protocol/pb';

/** The most urgent first, of equal ones the latest. In place. */
export function sortNotices(notices: pb.GameNoticeInfo[]): pb.GameNoticeInfo[] {
  return notices.sort((a, b) => b.Pos - a.Pos || b.NoticeID - a.NoticeID);
}

/** A tab has room for five letters. */
export const tabTitle = (title: string): string => (title.length > 5 ? `${title.slice(0, 4)}...` : title);

/** Turns every web address in a text into a link that calls "openUrl". */
export const addLinks = (text: string): string =>
  // A ">" in the address would end the mark that holds it.
  text.replace(/https?:\/\/[^\s<]+/g, url => `<color=#0000ff><u><click=openUrl ${url.replaceAll('>', '&gt;')}>${url}</click></u></color>`);
