import { Component } from '#engine/component';
import { type Area, areaOf } from '../helpers/areaOf';

const shown = new Set<Heading>();

/** The title of a window or a page, or its tabs: a toast stands clear of them. */
export class Heading extends Component {
  override onEnable(): void {
    shown.add(this);
  }
  override onDisable(): void {
    shown.delete(this);
  }
  /** Where they stand on the screen. */
  static get areas(): Area[] {
    return [...shown].map(({ node }) => areaOf(node));
  }
}
