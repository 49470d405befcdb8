import { tween } from '#engine/animation/tween';
import { AudioManager } from '#framework/audio/AudioManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { Logger } from '#framework/log/Logger';
import type { MapElementView } from '#map/operation/MapElementView';
import { untilEvent } from '#ui/helpers/animationWaits';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { FunctionUnit } from './FunctionUnit';

/** Animations for the unlock of function units. */

const logger = new Logger('FunctionUnit');

/** Plays the light effect of an unlock. Resolves when the light covers the building, or at once if the effect can't be played. */
export async function lightUp(unit: FunctionUnit, layer: MapElementView | null): Promise<void> {
  if (unit.isRelease) return;
  try {
    await untilEvent(await layer?.playBuildingAnimationAt(unit, () => layer.removeBuildingAnimation(unit)), 'appear');
  } catch (error) {
    logger.error(`the opening of unit ${unit.UnitID} can't be shown:`, error);
  }
}

export function showAsOpen(unit: FunctionUnit): void {
  const controller = unit.getUnitController();
  controller.setAnimationFrame();
  controller.unlockSuccHandle();
}

/** Shrinks the unit, shows it as open, and enlarges it again after `delay` seconds. */
export function bounceOpen(unit: FunctionUnit, delay = 0): Promise<void> {
  // A part that faces right has a negative scale, whose sign must be kept.
  const parts = unit.node.children.filter(({ active }) => active).map(part => ({ part, facing: Math.sign(part.scaleX) }));
  const size = { scale: 1 };
  const onStep = (): void => {
    if (!unit.isRelease) for (const { part, facing } of parts) part.setScale(facing * size.scale, size.scale);
  };
  return new Promise(done =>
    tween(size)
      .to(0.3, { scale: 0.5 }, { easing: 'cubicOut', onStep })
      .call(() => {
        if (unit.isRelease) return;
        showAsOpen(unit);
        AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_BUILDING_SHOW);
      })
      .delay(delay)
      .to(0.25, { scale: 1.1 }, { easing: 'cubicOut', onStep })
      .to(0.17, { scale: 1 }, { easing: 'cubicInOut', onStep })
      .call(() => done())
      .start(),
  );
}

/** Shows a text above the white screen of an unlock. */
export function announce(tip: string): void {
  const { FunctionTipsView: line, WhiteView: white } = ViewForms;
  void GameViewCtrl.Instance.showFunctionTipsView({ tip, duration: 2 }).then(() => GameUIManager.Instance.setViewLayer(line, white.layer));
}

/** Fades the screen to white. Resolves when it is completely white, or at once if that fails. */
export function behindWhite(delay = 0): Promise<void> {
  return new Promise(white => void GameViewCtrl.Instance.showWhiteView(white, undefined, delay).then(view => view ?? white()));
}
