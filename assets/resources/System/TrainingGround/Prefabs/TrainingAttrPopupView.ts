import { TrainingAttrPopupView } from '#heroes/training/TrainingAttrPopupView';
import { attach, column, edges, free, shield, stack } from '#kit/node';
import { bigButton } from '#kit/rewards';
import { label, rich, sprite } from '#kit/show';
import { view } from '#resources/Common/view';
import { SmallPopupView } from '#ui/popups/SmallPopupView';
import { BaseButton } from '#ui/views/BaseButton';
import { BothLooks } from '#ui/views/BothLooks';
import { PageCover } from '#ui/views/PageWidth';

export default () => {
  const title = label('', { look: 'gold', size: 32 });
  const desc = label('', { look: 'rim', size: 22, w: 290 });
  const richText = rich('', { hidden: true });
  const finishImg = sprite('check', 60);
  const learn = bigButton('', { name: 'learn', w: 220, h: 70 });
  const face = shield(
    column({ w: 330, h: 208, bg: 'popup', pad: [18, 16], gap: 8 }, [title, desc, richText, stack({ grow: 1 }, [finishImg, learn])]),
  );
  const card = attach(face, SmallPopupView, {
    title,
    desc,
    richText,
    finishImg,
    btn: learn.node.need(BaseButton),
    bigButtonView: learn,
  });
  const root = free({ pin: edges }, [face]);
  attach(root, PageCover, {});
  // When the screen is turned, the card goes to the middle, since the tapped node then stands elsewhere. It stays open, since a lesson may
  // point at its button.
  attach(face, BothLooks, { arrange: () => face.setPosition(0, 0) });
  return view({ root }, TrainingAttrPopupView, { card, modalColor: 0 });
};
