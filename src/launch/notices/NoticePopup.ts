/*
 * Fills a popup with the text that its opener passes to `onShow`, under a title and a closing hint
 * in the player's language.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import { languages } from '#framework/text/languages';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    NoticePopup: NoticePopup;
  }
}

/** The current notice, opened from the settings. A tap outside closes it. */
export class NoticePopup extends BaseUIComponent {
  title!: Part<Label>;
  content!: Part<RichText>;
  bottomTips!: Part<Label>;

  /**
   * The text goes in as it is: unlike `NoticeView`, this popup adds no links.
   */
  override onShow(text: string): void {
    this.title.string = languages.notice_title;
    this.bottomTips.string = languages.common_click_empty_tips;
    this.content.string = text;
  }
}
