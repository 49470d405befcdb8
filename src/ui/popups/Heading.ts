import { Component } from '#engine/component';
import { type Area, areaOf } from '../helpers/areaOf';

const shown = new Set<Heading>();

/** Marks the title or the tabs of a view. Toasts avoid covering it. */
export class Heading extends Component {
  override onEnable(): void {
    shown.add(this);
  }
  override onDisable(): void {
    shown.delete(this);
  }
  /** Screen areas of all visible headings. */
  static get areas(): Area[] {
    return [...shown].map(({ node }) => areaOf(node));
  }
}
