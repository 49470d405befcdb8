import { Component } from '#engine/component';
import { type Area, areaOf } from '../helpers/areaOf';

const shown = new Set<Heading>();

/** The title of a window or a page: a toast stands clear of it. */
export class Heading extends Component {
  override onEnable(): void {
    shown.add(this);
  }
  override onDisable(): void {
    shown.delete(this);
  }
  /** Where titles stand on the screen. */
  static get areas(): Area[] {
    return [...shown].map(({ node }) => areaOf(node));
  }
}
