/*
 * Runs a map change in two halves: the first plays the covering animation, then loops an idle one
 * and resolves its promise; the second plays the uncovering animation, hides the spine, closes the
 * view and calls back. Both use one private helper with a single completion callback, so starting
 * the second half early replaces that callback and leaves the first promise pending.
 */
import type { HeroFigure } from '#battle/display/HeroFigure';
import type { Skeleton } from '#engine/animation/skeleton';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Part } from '#engine/parts';
import { services } from '#framework/services';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    MapTransitionView: MapTransitionView;
  }
}

/** Covers the screen while the map changes. */
export class MapTransitionView extends BaseUIComponent {
  transitionSpine!: Part<SkeletonPlayer>;
  /** Skeletons that `setSkeletonData` can choose from. The prefab shows the first one. */
  skeletonDatList!: Part<Skeleton[]>;
  /** The team's heroes, running across the screen. */
  runners!: Part<readonly HeroFigure[]>;

  override onShow(): void {
    const heroes = services.TeamModule.getCurTeamHeroAry();
    for (const [i, runner] of this.runners.entries()) {
      // With three heroes, runners 0 to 2 are shown and the others are switched off.
      runner.node.active = i < heroes.length;
      runner.facesRight = true;
      if (heroes[i]) void runner.show(heroes[i].UnitID, { motion: 'Move' });
    }
  }

  setSkeletonData(index: number): void {
    // Index 0 or one past the end leaves the present skeleton in place.
    if (index > 0 && index < this.skeletonDatList.length) this.transitionSpine.skeleton = this.skeletonDatList[index];
  }
  /** Resolves when the screen is covered. */
  onShowTransitionAnimation(): Promise<void> {
    this.transitionSpine.node.active = true;
    return new Promise(covered =>
      this.play('appear', () => {
        this.transitionSpine.addAnimation(0, 'idle', true);
        covered();
      }),
    );
  }
  onHideTransitionAnimation(done?: () => void): void {
    this.play('disappear', () => {
      this.transitionSpine.node.active = false;
      this.close();
      done?.();
    });
  }

  private play(name: string, done: () => void): void {
    const player = this.transitionSpine;
    player.onComplete = entry => {
      // Rounds of the looping idle animation may complete here too; only the named animation ends
      // the wait.
      if (entry.name !== name) return;
      player.onComplete = null;
      done();
    };
    player.setAnimation(0, name);
  }
}
