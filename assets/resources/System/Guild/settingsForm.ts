/*
 * Builds the form for a guild's settings and the shared pieces of its text dialogs. The form shows
 * the logo, name and notice, then three conditions for joining, each in a row made by `stepper`.
 * It holds no values of its own: `GuildSettingsForm` gets the labels, the buttons and the field
 * for power, and drives them. Name and notice are only displayed here, each in a field that acts
 * as one large button.
 */
import type { EditBox } from '#engine/widgets/editBox';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import { button, clickable, iconButton } from '#kit/buttons';
import { input } from '#kit/controls';
import { confirm, heading } from '#kit/frames';
import { attach, type Box, type Child, column, row, space, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { GuildSettingsForm } from '#modes/guild/settings/GuildSettingsForm';
import { guildLogo } from './logo';

const arrow = (icon: 'arrowLeft' | 'arrowRight') => iconButton(icon, { w: 50, disc: 'blue' });
const pencil = (box: Box = {}) => sprite('icon/pencil/gold', 32, 32, box);
const value = () => label('', { look: 'bold' });

/**
 * A row with a name, a unit and a value between two arrows. `shown` can be a plain label or a
 * field to type in, and its box is 170 wide in either case, so the arrows of all three rows stand
 * in line.
 */
function stepper(name: string, shown: Child, unit = '') {
  const back = arrow('arrowLeft');
  const on = arrow('arrowRight');
  const root = row({ h: 70, bg: 'card', pad: [0, 18], gap: gap.m }, [
    label(name, { look: 'bold', colour: 'soft' }),
    label(unit, { colour: 'soft', size: 'small' }),
    space(),
    back,
    stack({ w: 170 }, [shown]),
    on,
  ]);
  // The caller places the object itself in the form and wires `back` and `on` as the previous and
  // next buttons.
  return { root, back, on };
}

export function settingsForm(): GuildSettingsForm {
  const logoItemView = guildLogo(112);
  const changeIconBtn = button('other', '更换会徽', { small: true });
  const guildName = label('', { look: 'bold', size: 26 });
  const nameField = row({ h: 56, bg: 'input', pad: [0, 14] }, [guildName, space(), pencil()]);
  const guildNotice = label('', { size: 21, wrap: true, lineHeight: 28, verticalAlign: 'top' });
  // Pinned, so it lies over the empty notice and does not push it down. The form must hide it once
  // there is a notice.
  const emptyNoticeNode = label(languages.guild_edit_notice_tips, { colour: 'dim', pin: {} }).node;
  // The height of 112 less 12 above and below leaves 88, room for three lines of 28. The right
  // padding of 48 keeps the text clear of the pencil, which takes up 14 plus 32, so 46.
  const noticeField = column({ h: 112, bg: 'input', pad: [12, 48, 12, 14], align: 'stretch' }, [
    guildNotice,
    emptyNoticeNode,
    pencil({ pin: { right: 14, bottom: 12 } }),
  ]);
  const joinSwitchText = value();
  const requireLevelText = value();
  // Power can be typed as well as stepped, so this row holds an edit box where the others hold a
  // label. It takes at most six characters, and its width of 160 fits the stepper's box of 170.
  const powerEditBox = input('', { w: 160, h: 48, align: 'center', kind: 'number', maxLength: 6 });
  const join = stepper(languages.guild_join_switch, joinSwitchText);
  const level = stepper(languages.guild_required_level_desc, requireLevelText, `(${languages.guild_level_desc})`);
  const power = stepper(languages.guild_required_power_desc, powerEditBox, `(${languages.common_num_w})`);
  const root = column({ gap: gap.s, align: 'stretch' }, [
    row({ bg: 'night', pad: [14, 22], gap: 24 }, [
      column({ gap: gap.s }, [logoItemView, changeIconBtn]),
      column({ grow: 1, gap: gap.s, align: 'stretch' }, [
        label(languages.common_name, { look: 'rim', colour: 'sky', self: 'start' }),
        nameField,
        label('最多8个字，可用汉字、字母和数字', { colour: 'dim', size: 'small', self: 'start' }),
      ]),
    ]),
    heading(languages.guild_notice, { h: 46 }),
    noticeField,
    heading(languages.guild_join_condition_title, { h: 46 }),
    join,
    level,
    power,
  ]);
  // The two edit buttons are the fields themselves, so a tap anywhere on a field counts and not
  // just one on the pencil.
  return attach(root, GuildSettingsForm, {
    logoItemView,
    changeIconBtn,
    guildName,
    editNameBtn: clickable(nameField, 1),
    guildNotice,
    emptyNoticeNode,
    editNoticeBtn: clickable(noticeField, 1),
    joinSwitchText,
    preJoinBtn: join.back,
    nextJoinBtn: join.on,
    requireLevelText,
    preLevelBtn: level.back,
    nextLevelBtn: level.on,
    powerEditBox,
    prePowerBtn: power.back,
    nextPowerBtn: power.on,
  });
}

/** A dialog with a text field; `below` stands under the field. */
export function textDialog(title: string, editBox: EditBox, below: readonly Child[]) {
  const frame = confirm(title, { ok: '确定', cancel: '取消' }, { children: [editBox, ...below] });
  // The field and `below` go in as children, so the dialog's own content node is switched off and
  // does not stand beside them.
  frame.content.node.active = false;
  // Only the parts are handed back, with no class attached: the caller merges them with its own
  // and attaches its view to `frame`.
  return { frame, parts: { editBox, okBtn: frame.ok.button, cancelBtn: frame.cancel.button } };
}
export const nameBox = (): EditBox => input('输入公会名称', { w: 460, h: 60, align: 'center' });
export const rule = (text: string): Label => label(text, { colour: 'soft', size: 'small' });
export const nameRule = (): Label => rule('最多8个字，可用汉字、字母和数字');
