/*
 * Rich text finds its link handler in `textHandlers`, whose single entry forwards the address to
 * `openUrl`, which logs it before handing it to the host page.
 */
import { Component } from '#engine/component';
import { page } from '#engine/host/page';
import type { TextHandlers } from '#engine/widgets/richText';
import { nameClass } from '#framework/base/classNames';
import { Logger } from '#framework/log/Logger';

const logger = new Logger('ClickableComponent');

/** Opens the web addresses of "openUrl" links in the node's rich text. */
export class ClickableComponent extends Component implements TextHandlers {
  readonly textHandlers = { openUrl: (address: string): void => this.openUrl(null, address) };

  /**
   * The first parameter is ignored, so the handler above passes null for it.
   */
  openUrl(_event: unknown, address: string): void {
    logger.info('onOpenUrl', address);
    page.openUrl(address);
  }
}
nameClass('ClickableComponent', ClickableComponent);
