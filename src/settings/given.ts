const environment = typeof process === 'object' ? process.env : undefined;

/** A setting from the environment of the build or of the running process. Only names with "VITE_" reach the browser. */
export function given(name: `VITE_${string}`): string | undefined {
  return environment?.[name] ?? import.meta.env?.[name];
}

/**
 * The key from the environment. In Node, a missing key is drawn at random and stored there, so that client, peer and child processes share
 * it.
 */
export function givenOrRandomKey(name: `VITE_${string}`): string {
  const key = given(name) ?? '';
  if (key || !environment) return key;
  const bytes = crypto.getRandomValues(new Uint8Array(8));
  const drawn = Array.from(bytes, b => b.toString(16).padStart(2, '0')).join('');
  environment[name] = drawn;
  return drawn;
}
