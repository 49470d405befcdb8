/*
 * Builds the dialog for editing the guild notice from textDialog, with a multiline input and a
 * line that tells the player the length limit.
 */
import { languages } from '#framework/text/languages';
import { input } from '#kit/controls';
import { GuildEditNoticeView } from '#modes/guild/settings/textDialogs';
import { view } from '#resources/Common/view';
import { rule, textDialog } from '../settingsForm';

export default () => {
  const { frame, parts } = textDialog(languages.guild_notice, input('写下想对成员们说的话', { w: 460, h: 170, multiline: true }), [
    rule('最多60个字'),
  ]);
  return view(frame, GuildEditNoticeView, parts);
};
