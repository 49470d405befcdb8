/*
 * Enters the guild's town on a click; the clicks share one onePress wrapper, kept in a field.
 */
import { onePress } from '#ui/helpers/onePress';
import { ConstMenuIconView } from '#ui/menu/icons/ConstMenuIconView';
import { GuildModule } from '../GuildModule';

export class GuildMenuIconView extends ConstMenuIconView {
  private readonly enter = onePress(() => GuildModule.Instance.enterGuildMap());

  override onBtnClicked(): Promise<void> {
    return this.enter();
  }
}
