import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';

/** Shows the id to log in with, and a login button. A tap on the button hides the view, unless it is blocked. */
export class LoginBtnView extends BaseComponent {
  loginBtn!: Part<Button>;
  idLabel!: Part<Label>;
  private blocked = false;

  override onLoad(): void {
    this.addButtonEvent(this.loginBtn.node, () => {
      if (!this.blocked) this.node.active = false;
    });
  }
  showView(text: string, blocked?: boolean): void {
    this.idLabel.string = text;
    if (blocked !== undefined) this.blocked = blocked;
  }
}
