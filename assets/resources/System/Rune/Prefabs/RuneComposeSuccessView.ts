/*
 * Builds the screen that shows the result of combining runes: a ribbon with the outcome, the new
 * rune on a plate, its name and power, and a card of attributes. Texts for success and for failure
 * are both built in, and the view picks one. The attribute lists are empty columns that the view
 * fills with rows. One clip brings the pieces in and calls `startShowItem` on the way.
 */
import { RuneComposeSuccessView } from '#equipment/runes/RuneComposeSuccessView';
import { languages } from '#framework/text/languages';
import { heading } from '#kit/frames';
import { powerBand } from '#kit/heroes';
import { itemView } from '#kit/items';
import { column, stack } from '#kit/node';
import { runePicture } from '#kit/runes';
import { label, sprite } from '#kit/show';
import { prizeGlow } from '#kit/triumphs';
import { appearClip } from '#resources/Common/shows/entrance';
import { view } from '#resources/Common/view';
import { celebration, halo } from '#resources/System/Team/pieces';

export default () => {
  const title = (text: string) => stack({}, [label(text, { look: 'title', size: 40 })]);
  const upEffect = title('合成成功');
  const failNode = title('未能提升品质');
  // Both outcomes lie in the same place on the ribbon and neither starts hidden, so the view must
  // switch one off or the texts overlap.
  const ribbon = stack({ w: 480, h: 88, bg: 'ribbonRed', pad: [0, 0, 12, 0] }, [upEffect, failNode]);
  const altar = stack({ h: 280 }, [halo(560, 'gold'), sprite(runePicture('plate/lit1'), 270)]);
  // Ribbon and altar share this node, so the view can act on both at once. The item is kept
  // outside it and isn't affected.
  const greyNode = column({ gap: 10 }, [ribbon, altar]);
  const propItemView = itemView({ size: 210, pin: { bottom: 44 } });

  const successRuneName = label('', { look: 'rim', size: 34, w: 500 });
  const power = powerBand({ hidden: true });
  // Basic attributes have room for a single row of 42, the height of RuneComposeSuccessAttrItem.
  // The column for random ones has no height set and takes as many rows as come.
  const successBaseParent = column({ h: 42, align: 'stretch' });
  const successAffixParent = column({ align: 'stretch' });
  const card = column({ w: 580, bg: 'popup', pad: [18, 20, 24, 20], gap: 8, align: 'stretch' }, [
    heading(languages.rune_attr_first_tittle_name, { colour: 'gold' }),
    successBaseParent,
    heading(languages.illustrated_random_attr_info, { colour: 'gold' }),
    successAffixParent,
  ]);
  // The power band starts hidden, but its box of 52 stays, so the card doesn't move when the band
  // appears. The item comes last in its stack and so lies over the glow and the plate.
  const body = column({ gap: 14 }, [stack({}, [prizeGlow(), greyNode, propItemView]), successRuneName, stack({ h: 52 }, [power]), card]);
  // `celebration` gives back a bare root, whereas `view` expects an object that holds one, hence
  // the wrapping.
  return view({ root: celebration([body], { h: 1150, drop: 0 }) }, RuneComposeSuccessView, {
    upEffect,
    failNode,
    greyNode,
    propItemView,
    successRuneName,
    powerNode: power.root,
    runePower: power.value,
    successBaseParent,
    successAffixParent,
    ani: appearClip(body, 'RuneComposeSuccessView_appear', [altar, ribbon, card], { events: { startShowItem: 3 } }),
  });
};
