import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import { PNComponent } from '#framework/base/PNComponent';
import { GameSetting } from '#framework/util/GameSetting';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

/** An overlay for developers, with the button for their panel and the name of the server environment. */
export class DeveloperView extends PNComponent {
  gmButton!: Part<Button>;
  envLabel!: Part<Label>;

  override start(): void {
    this.gmButton.onClick(() => void GameViewCtrl.Instance.showGMView());
    this.envLabel.string = GameSetting.Instance.getEnvName();
  }
}
