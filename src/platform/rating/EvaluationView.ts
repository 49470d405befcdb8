/*
 * A window whose button opens the store page and then sets a stored flag for this player.
 * EvaluationModule checks that flag first, so one click ends the requests, while closing the
 * window without it doesn't.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import type { BaseButton } from '#ui/views/BaseButton';
import { OverGameView } from '#ui/views/OverGameView';
import { PlatformUtility } from '../hosts/PlatformUtility';

/**
 * Declaration merging adds the view to the shared `Views` interface, so its name and type are
 * known there.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    EvaluationView: EvaluationView;
  }
}

/** Asks for a rating, and takes the player to the store. */
export class EvaluationView extends OverGameView {
  content!: Part<Label>;
  goBtn!: Part<BaseButton>;

  override onLoad(): void {
    this.goBtn.addClick(() => {
      PlatformUtility.doEvaluation();
      StorageManager.Instance.setBooleanWithUID(StorageKey.TAPTAP_EVALUATIONVIEW_POPUP, true);
    });
  }
}
