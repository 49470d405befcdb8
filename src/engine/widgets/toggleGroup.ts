import { Component } from '../component';
import type { Part } from '../parts';
import { type Toggle, ToggleEvent } from './toggle';

/** Emitted on the group's node with (index, previous) after a tap chose another toggle. */
export const GroupEvent = 'toggle-group';

/** Toggles of which exactly one is on. */
export class ToggleGroup extends Component {
  toggles: Part<Toggle[]> = [];

  /** The index of the toggle that is on; 0 when none is. Setting it emits nothing. */
  get selected(): number {
    return Math.max(
      0,
      this.toggles.findIndex(t => t.isOn),
    );
  }
  set selected(index: number) {
    this.toggles.forEach((toggle, i) => {
      toggle.isOn = i === index;
    });
  }
  /** Chooses a toggle as a tap on it does. Hidden and disabled ones can't be chosen. */
  choose(index: number): void {
    const toggle = this.toggles[index];
    if (toggle?.node.active) toggle.click();
  }
  add(toggle: Toggle): void {
    this.toggles.push(toggle);
    this.listenTo(toggle);
  }

  override onAttach(): void {
    for (const toggle of this.toggles) this.listenTo(toggle);
  }
  private listenTo(toggle: Toggle): void {
    toggle.mayChange = on => on;
    toggle.node.on(ToggleEvent, this.chosen, this);
  }
  private chosen(toggle: Toggle): void {
    const previous = this.toggles.findIndex(t => t.isOn && t !== toggle);
    const index = this.toggles.indexOf(toggle);
    this.selected = index;
    this.node.emit(GroupEvent, index, previous);
  }
}
