/*
 * Looks up a key in `languages` and writes its text to the node, on loading and whenever the key
 * is set.
 */
import { Component } from '#engine/component';
import { Label } from '#engine/widgets/label';
import { RichText } from '#engine/widgets/richText';
import { loggerOf } from '../base/classNames';
import { languageRawGet } from './languages';

/** Shows the text of a key on the node's label or rich text. */
export class LocalizationText extends Component {
  key = '';

  get languageKey(): string {
    return this.key;
  }
  set languageKey(key: string) {
    this.key = key;
    // Without a node, the text waits for `onLoad`.
    if (this.node) this.localize();
  }

  override onLoad(): void {
    this.localize();
  }

  localize(): void {
    // An empty key leaves the present text alone, whereas an unknown key clears it.
    if (!this.key) return;
    const text = languageRawGet(this.key) ?? '';
    if (!text) loggerOf(LocalizationText).warn(`${this.key} not found in languages.`);
    const shown = this.node.getComponent(Label) ?? this.node.getComponent(RichText);
    if (shown) shown.string = text;
  }
}
