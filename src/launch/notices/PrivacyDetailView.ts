/*
 * Puts a title given by the caller above the long text that the base class shows as lines.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { LongTextView } from './LongTextView';

/** The privacy policy or the user agreement. */
export class PrivacyDetailView extends LongTextView {
  title!: Part<Label>;

  showView(title: string, text: string, isBlock?: boolean): void {
    this.title.string = title;
    this.showText(text, isBlock);
  }
}
