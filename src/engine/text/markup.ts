import { hexColour } from './hexColour';

/**
 * The markup of rich texts. It has no quotes and nests freely: `<color=#RRGGBB>`, `<b>`, `<u>`, `<outline color=black width=2>`,
 * `<click=handler parameter>`, `<br/>`; "\n" breaks lines too. Anything else that looks like a tag is shown as it stands.
 */
export interface Mark {
  readonly colour?: number;
  readonly bold?: boolean;
  readonly underline?: boolean;
  readonly outline?: { readonly colour: string; readonly width: number };
  readonly click?: { readonly handler: string; readonly parameter: string };
}
export interface Marked {
  readonly text: string;
  readonly mark: Mark;
}

const plain: Mark = {};

const entities: Record<string, string> = { '&lt;': '<', '&gt;': '>', '&amp;': '&' };
const decode = (text: string): string => (text.includes('&') ? text.replace(/&(?:lt|gt|amp);/g, e => entities[e]) : text);

/** Escapes a player's text, so that markup shows it as it was typed. */
export const escapeMarkup = (text: string): string => text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;');

/** Makes a link. A tap on it calls `handler` of a component on the rich text's node. The text may contain markup, the parameter may not. */
export const clickable = (text: string, handler: string, parameter = ''): string =>
  `<click=${handler} ${escapeMarkup(parameter)}>${text}</click>`;

const tagParsers: Record<string, (value: string) => Mark | null> = {
  color: value => {
    const colour = value.startsWith('=') ? hexColour(value.slice(1)) : null;
    return colour === null ? null : { colour };
  },
  b: value => (value ? null : { bold: true }),
  u: value => (value ? null : { underline: true }),
  outline: value => {
    const colour = /color=(#?\w+)/.exec(value);
    const width = /width=([\d.]+)/.exec(value);
    return { outline: { colour: colour?.[1] ?? 'black', width: width ? Number(width[1]) : 2 } };
  },
  click: value => {
    const parts = /^=(\w+)(?: (.*))?$/s.exec(value);
    return parts && { click: { handler: parts[1], parameter: decode(parts[2] ?? '') } };
  },
};

export function parseMarkup(source: string): Marked[] {
  const out: Marked[] = [];
  const open: { tag: string; mark: Mark }[] = [];
  let mark = plain;
  let from = 0;
  const put = (to: number) => {
    if (to > from) out.push({ text: decode(source.slice(from, to)), mark });
  };
  for (const found of source.matchAll(/<(\/?)([a-z]+)([^<>]*)>/g)) {
    const [whole, closing, tag, value] = found;
    const end = found.index + whole.length;
    if (tag === 'br' && !closing) {
      put(found.index);
      out.push({ text: '\n', mark });
    } else if (closing) {
      const at = open.findLastIndex(o => o.tag === tag);
      if (at < 0) continue;
      put(found.index);
      mark = open[at].mark;
      open.length = at;
    } else {
      const added = Object.hasOwn(tagParsers, tag) ? tagParsers[tag](value) : null;
      if (!added) continue;
      put(found.index);
      open.push({ tag, mark });
      mark = { ...mark, ...added };
    }
    from = end;
  }
  put(source.length);
  return out;
}
