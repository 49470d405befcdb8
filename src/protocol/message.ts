import type { Writer } from './writer';

declare const reply: unique symbol;

/** Links a request to the type of its reply, for the compiler only. */
export interface Request<Reply> {
  readonly [reply]?: Reply;
}

/** A message's fields as a plain object, which constructors and `encode` accept. Enumerations accept any number. */
export type Plain<T> = T extends number
  ? number
  : T extends string | boolean | null | Uint8Array
    ? T
    : T extends (infer Element)[]
      ? Plain<Element>[]
      : { [K in keyof T as K extends string ? K : never]?: Plain<T[K]> };

/**
 * The class of a message. Instances own only the fields that were set or received; other fields read as their defaults, inner messages as
 * null. Lists and maps always exist, and are empty by default.
 */
export interface MessageClass<T extends object = object> {
  new (): T;
  readonly typeName: string;
  encode(message: NoInfer<T | Plain<T>>, writer?: Writer): Writer;
  /**
   * Decodes a message. Throws a `ProtocolError` on invalid bytes. With `inPlace`, byte fields are views into `bytes`, valid only until the
   * caller overwrites it.
   */
  decode(bytes: Uint8Array, inPlace?: boolean): T;
}

/** A message class whose fields are known to the compiler. */
export interface KnownMessageClass<T extends object> extends MessageClass<T> {
  /** Inner messages may be plain objects. Undefined fields stay unset. */
  new (fields?: NoInfer<Plain<T>>): T;
}

export type ProtocolFault = 'truncated' | 'malformed' | 'too deep';

export class ProtocolError extends Error {
  readonly fault: ProtocolFault;

  constructor(fault: ProtocolFault, typeName: string) {
    super(`${typeName}: ${fault}`);
    this.name = 'ProtocolError';
    this.fault = fault;
  }
}

/** Type of a protocol enumeration at run time: numbers by member name, without names by number. */
export type EnumOf<E> = { readonly [K in keyof E as K extends string ? K : never]: E[K] };
