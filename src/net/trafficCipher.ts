import { CryptoUtils } from '#framework/cipher/CryptoUtils';
import { thisBuild } from '#settings/thisBuild';

const key = CryptoUtils.stringToUint8Array(thisBuild.trafficKey);

/** All that goes to the servers and comes from them is encrypted with the build's traffic key. */
export const trafficCipher = {
  encrypt: (bytes: Uint8Array): Uint8Array => CryptoUtils.encrypt(bytes, key),
  decrypt: (bytes: Uint8Array): Uint8Array => CryptoUtils.decrypt(bytes, key),
  /** Decrypts for the socket. All results lie in the same memory, since each frame is read before the next one comes. */
  decryptFrame: CryptoUtils.decryptor(key),
};
