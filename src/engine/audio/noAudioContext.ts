// ZzFX opens an audio output as it is loaded. A worker has none, and only needs the samples.
if (!('AudioContext' in globalThis)) Object.assign(globalThis, { AudioContext: class {} });
