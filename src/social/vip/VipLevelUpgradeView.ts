/*
 * Shows the old and the new level after a rise, with the privileges of the new level as a list.
 * The texts are built once per showing from the level passed in, so the view doesn't depend on the
 * VIP data changing while it is open.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { levelText, privilegeTexts } from './privilegeViews';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    VipLevelUpgradeView: VipLevelUpgradeView;
  }
}

/** Adapts the colours of a text to a dark background. */
const adaptToDark = (text: string): string =>
  `<outline color=black width=2>${text.replace('#A1491B', '#FFFFFF').replace('#D6115C', '#24C953')}</outline>`;

/** Celebrates a new VIP level. The panel's height follows its content. */
export class VipLevelUpgradeView extends BaseUIComponent {
  appear!: Part<ClipAnimation>;
  oldLevelLabel!: Part<Label>;
  newLevelLabel!: Part<Label>;
  subtitle!: Part<Label>;
  listView!: Part<CommonListView<string>>;
  emptyNode!: Part<Node>;

  /**
   * The old level comes first, the same order in which `tryShowVipLevelUpgradeView` hands both to
   * its callback.
   */
  override onShow(former: number, level: number): void {
    const texts = privilegeTexts(level);
    this.appear.play('VipLevelUpgradeView_appear');
    this.oldLevelLabel.string = levelText(former);
    this.newLevelLabel.string = levelText(level);
    this.subtitle.string = Formatter.formatText(languages.vip_level_upgrade_active_privilege, level);
    // The empty note and the list exclude each other, so exactly one of them is active.
    this.emptyNode.active = !texts.length;
    this.listView.node.active = texts.length > 0;
    // In each text, the first match of either colour is swapped before the outline is added.
    this.listView.setDataSource(texts.map(adaptToDark));
  }
}
