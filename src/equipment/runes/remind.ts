import { languages } from '#framework/text/languages';
import { askPlayer } from '#ui/helpers/askPlayer';

/** Asks a question that the player can turn off for a day. Resolves to true if the player agrees. */
export async function remind(content: string, todayNotTipTimeKey: string): Promise<boolean> {
  const { common_tip: title, common_confirm: okTxt, common_cancel: cancelTxt } = languages;
  return (await askPlayer({ title, content, okTxt, cancelTxt, isMask: true, todayNotTipTimeKey })) === 'ok';
}
