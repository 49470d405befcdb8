import { gzipSync } from 'fflate';
import type { MessageClass } from '#protocol/message';

/** Encodes a message and compresses it with gzip. Equal messages result in equal bytes. */
export const pack = <M extends object>(type: MessageClass<M>, message: M): Uint8Array =>
  gzipSync(type.encode(message).finish(), { mtime: 0 });
