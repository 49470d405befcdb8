/*
 * Builds the celebration shown when a whole group becomes active: a book, a line of rich text and
 * a panel for the attributes gained. The text and the panel's container start empty and are filled
 * through the view's parts.
 */
import { languages } from '#framework/text/languages';
import { GroupActiveSuccView } from '#heroes/growth/handbook/views/GroupActiveSuccView';
import { heading } from '#kit/frames';
import { activeSuccRow } from '#kit/gains';
import { attach, column } from '#kit/node';
import { prop } from '#kit/scenes';
import { rich } from '#kit/show';
import { gap } from '#kit/theme';
import { appearClip } from '#resources/Common/shows/entrance';
import { celebration, successCrest } from '#resources/System/Team/pieces';

export default () => {
  const richText = rich('', { look: 'graded', size: 34 });
  const container = column({ align: 'stretch' });
  const gains = column({ w: 600, bg: 'night', pad: 14, gap: gap.s, align: 'stretch' }, [
    heading(languages.illustrated_get_attr, { colour: 'gold' }),
    container,
  ]);
  const root = celebration([successCrest(languages.illustrated_active_attr, prop('book', 260)), richText, gains]);
  // The text and the panel are passed together, in the order they stand on screen; the crest is
  // left out of the clip.
  appearClip(root, 'GroupActiveSuccView_appear', [richText, gains], { delay: 0.35 }).playOnLoad = true;
  return attach(root, GroupActiveSuccView, { richText, container, itemPrefab: () => activeSuccRow().node });
};
