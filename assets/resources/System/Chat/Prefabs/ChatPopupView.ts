/*
 * Builds the chat window: a scrolling warning, a strip of channel tabs, and a page for each of
 * three channels with its messages and an input line. The pages lie in one stack and start hidden,
 * so `ChatPopupView` receives both tabs and pages to show the right one. Each page has its own
 * `ChatView`, whose list makes its rows with `chatRow`.
 */
import { Layout } from '#engine/layout/layout';
import { Mask } from '#engine/widgets/mask';
import { Sprite } from '#engine/widgets/sprite';
import { languages } from '#framework/text/languages';
import { buttonParts } from '#kit/buttons';
import { input } from '#kit/controls';
import { popup } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, column, edges, free, row, space, stack } from '#kit/node';
import { headIcon } from '#kit/portraits';
import { label, sprite } from '#kit/show';
import { pageTab, tabStrip } from '#kit/tabs';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import type { ChannelKey } from '#social/chat/ChatConst';
import type { ChatData } from '#social/chat/ChatData';
import { ChatItemView } from '#social/chat/ChatItemView';
import { ChatPopupView } from '#social/chat/ChatPopupView';
import { ChatView } from '#social/chat/ChatView';
import { ScrollingText } from '#ui/views/ScrollingText';

/**
 * A row is laid out from the left, with the trailing `space()` taking up the rest of the width.
 * The layouts of `sender`, `speech` and `body` are passed on as `sidedRows`, which lets the item
 * rearrange the three together after the build.
 */
function chatRow() {
  const sendTime = label('', { colour: 'dim', size: 20, self: 'center' });
  const commonHeadIcon = headIcon({ w: 76 });
  const guildTittleSprite = sprite(null, 26);
  const serveName = label('', { look: 'rim', size: 'small' });
  const userName = label('', { look: 'bold', colour: 'sky', size: 'small' });
  const messageContent = label('', { align: 'left', lineHeight: 32 });
  // Keep the `bg`: it gives this column the `Sprite` that is looked up below as
  // `messageBubbleBox`.
  const bubble = column({ bg: 'card', pad: [8, 18] }, [messageContent]);
  const messageBubbleBoxArrow = sprite(null, 12, 18);
  const sender = row({ gap: gap.s, pad: [0, 14] }, [guildTittleSprite, serveName, userName, space()]);
  // The gap of -3 pushes the bubble's tail 3 into the bubble, so that no seam shows between them.
  // The padding of 14 lowers the tail from the bubble's top corner.
  const speech = row({ align: 'start', gap: -3 }, [column({ pad: [14, 0, 0, 0] }, [messageBubbleBoxArrow]), bubble, space()]);
  const body = row({ align: 'start', gap: gap.s }, [
    column({ pad: [0, 4, 34, 4] }, [commonHeadIcon]),
    column({ grow: 1, gap: gap.xs, align: 'stretch' }, [sender, speech]),
  ]);
  return attach(column({ align: 'stretch', gap: gap.xs, pad: [4, 0] }, [sendTime, body]), ChatItemView, {
    sendTime,
    commonHeadIcon,
    guildTittleSprite,
    serveName,
    userName,
    messageContent,
    messageBubbleBoxArrow,
    messageBubbleBox: bubble.need(Sprite),
    sidedRows: [sender, speech, body].map(line => line.need(Layout)),
  });
}

/**
 * The channel key is both the name of the page's node and the `chatListType` of its `ChatView`. A
 * call makes a new list, input and buttons, so the channels share no widgets and a text typed in
 * one does not appear in another.
 */
function channelPage(chatListType: ChannelKey) {
  const lines = list<ChatData>(chatRow, { grow: 1, upward: true });
  const back = buttonParts('other', '', { small: true, w: 170, icon: 'arrowDown', pin: { bottom: 12 }, hidden: true });
  const inputContent = input('', { grow: 1, h: 60, maxLength: 80 });
  const send = buttonParts('main', '', { w: 160 });
  const root = column({ name: chatListType, pin: edges, gap: gap.m, align: 'stretch', hidden: true }, [
    column({ grow: 1, bg: 'well', pad: [8, 12], align: 'stretch' }, [lines, back]),
    row({ gap: gap.m }, [inputContent, send]),
  ]);
  const buttons = { sendBtn: send.button, sendBtnText: send.caption, backBtn: back.button, backBtnText: back.caption };
  return attach(root, ChatView, { list: lines, inputContent, chatListType, ...buttons });
}

/**
 * The lane is a window 560 wide in which the text moves. It is a `free` box because a layout would
 * put the label back in its place.
 */
function warning() {
  const textLabel = label(languages.chat_notice, { colour: 'gold', size: 'small' });
  const lane = free({ w: 560, h: 30 }, [textLabel]);
  // With the anchor at the left edge and half height, a label at x = 0 begins at the left edge of
  // the lane, however long its text is.
  for (const part of [lane, textLabel.node]) part.setAnchor(0, 0.5);
  // Cuts off whatever part of the text lies outside the lane, which would otherwise run over the
  // speaker icon and the frame.
  lane.addComponent(Mask);
  attach(lane, ScrollingText, { textLabel, scrollSpeed: 60 });
  return row({ h: 40, bg: 'glass', gap: gap.s, pad: [0, 12] }, [sprite('icon/speaker/gold', 26), lane]);
}

export default () => {
  const channels = tabStrip({ pad: [0, 8], make: () => pageTab({ w: 200 }) });
  // The view gets the pages in this order: world at index 0, cross at 1 and guild at 2.
  const pageList = [channelPage('world'), channelPage('cross'), channelPage('guild')];
  const frame = popup('', { h: 1000, wide: true }, [
    warning(),
    column({ grow: 1, align: 'stretch' }, [channels, stack({ grow: 1 }, pageList)]),
  ]);
  return view(frame, ChatPopupView, { popupTitle: frame.title, tabs: channels, pageList });
};
