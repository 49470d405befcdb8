/*
 * Leads from the opening animation into the tutorial, with the end of the animation as the
 * trigger.
 */
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Part } from '#engine/parts';
import { GameMapManager } from '#map/GameMapManager';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { NoviceModule } from './NoviceModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    EyeTransitionView: EyeTransitionView;
  }
}

/** Plays the animation of an opening eye, then starts the tutorial. */
export class EyeTransitionView extends BaseUIComponent {
  eyeSpine!: Part<SkeletonPlayer>;

  override onShow(): void {
    // Set before the animation starts, so that its end can't be missed. Without a team unit, the
    // tutorial starts all the same.
    this.eyeSpine.onComplete = () => {
      this.close();
      GameMapManager.Instance.getCurTeamUnit()?.showPlaceName(0);
      void NoviceModule.Instance.startGameNovice();
    };
    this.eyeSpine.setAnimation(0, 'open');
  }
}
