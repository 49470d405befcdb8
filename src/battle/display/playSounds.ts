import { AudioManager } from '#framework/audio/AudioManager';
import { AudioNames } from '#framework/lists/AudioNames';

const paths: Readonly<Record<string, string | undefined>> = AudioNames;

/** Plays the sounds of a "PlayAudio" event, by their names. */
export function playSounds(...names: (string | undefined)[]): void {
  for (const name of names) {
    if (!name) continue;
    const path = paths[name];
    if (path) AudioManager.Instance.playSoundWithPath(path);
    else console.error('Audio not found:', name);
  }
}
