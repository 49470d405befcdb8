import { LongTextView } from './LongTextView';

/** Explains the game's age rating. */
export class AgeLabelDetailView extends LongTextView {
  showView(text: string, isBlock?: boolean): void {
    this.showText(text, isBlock);
  }
}
