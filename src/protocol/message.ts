import type { Writer } from './writer';

declare const reply: unique symbol;

/** A request knows the type of its reply, so that who sends it gets that type back. At run time there is nothing. */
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
 * A message object owns only the fields that were set on it or came over the wire; every other field reads as its
 * default. An absent sub-message reads as null. Lists and maps are always there, empty at first.
 */
export interface MessageClass<T extends object = object> {
  new (): T;
  readonly typeName: string;
  encode(message: NoInfer<T | Plain<T>>, writer?: Writer): Writer;
  /**
   * Throws a `ProtocolError`, and nothing else, on bytes that are no such message. With `inPlace`, fields of bytes are not copied: they
   * hold as long as the source isn't written over.
   */
  decode(bytes: Uint8Array, inPlace?: boolean): T;
}

/** A message class whose fields are known, so that it can be given them. */
export interface KnownMessageClass<T extends object> extends MessageClass<T> {
  /** Sub-messages may be plain records; fields that are undefined stay unset. */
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

/** What an enumeration of the protocol is at run time: a record from member to number, without the way back. */
export type EnumOf<E> = { readonly [K in keyof E as K extends string ? K : never]: E[K] };
