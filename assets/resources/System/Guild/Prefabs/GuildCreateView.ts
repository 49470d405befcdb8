/*
 * Builds the dialog for founding a guild: the settings form, a tip line and a button that carries
 * the price. The form goes to the view as one part.
 */
import { buttonParts } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { closeHint } from '#kit/itemTips';
import { label } from '#kit/show';
import { fact } from '#kit/smallParts';
import { GuildCreateView } from '#modes/guild/settings/GuildCreateView';
import { view } from '#resources/Common/view';
import { GEM } from '../pieces';
import { settingsForm } from '../settingsForm';

export default () => {
  const form = settingsForm();
  const tipsText = label('', { colour: 'gold', size: 'small' });
  const create = buttonParts('main', '创建公会', { w: 300, h: 76, self: 'center' });
  const price = fact(GEM, '', { dark: true });
  // Added to the button's root, so the price sits on the button and belongs to it.
  create.root.add(price.root);
  const frame = popup('创建公会', {}, [sheet({}, [form]), tipsText, create, closeHint()]);
  return view(frame, GuildCreateView, { form, tipsText, propCountText: price.value, createBtn: create.button });
};
