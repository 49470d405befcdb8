/*
 * Builds a confirm dialog whose message is rich text: the plain label is switched off, the rich
 * one on, and just the rich one reaches the view as `content`.
 */
import { confirm } from '#kit/frames';
import { view } from '#resources/Common/view';
import { ChangeConfirmPopupView } from '#ui/popups/ChangeConfirmPopupView';

export default () => {
  const ask = confirm('', { ok: '更换', cancel: '取消' });
  ask.content.node.active = false;
  ask.richContent.node.active = true;
  return view(ask, ChangeConfirmPopupView, {
    titleTxt: ask.title,
    confirmBtn: ask.ok.root,
    confirmTxt: ask.ok.caption,
    cancelBtn: ask.cancel.root,
    cancelTxt: ask.cancel.caption,
    content: ask.richContent,
  });
};
