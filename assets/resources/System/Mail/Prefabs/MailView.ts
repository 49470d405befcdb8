/*
 * Builds the mailbox: two tabs over one list, a picture with a text for an empty box, and buttons
 * to delete or claim everything. Two components share the frame: one receives the list and its
 * buttons, the other the tabs with their red dots and the first component. Rows come from a
 * factory that the list calls.
 */
import { theme } from '#art/scenes/themes';
import { Sprite } from '#engine/widgets/sprite';
import { languages } from '#framework/text/languages';
import { button, clickable } from '#kit/buttons';
import { popup, tabbed } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, column, edges, row, space, stack } from '#kit/node';
import { prop } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { tabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import type { MailData } from '#social/mail/MailData';
import { MailItemView } from '#social/mail/MailItemView';
import { MailListPopupView } from '#social/mail/MailListPopupView';
import { MailListView } from '#social/mail/MailListView';

function mailRow() {
  const mailIcon = sprite(null, 58);
  const mailTitle = label('', { look: 'bold', size: 26, w: 440, align: 'left' });
  const startTime = label('', { size: 'small' });
  const endTime = label('', { size: 'small' });
  // Pinned to the icon's slot and 4 beyond its corner, so it overlaps the edge.
  const dot = sprite('dot', 22, 22, { pin: { right: -4, top: -4 } }).node;
  const root = row({ h: 112, bg: 'card', pad: [0, 20, 0, 14], gap: 16 }, [
    stack({ w: 84, h: 84, bg: 'slotNight' }, [mailIcon, dot]),
    column({ grow: 1, gap: gap.s, align: 'stretch' }, [row({}, [mailTitle]), row({}, [startTime, space(), endTime])]),
  ]);
  // `need(Sprite)` fetches the sprite that draws the row's background, so the row must keep its
  // `bg` for this to work.
  return attach(root, MailItemView, {
    bg: root.need(Sprite),
    mailNode: clickable(root, 0.98),
    redDot: dot,
    mailIcon,
    mailTitle,
    startTime,
    endTime,
  });
}

export default () => {
  // The order is fixed by the code below: the first tab's dot is passed on for normal mail, the
  // second tab's for important mail.
  const kinds = tabs([languages.normal_mail, languages.important_mail]);
  const mailListView = list<MailData>(mailRow, { pin: edges, gap: gap.s });
  // Shares a stack with the list and starts hidden, so the empty message does not show before the
  // view asks for it.
  const emptyView = column({ gap: gap.m, hidden: true }, [prop('scroll', 130), label(languages.mail_empty_tips, { colour: 'soft' })]);
  const deleteBtn = button('lose', languages.mail_delete_all);
  const claimtBtn = button('take', languages.mail_claim_all);
  const frame = popup(
    languages.mail_title,
    { h: 940, wide: true, theme: theme('meadow', '#e8a85c', 'herder', 'scroll', 'gifts'), motto: '远方来信' },
    [tabbed(kinds, {}, [stack({ grow: 1 }, [mailListView, emptyView])]), row({ justify: 'center', gap: 60 }, [deleteBtn, claimtBtn])],
  );
  // `MailListView` is attached while this object is being built, so it is already on the frame
  // when `MailListPopupView` receives it as `mailList`.
  return view(frame, MailListPopupView, {
    tabGroup: kinds.group,
    normalMailRedDot: kinds.tabs[0].dot,
    importantMailRedDot: kinds.tabs[1].dot,
    mailList: attach(frame, MailListView, { mailListView, emptyView, deleteBtn, claimtBtn }),
  });
};
