import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';

/** Shows a toast. The values replace "{0}", "{1}" and so on in the text. */
export function tell(text: string, ...values: (string | number)[]): void {
  void services.GameViewCtrl.showToast(values.length ? Formatter.formatText(text, ...values) : text);
}
