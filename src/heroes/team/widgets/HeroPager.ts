/*
 * Moves through a list one hero at a time, without wrapping round, and greys an arrow that has
 * nowhere to go. `setHeroes` sets list and start silently; only a press reports a hero through
 * `onTurn`.
 */
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Utility } from '#framework/util/Utility';
import type { HeroData } from '#heroes/team/HeroData';
import type { BaseButton } from '#ui/views/BaseButton';

/** Two arrows that go through a list of heroes, from its first to its last. */
export class HeroPager extends BaseComponent {
  leftBtn!: Part<BaseButton>;
  rightBtn!: Part<BaseButton>;
  onTurn: ((hero: HeroData) => void) | null = null;
  private allHeros: readonly HeroData[] = [];
  private heroIndex = 0;

  override onLoad(): void {
    this.leftBtn.addClick(() => this.turn(-1));
    this.rightBtn.addClick(() => this.turn(1));
  }
  setHeroes(heroes: readonly HeroData[], shown: HeroData): void {
    this.allHeros = heroes;
    // `indexOf` gives -1 for a hero outside the list, and paging then starts at the first.
    this.goTo(Math.max(0, heroes.indexOf(shown)));
  }

  private turn(step: number): void {
    const hero = this.allHeros[this.heroIndex + step];
    // Beyond either end there is no hero, so the press changes nothing.
    if (!hero) return;
    this.goTo(this.heroIndex + step);
    this.onTurn?.(hero);
  }
  private goTo(index: number): void {
    this.heroIndex = index;
    Utility.setBtnNodeGray(this.leftBtn, index <= 0);
    Utility.setBtnNodeGray(this.rightBtn, index >= this.allHeros.length - 1);
  }
}
