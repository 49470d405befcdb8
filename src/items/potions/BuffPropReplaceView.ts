/*
 * Fills two panels with the texts of two buff configs and runs a callback if the player confirms.
 * `onShow` stores the callback and writes both panels. The confirm button runs it and closes the
 * view, while the cancel button only closes it.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import { formatTime_auto } from '#framework/text/utilityTexts';
import { changeBuffToAttrs } from '#framework/util/attributes';
import type { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { rateText } from './rateText';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    BuffPropReplaceView: BuffPropReplaceView;
  }
}

interface BuffTexts {
  readonly desc: Label;
  readonly time: Label;
}

/** Asks for confirmation before a potion replaces the buff of another. */
export class BuffPropReplaceView extends BaseUIComponent {
  before!: Part<BuffTexts>;
  after!: Part<BuffTexts>;
  cancelBtn!: Part<BaseButton>;
  confirmBtn!: Part<BaseButton>;
  private confirm: (() => void) | null = null;

  override onLoad(): void {
    this.cancelBtn.addClick(() => this.close());
    this.confirmBtn.addClick(() => {
      // Must run before `close`: once `onClose` has cleared the callback, there is nothing left to
      // call.
      this.confirm?.();
      this.close();
    });
  }
  override onShow(confirm: () => void, before: pb.BuffPropConfig, after: pb.BuffPropConfig): void {
    this.confirm = confirm;
    write(this.before, before);
    write(this.after, after);
  }
  override onClose(): void {
    this.confirm = null;
  }
}

/**
 * BuffTypeID 3 takes its name from the text `buff_prop_type_3`. The rate follows directly, and is
 * empty if the buff has no attributes.
 */
function write({ desc, time }: BuffTexts, { BuffTypeID, BuffID, DurationTime }: pb.BuffPropConfig): void {
  desc.string = languages[`buff_prop_type_${BuffTypeID}`] + rateText(changeBuffToAttrs([BuffID]));
  time.string = formatTime_auto(DurationTime);
}
