/*
 * Turns the director's `Show` and `Hide` into calls on the clock, the platform and the connection,
 * and into two events for whoever listens. `followBackground` registers the two handlers and
 * nothing here removes them, so it is meant to be called once. Going to the background and coming
 * back form a pair: the clock is told of both, and its answer on return goes on to the connection.
 */
import { DirectorEvent, director } from '#engine/director';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { GameNetService } from '#net/GameNetService';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';

/**
 * Adds both events to the shared list of event types. The empty tuples say that they carry no
 * arguments.
 */
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.APPLICATION_PAUSE]: [];
    [EventEnum.APPLICATION_RESUME]: [];
  }
}

/** Forwards changes between foreground and background to the clock, sharing, the connection and other features. */
export function followBackground(): void {
  director.on(DirectorEvent.Show, onApplicationResume);
  director.on(DirectorEvent.Hide, onApplicationPause);
}

function onApplicationPause(): void {
  GameTime.onApplicationPause();
  PlatformUtility.recordTimestamp();
  EventManager.Instance.emit(EventEnum.APPLICATION_PAUSE);
}

function onApplicationResume(): void {
  // The clock comes first: listeners of the event below then run after it has resumed, and the
  // connection needs its result.
  const away = GameTime.onApplicationResume();
  EventManager.Instance.emit(EventEnum.APPLICATION_RESUME);
  PlatformUtility.onShareHandle();
  // Not awaited, so the handler ends before the connection has finished its work.
  void GameNetService.Instance.onApplicationResume(away);
}
