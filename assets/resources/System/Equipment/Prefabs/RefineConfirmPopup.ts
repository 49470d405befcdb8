/*
 * Builds the refining confirmation on the standard confirm frame, with two buttons and a rich
 * text.
 */
import { RefineConfirmPopup } from '#equipment/refine/RefineConfirmPopup';
import { languages } from '#framework/text/languages';
import { confirm } from '#kit/frames';
import { view } from '#resources/Common/view';

export default () => {
  const frame = confirm(languages.refine_confirm_popup_title, { ok: languages.common_confirm, cancel: languages.common_cancel });
  // The frame carries both a plain and a rich text, and the view is given the rich one.
  frame.content.node.active = false;
  frame.richContent.node.active = true;
  return view(frame, RefineConfirmPopup, { richText: frame.richContent, confirmBtn: frame.ok.button, cancelBtn: frame.cancel.button });
};
