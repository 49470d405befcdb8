import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Part } from '#engine/parts';
import { GameMapManager } from '#map/core/GameMapManager';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { NoviceModule } from './NoviceModule';

/** An eye opens on the world, and the introduction begins. It has no form: the launch screen leads straight to the island. */
export class EyeTransitionView extends BaseUIComponent {
  eyeSpine!: Part<SkeletonPlayer>;

  override onShow(): void {
    this.eyeSpine.onComplete = () => {
      this.close();
      GameMapManager.Instance.getCurTeamUnit()?.showPlaceName(0);
      void NoviceModule.Instance.startGameNovice();
    };
    this.eyeSpine.setAnimation(0, 'open');
  }
}
