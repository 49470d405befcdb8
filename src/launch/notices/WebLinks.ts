import { Component } from '#engine/component';
import { page } from '#engine/host/page';
import type { TextHandlers } from '#engine/widgets/richText';

/** Opens the web addresses in the text on its node. */
export class WebLinks extends Component implements TextHandlers {
  readonly textHandlers = { openUrl: (address: string): void => void page.openUrl(address) };
}
