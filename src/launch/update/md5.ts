import { md5 as digest } from '@noble/hashes/legacy.js';
import { bytesToHex } from '@noble/hashes/utils.js';

/** The digest under which the file hosts know a file: 32 small hexadecimal digits. */
export const md5 = (bytes: Uint8Array): string => bytesToHex(digest(bytes));
