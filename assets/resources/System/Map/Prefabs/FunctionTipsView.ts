/*
 * Builds a band with two lines of text and a plate with a land's name, both empty at first, for
 * FunctionTipsView to fill. The nodes are nested: `line` is pinned to the top edge and holds
 * `rise`, which holds `tipOpacity` with the texts.
 */
import { attach, column, edges, free, stack } from '#kit/node';
import { label } from '#kit/show';
import { MapCover } from '#ui/helpers/MapCover';
import { FunctionTipsView } from '#world/functions/FunctionTipsView';

export default () => {
  const tipLabel = label('', { look: 'title', size: 32, w: 400, wrap: true, align: 'center' });
  const subTipLabel = label('', { look: 'rim', size: 20, w: 400, wrap: true, align: 'center' });
  const band = column({ w: 440, bg: 'bandGold', pad: [4, 20] }, [tipLabel, subTipLabel]);
  const landLabel = label('', { look: 'gold', size: 62, w: 300 });
  const land = stack({ w: 480, h: 116, bg: 'landName' }, [landLabel]);
  // Heroes' speech bubbles keep clear of the name.
  const landCover = free({ w: 300, h: 92 });
  attach(landCover, MapCover, {});
  // The cover is left out of this node, so it moves with `rise` but isn't touched by changes to
  // `tipOpacity`.
  const tipOpacity = free({ w: 0, h: 0 }, [band, land]);
  const rise = free({ w: 0, h: 0 }, [tipOpacity, landCover]);
  const line = free({ w: 0, h: 0, pin: { top: 0 } }, [rise]);
  return attach(free({ pin: edges }, [line]), FunctionTipsView, {
    tipLabel,
    subTipLabel,
    band,
    landLabel,
    land,
    landCover,
    tipOpacity,
    rise,
    line,
  });
};
