import { pb } from '#protocol/pb';

/** Thrown by `refuse` to end the current request. */
export class Refusal extends Error {
  readonly code: pb.ERR_CODE;

  constructor(code: pb.ERR_CODE) {
    super(`refused with code ${code}`);
    this.code = code;
  }
}

/** Refuses the current request with this code, from any depth. All of its changes are undone. */
export function refuse(code: pb.ERR_CODE = pb.ERR_CODE.ERR_CODE_NOT_ALLOWED): never {
  throw new Refusal(code);
}
/** Refuses the current request unless the condition holds. */
export function ensure(condition: unknown, code?: pb.ERR_CODE): asserts condition {
  if (!condition) refuse(code);
}
/** Refuses counts below 1. With a negative count, the player would receive the price. */
export function ensureCount(count: number): void {
  ensure(Number.isSafeInteger(count) && count > 0, pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
}
