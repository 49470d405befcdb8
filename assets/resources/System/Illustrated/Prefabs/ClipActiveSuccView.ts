/*
 * Builds the celebration shown when a collection entry becomes active: a card with the entry's
 * picture and name, and a panel for the attributes gained. The sprites and labels start empty and
 * the view receives them as parts. Attribute rows are made on demand.
 */
import { languages } from '#framework/text/languages';
import { ClipActiveSuccView } from '#heroes/growth/collection/ClipActiveSuccView';
import { heading } from '#kit/frames';
import { activeSuccRow } from '#kit/gains';
import { attach, column, free, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { appearClip } from '#resources/Common/shows/entrance';
import { at } from '#resources/Common/shows/show';
import { celebration, successCrest } from '#resources/System/Team/pieces';

export default () => {
  const qualityImg = sprite(null, 200, 250);
  const icon = sprite(null, 160);
  const topIcon = sprite(null, 80);
  const nameTxt = label('', { look: 'bold', size: 26, w: 170 });
  // Must get the same text as `nameTxt`. It has the same look, size and width and lies behind it,
  // shifted by 1.5, so a difference would show as a broken shadow.
  const nameShadowTxt = label('', { look: 'bold', size: 26, w: 170 });
  const card = stack({ w: 200, h: 250 }, [
    qualityImg,
    stack({ pin: { top: 16 } }, [icon, topIcon]),
    free({ w: 184, h: 48, bg: 'card', pin: { bottom: 14 } }, [at(0, -1.5, nameShadowTxt), nameTxt]),
  ]);
  const attrContainer = column({ align: 'stretch' });
  const gains = column({ w: 600, bg: 'night', pad: 14, gap: gap.s, align: 'stretch' }, [
    heading(languages.illustrated_get_attr, { colour: 'gold' }),
    attrContainer,
  ]);
  const root = celebration([successCrest(languages.illustrated_active_attr, card), gains]);
  // Only the gains panel is given to the clip, which plays on load after a delay of 0.35.
  appearClip(root, 'ClipActiveSuccView_appear', [gains], { delay: 0.35 }).playOnLoad = true;
  return attach(root, ClipActiveSuccView, {
    qualityImg,
    icon,
    topIcon,
    nameTxt,
    nameShadowTxt,
    attrContainer,
    // A function instead of a node, so that a new row can be built for every attribute.
    attrPrefab: () => activeSuccRow().node,
  });
};
