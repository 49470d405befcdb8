import { screen } from '#engine/screen';
import { attach, free, row } from '#kit/node';
import { label, sprite } from '#kit/show';
import { at } from '#resources/Common/shows/show';
import { HeroPowerToastItemView } from '#ui/topBar/HeroPowerToastItemView';
import { DoublePage } from '#ui/views/PageWidth';

/** From the upper edge: below a page's title, above the head of who grows there. */
const TOP = 253;
/** Where toasts of this kind are put, above the middle. On a wide screen that is free. */
const PLACE = 128;

export default () => {
  const [before, after] = [label('', { look: 'rim', size: 30 }), label('', { look: 'rim', size: 34 })];
  const strip = row({ bg: 'band', h: 46, pad: [0, 80], gap: 14 }, [
    sprite('icon/crossed-swords/gold', 40),
    before,
    sprite('arrowRight', 24),
    after,
  ]);
  const rise = DoublePage.isOpen ? 0 : screen.height / 2 - TOP - PLACE;
  const root = free({ w: 0, h: 46 }, [at(0, rise, strip)]);
  return attach(root, HeroPowerToastItemView, { before, after });
};
