import type { ComponentType } from '#engine/component';
import { bareConfirm } from '#kit/frames';
import { node, stack } from '#kit/node';
import { label } from '#kit/show';
import { largeWindow, view } from '#resources/Common/view';
import type { ConfirmPopupView } from '#ui/popups/ConfirmPopupView';

/** Insets of the mask, which reaches far beyond the dialog to cover any screen. */
const beyond = { left: -3000, right: -3000, top: -3000, bottom: -3000 };

/** A question with a confirm and a cancel button, whose texts the view sets. */
export function dialog<V extends ConfirmPopupView>(type: ComponentType<V>): V {
  const ask = bareConfirm('', { ok: '', cancel: '', mute: '今日不再提示' });
  const mask = node({ bg: 'plain', tint: 'black', opacity: 110, pin: beyond, hidden: true });
  const closeTips = stack({ bg: 'tag', pad: [5, 26], pin: { bottom: -62 }, hidden: true }, [
    label('点击空白区域关闭界面', { colour: 'cream', size: 'small' }),
  ]);
  const root = stack({}, [mask, ask, closeTips]);
  const parts = {
    btnOK: ask.ok.root,
    okLabel: ask.ok.caption,
    btnCancel: ask.cancel.root,
    cancelLabel: ask.cancel.caption,
    title: ask.title,
    content: ask.content,
    richTextContent: ask.richContent,
    mask,
    todayNotTipToggle: ask.mute,
    closeTipsNode: closeTips,
  };
  return view({ root: largeWindow(root) }, type as ComponentType<ConfirmPopupView>, parts) as V;
}
