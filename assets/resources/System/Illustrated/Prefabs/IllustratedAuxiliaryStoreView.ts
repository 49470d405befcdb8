/*
 * Builds the store pop-up that also shows a score and a main attribute, by adding one row of facts
 * to the shared store frame.
 */
import { languages } from '#framework/text/languages';
import { IllustratedAuxiliaryStoreView } from '#heroes/growth/handbook/views/storeViews';
import { row } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { storeFrame } from '../pieces';

export default () => {
  const mainAttrText = label('', { look: 'rim', size: 22, colour: 'lime' });
  const scoreText = label('', { look: 'gold', size: 26 });
  const facts = row({ gap: gap.m }, [label(languages.illustrated_score_title, { colour: 'sky', size: 22 }), scoreText, mainAttrText]);
  // The row passes through `storeFrame` to the entry's head, where it stands below the name and
  // status.
  const { frame, parts } = storeFrame([facts]);
  return view(frame, IllustratedAuxiliaryStoreView, { ...parts, mainAttrText, scoreText });
};
