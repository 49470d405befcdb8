import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';

/** A toast; the values go into its places "{0}", "{1}" and so on. */
export function tell(text: string, ...values: (string | number)[]): void {
  void services.GameViewCtrl.showToast(values.length ? Formatter.formatText(text, ...values) : text);
}
