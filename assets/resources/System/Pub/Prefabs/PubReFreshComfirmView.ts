/*
 * Builds the popup that confirms a refresh, with two ways to get it: watching a video or paying
 * with gems. Texts that depend on the player's state are left empty for the view to fill.
 */
import { languages } from '#framework/text/languages';
import { PubReFreshComfirmView } from '#heroes/recruit/popups/PubReFreshComfirmView';
import { button, buttonFace, clickable } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { row } from '#kit/node';
import { prop } from '#kit/scenes';
import { goodsFrame, label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { pb } from '#protocol/pb';
import { view } from '#resources/Common/view';

export default () => {
  const ticketNumTxt = label('', { look: 'count', size: 28 });
  // A row dressed as a button, because it holds an icon, a price and a word side by side. The
  // extra padding of 6 at the bottom lifts them by 3 from the middle of the face.
  const ticketNode = clickable(
    row({ w: 230, h: 66, bg: buttonFace('main'), pad: [0, 12, 6, 12], justify: 'center', gap: gap.s }, [
      sprite(goodsFrame(pb.PROP_ID.PROP_ID_GEM), 36),
      ticketNumTxt,
      label(languages.common_refresh, { look: 'button' }),
    ]),
  );
  const adBtn = button('take', '看视频刷新', { w: 230 });
  // Hidden until the view has a number of remaining tries to show.
  const remainTimesLabel = label('', { colour: 'soft', size: 'small', hidden: true });
  const frame = popup(languages.pub_refresh_confirm_title, { w: 600, gap: gap.l }, [
    sheet({ pad: 24, align: 'center' }, [prop('cards', 130), label(languages.pub_refresh_text), remainTimesLabel]),
    row({ justify: 'center', gap: gap.xl }, [adBtn, ticketNode]),
  ]);
  return view(frame, PubReFreshComfirmView, { ticketNumTxt, ticketNode, adBtn, remainTimesLabel });
};
