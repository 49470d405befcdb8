import { Component } from '#engine/component';
import { type Area, areaOf } from '../helpers/areaOf';

const shown = new Set<Heading>();

/** Marks the title of a window or a page, or its tabs. Toasts keep clear of it. */
export class Heading extends Component {
  override onEnable(): void {
    shown.add(this);
  }
  override onDisable(): void {
    shown.delete(this);
  }
  /** The areas of the screen that the shown headings cover. */
  static get areas(): Area[] {
    return [...shown].map(({ node }) => areaOf(node));
  }
}
