import { LongTextView } from './LongTextView';

/** Whom the game is for. */
export class AgeLabelDetailView extends LongTextView {
  showView(text: string, isBlock?: boolean): void {
    this.showText(text, isBlock);
  }
}
