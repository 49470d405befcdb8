import { languageRawGet, languages } from '#framework/text/languages';
import { tell } from './tell';

/**
 * Shows a toast if the server refused a request. Error codes with a text of their own and missing replies are left out, since other code
 * reports them.
 */
export function tellRefusal(reply: { readonly Head: { readonly Code: number } | null } | null): void {
  const code = reply?.Head?.Code;
  if (code && !languageRawGet(`error_code_${code}`)) tell(languages.common_refused, code);
}
