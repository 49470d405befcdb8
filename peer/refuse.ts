import { pb } from '#protocol/pb';

/** Thrown by `refuse` to end the current request. */
export class Refusal extends Error {
  readonly code: pb.ERR_CODE;
  /** What the content lacks, if that is the reason. */
  readonly missing: string | undefined;

  constructor(code: pb.ERR_CODE, missing?: string) {
    super(`refused with code ${code}`);
    this.code = code;
    this.missing = missing;
  }
}

/** Refuses the current request with this code, from any depth. All of its changes are undone. */
export function refuse(code: pb.ERR_CODE = pb.ERR_CODE.ERR_CODE_NOT_ALLOWED): never {
  throw new Refusal(code);
}
/** Refuses the current request because the content has nothing of this kind with this id. */
export function refuseMissing(kind: string, id: number | string): never {
  throw new Refusal(pb.ERR_CODE.ERR_CODE_CONFIG_NOT_FOUND, `${kind} ${id}`);
}
/** Refuses the current request unless the condition holds. */
export function ensure(condition: unknown, code?: pb.ERR_CODE): asserts condition {
  if (!condition) refuse(code);
}
/** Refuses counts below 1. With a negative count, the player would receive the price. */
export function ensureCount(count: number): void {
  ensure(Number.isSafeInteger(count) && count > 0, pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
}
