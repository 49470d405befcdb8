// ZzFX opens an output as it is loaded. A worker has none, and only the samples are wanted.
if (!('AudioContext' in globalThis)) Object.assign(globalThis, { AudioContext: class {} });
