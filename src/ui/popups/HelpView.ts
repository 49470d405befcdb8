/*
 * Fills a title and a text from one of two sources, chosen by whether a topic is given.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import { languages } from '#framework/text/languages';
import type { HelpID } from '../lists/HelpID';
import { BaseUIComponent } from '../views/BaseUIComponent';

declare module '../lists/ViewFacade' {
  interface Views {
    CommonHelpView: HelpView;
  }
}

/** Shows a help text: that of a topic, or one passed by the caller. */
export class HelpView extends BaseUIComponent {
  tittle!: Part<Label>;
  desc!: Part<RichText>;

  override onShow(helpId?: HelpID | null, title?: string, desc?: string): void {
    // A topic wins over the passed texts: with the id 7, the keys are `help_tittle_7` and
    // `help_desc_7`, and `title` and `desc` are ignored.
    const [heading, text] = helpId ? [languages[`help_tittle_${helpId}`], languages[`help_desc_${helpId}`]] : [title, desc];
    // Without a heading, the label keeps its present string.
    if (heading) this.tittle.string = heading;
    if (text) this.desc.string = `<b><color=#4F5E68>${text}</color></b>`;
  }
}
