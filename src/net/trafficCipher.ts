import { CryptoUtils } from '#framework/cipher/CryptoUtils';
import { thisBuild } from '#settings/thisBuild';

const key = CryptoUtils.stringToUint8Array(thisBuild.trafficKey);

/** Encrypts and decrypts the traffic with all servers, by the build's traffic key. */
export const trafficCipher = {
  encrypt: (bytes: Uint8Array): Uint8Array => CryptoUtils.encrypt(bytes, key),
  decrypt: (bytes: Uint8Array): Uint8Array => CryptoUtils.decrypt(bytes, key),
  /** Decrypts a frame from the socket. The next call overwrites the result. */
  decryptFrame: CryptoUtils.decryptor(key),
};
