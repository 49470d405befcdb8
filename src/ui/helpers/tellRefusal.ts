import { languageRawGet, languages } from '#framework/text/languages';
import { tell } from './tell';

/** For a deed's reply that is no success. If its code has a text, the player has read that already; and so he has of a missing answer. */
export function tellRefusal(reply: { readonly Head: { readonly Code: number } | null } | null): void {
  const code = reply?.Head?.Code;
  if (code && !languageRawGet(`error_code_${code}`)) tell(languages.common_refused, code);
}
