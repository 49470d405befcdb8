/** Formulas for resource buildings. They must match the server's. Times are in seconds. */

/** A building produces `OutputNum` pieces per `OutputTime`. The store holds up to `OutputLimit`. */
interface Output {
  readonly OutputTime: number;
  readonly OutputNum: number;
  readonly OutputLimit: number;
}

/** The amount in a store that will be full at `fullAt`. */
export const storedAt = (now: number, fullAt: number, { OutputTime, OutputNum, OutputLimit }: Output): number =>
  Math.max(0, OutputLimit - Math.ceil((Math.max(0, fullAt - now) / OutputTime) * OutputNum));

export const outputPerHour = ({ OutputTime, OutputNum }: Output): number => Math.ceil(OutputNum * (3600 / OutputTime));

export const speedUpsFor = (secondsLeft: number, { SpeedUpTime }: { readonly SpeedUpTime: number }): number =>
  Math.ceil(secondsLeft / SpeedUpTime);
