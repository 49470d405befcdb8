/*
 * Shows a title's facts and duration in a bubble. The ID passed to onShow selects the texts, and
 * the optional node is handed to the bubble as its source.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import type { PropBubbleViewAutoFit } from '#items/tips/PropBubbleViewAutoFit';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { TitleFacts } from './TitleFacts';
import { UserTitleHelpTool } from './UserTitleHelpTool';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    UserPropTitleTipView: UserPropTitleTipView;
  }
}

/** Explains a title, in a bubble beside the title's badge or item. */
export class UserPropTitleTipView extends BaseUIComponent {
  bubble!: Part<PropBubbleViewAutoFit>;
  facts!: Part<TitleFacts>;
  durationLabel!: Part<Label>;

  override onShow({ propId, propNode }: { propId: number; propNode?: Node | null }): void {
    // The empty intro replaces the default one, so the line holds just the description of how to
    // get the title.
    this.facts.display(propId, '');
    this.durationLabel.string = languages.user_title_limit + UserTitleHelpTool.GetTitleDurationInfo(propId);
    this.bubble.display({ sourceNode: propNode, paddingHeight: 20 });
  }
}
