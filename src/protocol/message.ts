import type { Writer } from './writer';

declare const reply: unique symbol;

/** A request carries the type of its reply, so that its sender gets that type back. Nothing of this is left at run time. */
export interface Request<Reply> {
  readonly [reply]?: Reply;
}

/** The fields of a message as a plain record: what a constructor and `encode` accept besides an instance. Enumerations take any number. */
export type Plain<T> = T extends number
  ? number
  : T extends string | boolean | null | Uint8Array
    ? T
    : T extends (infer Element)[]
      ? Plain<Element>[]
      : { [K in keyof T as K extends string ? K : never]?: Plain<T[K]> };

/**
 * A message object owns only the fields that were set on it or came over the wire; all others read as their defaults. An absent inner
 * message reads as null. Lists and maps are always there, empty at first.
 */
export interface MessageClass<T extends object = object> {
  new (): T;
  readonly typeName: string;
  encode(message: NoInfer<T | Plain<T>>, writer?: Writer): Writer;
  /**
   * Throws a `ProtocolError`, and nothing else, on bytes that are no such message. With `inPlace`, fields of bytes are not copied, and hold
   * only until the source is written over.
   */
  decode(bytes: Uint8Array, inPlace?: boolean): T;
}

/** A message class whose fields are known to the compiler. */
export interface KnownMessageClass<T extends object> extends MessageClass<T> {
  /** Inner messages may be plain records. Fields that are undefined stay unset. */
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

/** An enumeration of the protocol at run time: a record from member to number, without the way back. */
export type EnumOf<E> = { readonly [K in keyof E as K extends string ? K : never]: E[K] };
