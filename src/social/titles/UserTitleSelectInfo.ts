/*
 * Fills the labels with the name, duration and description of a given title, combining the
 * player's record with the config texts.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import { UserTitleHelpTool } from './UserTitleHelpTool';
import { UserTitleModule } from './UserTitleModule';

export class UserTitleSelectInfo extends BaseComponent {
  nameLabel!: Part<Label>;
  durationLabel!: Part<Label>;
  descLabel!: Part<Label>;

  display(id: number): void {
    // Without a record this is undefined, so the default `NO_END` applies and the title's
    // configured duration is shown.
    const endTime = UserTitleModule.Instance.Data.titleMap.get(id)?.endTime;
    this.nameLabel.string = UserTitleHelpTool.GetTitleName(id);
    this.durationLabel.string = languages.user_title_limit + UserTitleHelpTool.GetTitleDuration(id, endTime);
    this.descLabel.string = languages.user_title_desc + UserTitleHelpTool.GetTitleDesc(id);
  }
}
