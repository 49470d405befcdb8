/*
 * Fills its parts from a title's ID: the badge draws itself, and UserTitleHelpTool supplies the
 * texts. It can be called again for another title.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import type { CommonTitle } from '#ui/widgets/props/CommonTitle';
import { UserTitleHelpTool } from './UserTitleHelpTool';

/** Shows a title's badge, its bonuses, and how to get it. */
export class TitleFacts extends BaseComponent {
  badge!: Part<CommonTitle>;
  getTypeLabel!: Part<Label>;
  attrLabels!: Part<readonly Label[]>;

  /**
   * The default intro applies only if the argument is omitted; an empty string leaves the intro
   * out.
   */
  display(id: number, intro = languages.user_title_get_desc): void {
    this.badge.needShowTips = false;
    this.badge.display(id);
    this.getTypeLabel.string = intro + UserTitleHelpTool.GetTitleGetTypeDesc(id);
    const lines = UserTitleHelpTool.GetAttrInfo(id);
    this.attrLabels.forEach((label, i) => {
      // With three labels and two bonuses, the third label is hidden. Bonuses beyond the number of
      // labels aren't shown.
      label.node.active = i < lines.length;
      if (lines[i]) label.string = `${lines[i].name} ${lines[i].value}`;
    });
  }
}
