/** Turns web addresses in a text into links. They need a `ClickableComponent` on the node of the rich text. */
export const addLinks = (text: string): string =>
  // Escaped, since a ">" would end the tag.
  text.replace(/https?:\/\/[^\s<]+/g, url => `<color=#0000ff><u><click=openUrl ${url.replaceAll('>', '&gt;')}>${url}</click></u></color>`);
