import { pb } from '#protocol/pb';

export class Refusal extends Error {
  readonly code: pb.ERR_CODE;

  constructor(code: pb.ERR_CODE) {
    super(`refused with code ${code}`);
    this.code = code;
  }
}

/** Ends the request with the code, from any depth. Whatever it has changed until then is undone. */
export function refuse(code: pb.ERR_CODE = pb.ERR_CODE.ERR_CODE_NOT_ALLOWED): never {
  throw new Refusal(code);
}
export function ensure(condition: unknown, code?: pb.ERR_CODE): asserts condition {
  if (!condition) refuse(code);
}
/** Refuses a number of things below 1: with a negative one, a price would be a gift. */
export function ensureCount(count: number): void {
  ensure(Number.isSafeInteger(count) && count > 0, pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
}
