/*
 * Relays one clip event to listeners anywhere in the program, which need no reference to the node
 * playing the clip.
 */
import type { ClipEventHandlers } from '#engine/animation/clipAnimation';
import { Component } from '#engine/component';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';

declare module '#framework/bus/Events' {
  interface Events {
    /**
     * The event carries only a name, so listeners can't tell which node's clip sent it.
     */
    [EventEnum.ANIMATION_FRAME_EVENT]: [name: string];
  }
}

/** Forwards the clip event "playLockEffect" to the global event manager. */
export class AnimationFrameEvent extends Component implements ClipEventHandlers {
  readonly clipEvents = { playLockEffect: () => this.playLockEffect() };

  playLockEffect(): void {
    EventManager.Instance.emit(EventEnum.ANIMATION_FRAME_EVENT, 'playLockEffect');
  }
}
