/*
 * Builds the form that binds a phone number: a number field, a code field with its send button,
 * and a confirm button. No input is checked here beyond the fields' kind and length;
 * BindTelephoneView gets the fields and buttons and does the rest.
 */
import { button, buttonParts } from '#kit/buttons';
import { input } from '#kit/controls';
import { popup, sheet } from '#kit/frames';
import { row } from '#kit/node';
import { label, sprite } from '#kit/show';
import { BindTelephoneView } from '#platform/phone/BindTelephoneView';
import { view } from '#resources/Common/view';

export default () => {
  // Eleven digits are a mainland Chinese mobile number without the country code.
  const phoneBox = input('', { kind: 'tel', maxLength: 11, grow: 1 });
  const codeBox = input('输入验证码…', { kind: 'number', maxLength: 8, grow: 1 });
  // Button and caption go to the view separately, so the text can change without a new button.
  const send = buttonParts('other', '发送', { small: true, w: 130, h: 52 });
  const confirmBtn = button('main', '确认绑定');
  const hint = label('绑定手机号后，更换设备也能找回您的冒险进度。', { wrap: true, align: 'center', colour: 'soft', size: 'small' });
  const page = sheet({ pad: [24, 24], gap: 18 }, [
    hint,
    row({ gap: 14 }, [sprite('icon/phone/steel', 40), phoneBox]),
    row({ gap: 14 }, [sprite('icon/envelope/steel', 40), codeBox, send]),
  ]);
  const frame = popup('绑定手机', { w: 580 }, [page, row({ justify: 'center' }, [confirmBtn])]);
  return view(frame, BindTelephoneView, { phoneBox, codeBox, sendBtn: send.button, sendLabel: send.caption, confirmBtn });
};
