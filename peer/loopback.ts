/** True if a web address refers to this computer. */
export function isLoopback(address: string): boolean {
  return URL.canParse(address) && /^(localhost|.+\.localhost|127(\.\d+){3}|\[::1\])$/.test(new URL(address).hostname);
}
