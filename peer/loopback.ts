/** Whether a web address names this machine. */
export function isLoopback(address: string): boolean {
  return URL.canParse(address) && /^(localhost|.+\.localhost|127(\.\d+){3}|\[::1\])$/.test(new URL(address).hostname);
}
