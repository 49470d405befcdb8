import type { Part } from '#engine/parts';
import type { RichText } from '#engine/widgets/richText';
import { BaseComponent } from '#framework/base/BaseComponent';

/** A row in a list that shows a long text. Each row contains some of its lines. */
export class TxtNode extends BaseComponent {
  richText!: Part<RichText>;

  setData(text: string): void {
    this.richText.string = text;
  }
  onBindItem(_index: number, lines: readonly string[]): void {
    this.setData(`<color=#4F5E68>${lines.join('\n')}</color>`);
  }
}
