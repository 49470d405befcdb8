/*
 * Checks the order, the tab titles and the links of notices on small inputs.
 */
import { expect, it } from 'vitest';
import { parseMarkup } from '#engine/text/markup';
import { pb } from '#protocol/pb';
import { addLinks } from '#ui/widgets/addLinks';
import { sortNotices, tabTitle } from './noticeTexts';

it('puts the most urgent first, of equal ones the latest', () => {
  const notice = (Pos: number, NoticeID: number) => new pb.GameNoticeInfo({ Pos, NoticeID });
  // Pos 2 goes before Pos 1, and within Pos 2 the NoticeID 3 goes before 1.
  const sorted = sortNotices([notice(1, 9), notice(2, 1), notice(2, 3)]);
  expect(sorted.map(n => n.NoticeID)).toEqual([3, 1, 9]);
});

it.each([
  ['五个字标题', '五个字标题'],
  ['六个字的标题', '六个字的...'],
])('a tab shows "%s" as "%s"', (title, shown) => expect(tabTitle(title)).toBe(shown));

it('links every address and nothing else', () => {
  const text = '见https://a.test/x?b=1&c=2 和 <b>http://b.test/</b>，或 https://c.test/"><click=steal 1>x</click>';
  const marks = parseMarkup(addLinks(text));
  const links = marks.filter(m => m.mark.click?.handler === 'openUrl').map(m => m.mark.click!.parameter);
  // A space or a `<` ends an address, but a quote and a `>` don't, so the third link keeps both.
  expect(links).toEqual(['https://a.test/x?b=1&c=2', 'http://b.test/', 'https://c.test/">']);
});
