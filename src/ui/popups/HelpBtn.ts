/*
 * Opens the help for the topic held in `helpId`, which is read at each click, so `setHelpId` may
 * be called at any time.
 */
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import { BaseComponent } from '#framework/base/BaseComponent';
import { HelpID } from '../lists/HelpID';
import { GameViewCtrl } from '../views/GameViewCtrl';

/** A button that opens the help on a topic. */
export class HelpBtn extends BaseComponent {
  helpId: HelpID = HelpID.INIT;
  helpBtn!: Part<Button>;

  override onLoad(): void {
    this.addButtonEvent(this.helpBtn.node, this.onClick);
  }
  setHelpId(id: HelpID): void {
    this.helpId = id;
  }
  private onClick(): void {
    // `INIT` stands for "no topic yet", and clicks do nothing until it is replaced.
    if (this.helpId !== HelpID.INIT) void GameViewCtrl.Instance.showCommonHelpView(this.helpId);
  }
}
