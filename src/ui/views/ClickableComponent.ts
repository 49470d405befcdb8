import { Component } from '#engine/component';
import { page } from '#engine/host/page';
import type { TextHandlers } from '#engine/widgets/richText';
import { nameClass } from '#framework/base/classNames';
import { Logger } from '#framework/log/Logger';

const logger = new Logger('ClickableComponent');

/** Opens web addresses from a rich text beside it: those that its links to "openUrl" carry. */
export class ClickableComponent extends Component implements TextHandlers {
  readonly textHandlers = { openUrl: (address: string): void => this.openUrl(null, address) };

  openUrl(_event: unknown, address: string): void {
    logger.info('onOpenUrl', address);
    page.openUrl(address);
  }
}
nameClass('ClickableComponent', ClickableComponent);
