/*
 * Builds the entry 录屏, which adds a line of text and a hidden glow to the usual parts.
 */
import { stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { RecorderMenuIconView } from '#platform/recorder/RecorderMenuIconView';
import { entry } from '../entry';

export default () => {
  const txt = label('', { look: 'rim', size: 20 });
  const spine = sprite('glow', 130, 130, { pin: {}, tint: 'gold', hidden: true }).node;
  const made = entry(RecorderMenuIconView, ['icon/film-projector/red', '录屏'], { txt, spine });
  // Index 0 puts the glow behind the disc, which it outreaches, 130 to 72.
  made.node.add(spine, 0);
  made.node.add(stack({ pin: { top: 46 } }, [txt]));
  return made;
};
