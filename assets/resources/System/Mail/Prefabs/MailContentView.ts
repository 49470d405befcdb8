/*
 * Builds the pop-up for one mail: the message with sender and time on a sheet, the attachments,
 * and a button to claim or delete. Everything that depends on the mail starts empty or hidden and
 * is handed to the view, including the frame's own title.
 */
import { languages } from '#framework/text/languages';
import { button } from '#kit/buttons';
import { heading, popup, sheet } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { closeHint } from '#kit/itemTips';
import { scroll } from '#kit/lists';
import { attach, column, stack } from '#kit/node';
import { label, rich, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { MailContentView } from '#social/mail/MailContentView';
import { ClickableComponent } from '#ui/views/ClickableComponent';

export default () => {
  const message = rich('', { wrap: true, lineHeight: 38 });
  attach(message, ClickableComponent, {});
  const publisher = label('', { look: 'bold', size: 22, self: 'end' });
  const sendTime = label('', { colour: 'soft', size: 'small', self: 'end' });
  // Up to five rewards stand centred; with more than that the strip scrolls.
  const rewardListContent = rewardStrip({ size: 92, gap: gap.m, scrollAbove: 5, justify: 'center' });
  // The view gets this container as well as the strip inside it, so a mail without attachments can
  // lose the heading along with the rewards.
  const rewardContainer = column({ bg: 'well', pad: [10, 12, 12, 12], align: 'stretch' }, [
    heading('附件', { colour: 'gold' }),
    rewardListContent,
  ]);
  // Both buttons start hidden and share one spot in a stack of fixed height. Showing one or the
  // other therefore does not move the rest, but the two would overlap if shown together.
  const claimBtn = button('take', languages.common_btn_reward, { hidden: true });
  const delBtn = button('lose', languages.common_btn_delete, { hidden: true });
  const frame = popup('', { w: 640, h: 656 }, [
    sheet({ pad: [22, 26], gap: gap.xs }, [
      sprite('icon/envelope/paper', 110, 110, { pin: { left: 24, bottom: 12 }, opacity: 50 }),
      scroll({ grow: 1, align: 'stretch' }, [message]),
      publisher,
      sendTime,
    ]),
    rewardContainer,
    stack({ h: 66 }, [claimBtn, delBtn]),
    closeHint(),
  ]);
  return view(frame, MailContentView, {
    title: frame.title,
    message,
    publisher,
    sendTime,
    rewardContainer,
    rewardListContent,
    claimBtn,
    delBtn,
  });
};
