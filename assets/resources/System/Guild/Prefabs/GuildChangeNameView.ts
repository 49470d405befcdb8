/*
 * Builds the dialog for renaming a guild: a name box with its rule, and a line with the price. The
 * frame and common parts come from textDialog.
 */
import { row } from '#kit/node';
import { label } from '#kit/show';
import { fact } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { GuildChangeNameView } from '#modes/guild/settings/textDialogs';
import { view } from '#resources/Common/view';
import { GEM } from '../pieces';
import { nameBox, nameRule, textDialog } from '../settingsForm';

export default () => {
  const price = fact(GEM, '');
  // The whole line goes to the view besides the amount, so caption and price can be switched as
  // one.
  const costNode = row({ justify: 'center', gap: gap.s }, [label('改名花费'), price]);
  const { frame, parts } = textDialog('公会改名', nameBox(), [nameRule(), costNode]);
  return view(frame, GuildChangeNameView, { ...parts, costNode, propCountText: price.value });
};
