/*
 * Importing this module registers drawn pictures for the rune wheel, sockets and plates, and its
 * default export gathers the prefabs of the folder.
 */
import { numberIn, pickByNumber } from '#art/folders/members';
import { runePlate, runeSocket, runeWheel } from '#art/scenes/runes';
import { prefabFolder } from '#engine/assets/prefabFolder';
import { registerPictures } from '#engine/picture';

const plateTones = ['#f0783c', '#3ce0b4', '#a878ff'];

registerPictures('System/Rune/Textures/wheel', () => runeWheel);
// A name without a number gets socket 1.
registerPictures('System/Rune/Textures/socket', name => runeSocket(numberIn(name) ?? 1));
registerPictures('System/Rune/Textures/plate', name => runePlate(pickByNumber(plateTones, name), name.startsWith('lit')));

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }));
