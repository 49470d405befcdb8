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

/** How function units show that they open. */

const logger = new Logger('FunctionUnit');

/** Plays the light of an opening. Settles when it hides the building, or if that moment will never come. */
export async function lightUp(unit: FunctionUnit, layer: MapElementView | null): Promise<void> {
  if (unit.isRelease) return;
  try {
    await untilEvent(await layer?.playBuildingAnimationAt(unit, () => layer.removeBuildingAnimation(unit)), 'appear');
  } catch (error) {
    logger.error(`the opening of unit ${unit.UnitID} can't be shown:`, error);
  }
}

export function takeOpenLook(unit: FunctionUnit): void {
  const controller = unit.getUnitController();
  controller.setAnimationFrame();
  controller.unlockSuccHandle();
}

/** The unit shrinks, takes its open look, and after `rest` seconds springs back. */
export function bounceOpen(unit: FunctionUnit, rest = 0): Promise<void> {
  // A part that faces right is mirrored by its scale, whose sign must stay.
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
        takeOpenLook(unit);
        AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_BUILDING_SHOW);
      })
      .delay(rest)
      .to(0.25, { scale: 1.1 }, { easing: 'cubicOut', onStep })
      .to(0.17, { scale: 1 }, { easing: 'cubicInOut', onStep })
      .call(() => done())
      .start(),
  );
}

/** Shows a line above the white that may hide the map, so that there is something to read. */
export function announce(tip: string): void {
  const { FunctionTipsView: line, WhiteView: white } = ViewForms;
  void GameViewCtrl.Instance.showFunctionTipsView({ tip, duration: 2 }).then(() => GameUIManager.Instance.setViewLayer(line, white.layer));
}

/** Whitens the screen. Settles while it is all white, or at once if it can't be whitened. */
export function behindWhite(delay = 0): Promise<void> {
  return new Promise(white => void GameViewCtrl.Instance.showWhiteView(white, undefined, delay).then(view => view ?? white()));
}
