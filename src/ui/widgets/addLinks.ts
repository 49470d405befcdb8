/** Turns every web address in a text into a link, which a `ClickableComponent` beside the text opens. */
export const addLinks = (text: string): string =>
  // A ">" in the address would end the mark that holds it.
  text.replace(/https?:\/\/[^\s<]+/g, url => `<color=#0000ff><u><click=openUrl ${url.replaceAll('>', '&gt;')}>${url}</click></u></color>`);
