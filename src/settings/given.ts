const environment = typeof process === 'object' ? process.env : undefined;

/** A value given in the environment by whoever builds or starts the client. Names without "VITE_" don't reach the browser. */
export function given(name: `VITE_${string}`): string | undefined {
  return environment?.[name] ?? import.meta.env?.[name];
}

/** In Node, a key that nobody gave is drawn once, so that the client, the peer and whatever this process starts agree. */
export function givenOrDrawnKey(name: `VITE_${string}`): string {
  const key = given(name) ?? '';
  if (key || !environment) return key;
  const bytes = crypto.getRandomValues(new Uint8Array(8));
  const drawn = Array.from(bytes, b => b.toString(16).padStart(2, '0')).join('');
  environment[name] = drawn;
  return drawn;
}
