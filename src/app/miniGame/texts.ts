/*
 * Converts text to UTF-8 bytes and back, and splits web addresses into their parts. The two
 * converters keep no state and delegate to the framework's functions, while an address is parsed
 * once, when it is constructed.
 */
import { str2utf8, utf82str } from '#framework/util/utf8';

export class Utf8Encoder {
  encode(text = ''): Uint8Array {
    return str2utf8(text);
  }
}
export class Utf8Decoder {
  decode(bytes: ArrayLike<number> = []): string {
    return utf82str(bytes);
  }
}

const address = /^([a-z][a-z\d+.-]*:)\/\/((?:[^/?#@]*@)?([^/?#@:]+)(?::(\d+))?)(\/[^?#]*)?(\?[^#]*)?(#.*)?$/i;

/** Replaces `URL`, with only the members that the game uses. */
export class Address {
  readonly href: string;
  readonly protocol: string;
  readonly host: string;
  readonly hostname: string;
  readonly port: string;
  readonly pathname: string;
  readonly search: string;
  readonly hash: string;

  constructor(text: string) {
    const parts = address.exec(text);
    if (!parts) throw new TypeError(`no web address: ${text}`);
    // An absent path becomes `/`, while an absent port, query or hash becomes empty. The second
    // group is skipped because it also holds the user info, which therefore doesn't appear in
    // `href`.
    const [, protocol, , hostname, port = '', pathname = '/', search = '', hash = ''] = parts;
    this.protocol = protocol.toLowerCase();
    this.hostname = hostname.toLowerCase();
    this.port = port;
    this.host = port ? `${this.hostname}:${port}` : this.hostname;
    [this.pathname, this.search, this.hash] = [pathname, search, hash];
    this.href = `${this.origin}${pathname}${search}${hash}`;
  }
  get origin(): string {
    return `${this.protocol}//${this.host}`;
  }
}
