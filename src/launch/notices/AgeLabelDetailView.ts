import { LongTextView } from './LongTextView';

/** Tells for which ages the game is. */
export class AgeLabelDetailView extends LongTextView {
  showView(text: string, isBlock?: boolean): void {
    this.showText(text, isBlock);
  }
}
