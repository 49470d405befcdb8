/*
 * Builds the dialog for entering a guild name from textDialog, the name box and its rule.
 */
import { GuildEditNameView } from '#modes/guild/settings/textDialogs';
import { view } from '#resources/Common/view';
import { nameBox, nameRule, textDialog } from '../settingsForm';

export default () => {
  const { frame, parts } = textDialog('公会名称', nameBox(), [nameRule()]);
  return view(frame, GuildEditNameView, parts);
};
