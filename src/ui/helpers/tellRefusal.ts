import { languageRawGet, languages } from '#framework/text/languages';
import { tell } from './tell';

/** Tells the player that a deed was refused, unless he has read it already: codes with a text and missing answers are shown elsewhere. */
export function tellRefusal(reply: { readonly Head: { readonly Code: number } | null } | null): void {
  const code = reply?.Head?.Code;
  if (code && !languageRawGet(`error_code_${code}`)) tell(languages.common_refused, code);
}
