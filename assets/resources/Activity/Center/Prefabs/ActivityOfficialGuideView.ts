/*
 * Builds the popup for the official guide: a QR code with its caption, the rewards for following,
 * and one button. The code's block starts hidden, so at first the popup shows just the rewards and
 * the button.
 */
import { ActivityOfficialGuideView } from '#activities/guide/ActivityOfficialGuideView';
import { pictureAt } from '#engine/assets/picture';
import { ImageLoader } from '#framework/content/ImageLoader';
import { buttonParts } from '#kit/buttons';
import { heading, popup, sheet } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { attach, column, stack } from '#kit/node';
import { scenePath } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

export default () => {
  const code = sprite(null, 220);
  // The loader sits on the very sprite it draws to. The travel banner is its default picture.
  const qrCode = attach(code, ImageLoader, { renderSprite: code, defaultSpriteFrame: pictureAt(scenePath('banner', 'travel')) });
  const codeNode = column({ gap: gap.m, hidden: true }, [
    stack({ bg: 'card', pad: 14 }, [code]),
    label('扫描二维码，查看官方攻略与充值指引', { colour: 'soft' }),
  ]);
  const rewards = rewardStrip({ size: 96, gap: 14, room: 564 });
  const claim = buttonParts('main', '前往关注', { w: 240, self: 'center' });
  const frame = popup('官方攻略', { theme: 'handbook', motto: '关注有礼' }, [
    sheet({ align: 'center', pad: 20 }, [codeNode, heading('关注奖励'), rewards]),
    claim,
  ]);
  // The button and its caption are separate parts, so the view can change the wording without
  // replacing the button.
  return view(frame, ActivityOfficialGuideView, { qrCode, codeNode, rewards, claimBtn: claim.button, claimBtnText: claim.caption });
};
