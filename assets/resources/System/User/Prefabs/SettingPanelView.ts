/*
 * Builds the settings popup with two pages in one frame: the first holds switches, a gift code row
 * and link buttons, the second a scrollable text. Small helpers make the rows and return the parts
 * that must stay reachable. Those parts go to SettingPanelView by name, while GiftCodeBox sits on
 * its own row and is handed over as a whole. The version and the long text are left empty here.
 */
import { languages } from '#framework/text/languages';
import { button, buttonParts } from '#kit/buttons';
import { input, onOff } from '#kit/controls';
import { popup, sheet } from '#kit/frames';
import { scroll } from '#kit/lists';
import type { Picture } from '#kit/node';
import { attach, column, row, space, wrap } from '#kit/node';
import { label, rich, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { GiftCodeBox } from '#social/settings/GiftCodeBox';
import { SettingPanelView } from '#social/settings/SettingPanelView';

function setting(icon: Picture, text: string) {
  const control = onOff();
  const root = row({ w: 294, h: 76, bg: 'card', pad: [0, 14], gap: 10 }, [
    sprite(icon, 40),
    label(text, { look: 'bold', size: 22 }),
    space(),
    control,
  ]);
  // Callers need both: the row for the layout, and the control for the view's `switches`, where
  // `music.control`, for example, becomes `isMusicOn`.
  return { root, control };
}

function giftCodeBox() {
  const box = input('请输入兑换码', { grow: 1, maxLength: 32 });
  const exchangeBtn = button('main', '兑换', { small: true });
  // `attach` returns the component, so this one value serves as a child of the sheet and as the
  // view's `giftCode`.
  return attach(row({ h: 84, bg: 'cardGold', pad: [0, 16], gap: gap.m }, [sprite('icon/present/red', 48), box, exchangeBtn]), GiftCodeBox, {
    box,
    exchangeBtn,
  });
}

export default () => {
  const music = setting('icon/musical-notes/blue', '音乐');
  const sound = setting('icon/speaker/blue', '声音');
  const vibration = setting('icon/vibrating-smartphone/silver', '震动');
  const damage = setting('icon/broadsword/red', '伤害数字');
  const joystick = setting('icon/joystick/buttonGreen', '显示摇杆');
  const skipping = setting('icon/hourglass/amber', '跳过招募');
  const giftCode = giftCodeBox();
  // Returns all parts of the button, because the account link's caption is handed to the view too.
  const link = (text: string, icon: Picture) => buttonParts('other', text, { w: 200, icon });
  const account = link('消息提醒', 'icon/bell-shield/silver');
  // The keys do two jobs: the spread below turns them into parts of the view, and their order is
  // the order of the buttons on the page. Six entries in three columns give two rows; a seventh
  // would start a third row and also reach the view.
  const links = {
    accountBtn: account.button,
    strategyBtn: link('游戏攻略', 'icon/treasure-map/paper').button,
    noticeBtn: link('游戏公告', 'icon/scroll-unfurled/paper').button,
    agreementBtn: link(languages.setting_panel_user_agreement, 'icon/papers/silver').button,
    privacyBtn: link(languages.setting_panel_privacy_policy, 'icon/key/silver').button,
    changeServerBtn: link('切换区服', 'icon/exit-door/silver').button,
  };
  const version = label('', { colour: 'dim', size: 'small' });
  const buttonPage = column({ gap: 16, align: 'stretch' }, [
    sheet({}, [wrap({ columns: 2, gap: gap.m, justify: 'start' }, [music, sound, vibration, damage, joystick, skipping]), giftCode]),
    wrap({ columns: 3, gap: gap.m }, Object.values(links)),
    version,
  ]);
  const text = rich('', { wrap: true, size: 22, lineHeight: 34 });
  // Hidden at first, so the popup opens on `buttonPage`. Both pages are children of the same
  // popup, so showing one means hiding the other.
  const textPage = scroll({ h: 760, bg: 'paper', pad: 24, align: 'stretch', hidden: true }, [text]);
  const { root, title, closeBtn } = popup(languages.setting_panel_title, {}, [buttonPage, textPage]);
  // The view handles the close button itself, since on a text page the button leads back to the settings.
  return view({ root }, SettingPanelView, {
    title,
    closeBtn,
    buttonPage,
    giftCode,
    version,
    text,
    textPage,
    ...links,
    accountText: account.caption,
    skipPubAnimRow: skipping.root,
    switches: {
      isMusicOn: music.control,
      isSoundOn: sound.control,
      isVibrateOn: vibration.control,
      isShowDamageOn: damage.control,
      isJoystickOn: joystick.control,
      IsSkipPubAnimOn: skipping.control,
    },
  });
};
