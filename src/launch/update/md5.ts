import { md5 as digest } from '@noble/hashes/legacy.js';
import { bytesToHex } from '@noble/hashes/utils.js';

/** The MD5 digest as 32 lower-case hexadecimal digits, as file hosts name their files. */
export const md5 = (bytes: Uint8Array): string => bytesToHex(digest(bytes));
