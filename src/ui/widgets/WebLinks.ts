import { Component } from '#engine/component';
import { page } from '#engine/host/page';
import type { TextHandlers } from '#engine/widgets/richText';

/** Opens the web addresses in the text on its node. */
export class WebLinks extends Component implements TextHandlers {
  readonly textHandlers = { openUrl: (address: string): void => void page.openUrl(address) };
}

/** Turns every web address in a text into a link that calls "openUrl". */
export const addLinks = (text: string): string =>
  // A ">" in the address would end the mark that holds it.
  text.replace(/https?:\/\/[^\s<]+/g, url => `<color=#0000ff><u><click=openUrl ${url.replaceAll('>', '&gt;')}>${url}</click></u></color>`);
