import { UnitAnimateName } from '#battle/animation/vocabulary';
import type { HeroFigure } from '#battle/display/HeroFigure';
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Label } from '#engine/widgets/label';
import { Utility } from '#framework/util/Utility';
import { untilEvent } from '#ui/helpers/animationWaits';

/** Plays an effect's "appear" animation once, and hides the effect afterwards. */
export function flash(effect: SkeletonPlayer): void {
  effect.node.active = true;
  effect.onComplete = () => {
    effect.node.active = false;
  };
  effect.setAnimation(0, 'appear');
}

/** Rolls a label's number to a new value. `whenEmpty` is the start value if the label has no number. */
export function rollTo(shown: Label, value: number, whenEmpty = 0): Promise<void> {
  const from = Number.parseInt(shown.string, 10) || whenEmpty;
  return Utility.waitTweenComplete(Utility.playRollNumAnimation(shown, '{0}', from, value, 0.3, false));
}

/** Shows a speech bubble, which pops up and then keeps swaying. */
export async function showBubble(player: ClipAnimation): Promise<void> {
  player.play('Tips_appear');
  if (await untilEvent(player)) player.play('Tips_idle');
}

/** Plays the appearance of a result's crest, then repeats its idle animation. */
export function showCrest(player: SkeletonPlayer, arrival = 'win_appaer', idle = 'win_idle'): void {
  player.setAnimation(0, arrival);
  player.addAnimation(0, idle, true);
}

/** Shows a hero in a crest, who cheers with the attack animation. */
export async function cheer(figure: HeroFigure, unitID: number): Promise<void> {
  if (await figure.show(unitID)) figure.play(UnitAnimateName.Attack);
}
