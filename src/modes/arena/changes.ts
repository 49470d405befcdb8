import type { Label } from '#engine/widgets/label';
import { COLOR_8B2400, COLOR_349147, GREEN_UP_COLOR, LESS_ZERO_RED_COLOR } from '#ui/widgets/looks/ColorConst';

/** Shows a change of points, like "+25" or "-12". */
export function showPointChange(label: Label, points: number): void {
  label.string = points < 0 ? String(points) : `+${points}`;
  label.colour = points < 0 ? LESS_ZERO_RED_COLOR : GREEN_UP_COLOR;
}

/** Shows an opponent's power: red if it exceeds the player's own, otherwise green. */
export function showRivalPower(label: Label, power: number, own: number): void {
  label.string = String(power);
  label.colour = power > own ? COLOR_8B2400 : COLOR_349147;
}

/** The labels for a rank before and after a fight. */
export interface RankChange {
  readonly before: Label;
  readonly risen: Label;
  readonly fallen: Label;
}

/** Shows how a rank has changed. An unchanged rank shows as risen. */
export function showRankChange(labels: RankChange, before: number, after: number): void {
  labels.before.string = String(before);
  labels.risen.string = labels.fallen.string = String(after);
  labels.fallen.node.active = after > before;
  labels.risen.node.active = after <= before;
}
