/*
 * Builds the popup that explains the recruitment's chances: a rich text, a second heading and a
 * column for the rates. The column starts empty, and the view gets the row's builder to fill it.
 */
import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { PubHelpItemView, PubHelpView } from '#heroes/recruit/popups/PubHelpView';
import { heading, headingText, popup, sheet } from '#kit/frames';
import { attach, column, row, space } from '#kit/node';
import { label, rich } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

/**
 * The space between the labels pushes the rate to the right edge, whatever the length of the name.
 */
function rateItem(): Node {
  const nameLabel = label('', { look: 'graded' });
  const rateLabel = label('', { look: 'bold', colour: 'cream' });
  return attach(row({ h: 54, bg: 'night', pad: [0, 28] }, [nameLabel, space(), rateLabel]), PubHelpItemView, { nameLabel, rateLabel }).node;
}

export default () => {
  // Made apart from its heading so that the view can set the text later.
  const title2 = headingText('');
  const richText = rich('', { wrap: true, size: 22, lineHeight: 32 });
  const rates = column({ gap: gap.s, align: 'stretch' });
  const frame = popup(languages.pub_recruit_rate, { theme: 'recruit', motto: '广纳英才' }, [
    sheet({ pad: 22 }, [richText, heading(title2), rates]),
  ]);
  return view(frame, PubHelpView, { title2, richText, rates, rateItem });
};
